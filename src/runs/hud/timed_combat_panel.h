#pragma once
#include "runs/hud/combat_panel.h"

// The display of a run with a time limit. The clock starts with the count-down, waits only in a pause and
// while a revival is offered, and stops when the last wave is over.
class TimedCombatPanel : public CombatPanel {
public:
    Need<Text> timeRemainText;
    Need<Object> timeOutGroup; // the sign that the time is out
    FIELDS(CombatPanel, timeRemainText, timeOutGroup)

    void OnStart() override { StartRoutine(TimeLimit()); }
    bool HasMoreSecondsThan(int seconds) const override { return left_ > seconds; }

private:
    Routine TimeLimit();
    Routine TimeOut();
    int left_ = 0; // the seconds that the clock shows; -1 when the time is up
};
