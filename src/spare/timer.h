#pragma once
// Nothing in the game uses this file yet, because a routine can wait with co_await Seconds(...), and a
// Countdowner counts down the seconds.
#include "foundation/prelude.h"

// A clock for a screen. In every frame, Countdown passes the remaining seconds to `onUpdate`, and Tick passes
// the seconds since its start. Both functions first stop the count that is still running.
class Timer : public Component {
public:
    bool stopOnDisable = false;
    FIELDS(Component, stopOnDisable)

    void Countdown(float duration, Action<float> onUpdate, Action<> onComplete = {},
                   bool ignoreTimescale = false);
    void Tick(Action<float> onUpdate, bool ignoreTimescale = false); // counts up until it is stopped
    void Stop() { tween_.Kill(); }                                   // doesn't call `onComplete`

    void OnDisable() override;

private:
    Tween tween_;
};

// A stopwatch on the device's clock, in minutes.
class CountTimer : public Component {
public:
    FIELDS(Component)
    void StartCount() { timeStart_ = Minutes(); }
    double GetUseTime() const { return Minutes() - timeStart_; }

private:
    static double Minutes() { return Calendar::SecondsSinceYearOne() / 60; }
    double timeStart_ = 0;
};
