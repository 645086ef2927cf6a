#pragma once
// The badges of ships: red dots on ships that the player can buy or enhance.
#include "hangar/ship_data.h"
#include "ui/widgets/typed_noti_listener.h"

using ShipCondition = GameConditionOn<Ref<ShipInfor>>;

// Tells the badges of ships to check their conditions. No badge uses this class yet, because the screens tell
// the badges themselves.
class ShipRegister : public NotiRegisterOn<Ref<ShipInfor>> {
public:
    FIELDS(NotiRegisterOn<Ref<ShipInfor>>)
};

class ShipNotiListener : public NotiListenerOn<Ref<ShipInfor>> {
public:
    FIELDS(NotiListenerOn<Ref<ShipInfor>>)
};
