#pragma once
#include "runs/hud/combat_panel.h"

// The display of a run that must be won in time. The clock starts with the count-down and never waits but for a
// pause.
class TimedCombatPanel : public CombatPanel {
public:
    Ref<Text> timeRemainText;
    Ref<Object> timeOutGroup; // the sign
    FIELDS(CombatPanel, timeRemainText, timeOutGroup)

    void OnCreate() override;
    void OnStart() override { limit_ = StartRoutine(TimeLimit()); }

private:
    Routine TimeLimit();
    Routine TimeOut();
    RoutineRef limit_;
};
