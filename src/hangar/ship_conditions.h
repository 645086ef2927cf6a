#pragma once
// The badges of ships.
#include "foundation/game_action.h"
#include "hangar/ship_data.h"

using ShipCondition = GameConditionOn<Ref<ShipInfor>>;

// A badge about one ship. The screen that shows the ship says when to check.
class ShipNotiListener : public Component {
public:
    Ref<Object> notificationGraphic;
    Ref<ShipCondition> condition;
    FIELDS(Component, notificationGraphic, condition)

    void CheckToShow(const Ref<ShipInfor>& ship) {
        notificationGraphic->SetActive(condition->CheckCondition(ship));
    }
};
