#pragma once
// Nothing uses these yet: a routine waits with co_await Seconds(...), and a Countdowner counts by frames.
#include "foundation/prelude.h"

// A running clock for a screen: tells `onUpdate` the seconds every frame. Each count replaces the one before it.
class Timer : public Component {
public:
    bool stopOnDisable = false;
    FIELDS(Component, stopOnDisable)

    void Countdown(float duration, Action<float> onUpdate, Action<> onComplete = {},
                   bool ignoreTimescale = false);
    void Tick(Action<float> onUpdate, bool ignoreTimescale = false); // counts up, without end
    void Stop() { tween_.Kill(); }                                   // without `onComplete`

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
