#pragma once
#include "foundation/game_action.h"

// Shows a badge while one of its conditions holds: there is something to claim or to look at.
class NotiListener : public Component {
public:
    Ref<Object> notificationGraphic;
    std::vector<Ref<GameCondition>> conditions;
    std::vector<int> eventRegisters; // what may change them: see EventKey
    FIELDS(Component, notificationGraphic, conditions, eventRegisters)

    void CheckToShow();

    void OnCreate() override;
    void OnEnable() override { CheckToShow(); }
};
