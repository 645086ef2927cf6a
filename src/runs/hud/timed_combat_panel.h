#pragma once
#include "runs/hud/combat_panel.h"

// The display of a run that must be won in time. The clock starts with the count-down and never waits but for a
// pause, and stops when the last wave is over.
class TimedCombatPanel : public CombatPanel {
public:
    Need<Text> timeRemainText;
    Need<Object> timeOutGroup; // the sign
    FIELDS(CombatPanel, timeRemainText, timeOutGroup)

    void OnStart() override { StartRoutine(TimeLimit()); }

private:
    Routine TimeLimit();
    Routine TimeOut();
};
