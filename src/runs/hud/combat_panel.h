#pragma once
// The display of a run: what the run asks of it.
#include "ui/frames/frame.h"

class CombatPanel : public Frame {
public:
    FIELDS(Frame)

    virtual Routine IEPlayGame(Action<> onComplete) = 0; // the count-down that opens a run
    virtual void ShowNextWave() = 0;                     // "WAVE 2"
    virtual void ShowClearWaveText() = 0;

    // Levels gained whose cards are still to be chosen. Raising their number calls back when it has been seen.
    virtual bool CanChooseMod() const = 0;
    virtual void SetNumberLevelUp(int value, Action<> onComplete) = 0;
};
