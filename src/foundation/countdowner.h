#pragma once
#include "engine/object/clock.h"
#include <cmath>

// A countdown that its owner ticks. It is a plain value, since hundreds of objects keep a few each.
class Countdowner {
public:
    void StartCountdown(float time) { countdown_ = time; }
    // Once a frame.
    void Countdowning(float deltaTime = engine::Clock::delta) {
        if (countdown_ <= 0)
            return;
        countdown_ -= deltaTime;
        if (std::abs(countdown_) < engine::Clock::kSlack)
            countdown_ = 0; // a quarter of a second is 15 frames, never 16
    }
    void Addtime(float time) { countdown_ += time; } // the overshoot of the last tick counts
    bool IsCountdowning() const { return countdown_ > 0; }
    bool IsTimeOut() const { return countdown_ <= 0; }
    float Countdown() const { return float(countdown_); }

private:
    double countdown_ = 0;
};
