#pragma once
// The badges of ships.
#include "hangar/ship_data.h"
#include "ui/widgets/typed_noti_listener.h"

using ShipCondition = GameConditionOn<Ref<ShipInfor>>;

// No badge uses it yet: the screens tell their badges to check.
class ShipRegister : public NotiRegisterOn<Ref<ShipInfor>> {
public:
    FIELDS(NotiRegisterOn<Ref<ShipInfor>>)
};

class ShipNotiListener : public NotiListenerOn<Ref<ShipInfor>> {
public:
    FIELDS(NotiListenerOn<Ref<ShipInfor>>)
};
