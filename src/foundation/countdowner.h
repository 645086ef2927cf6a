#pragma once
#include "engine/object/clock.h"
#include <cmath>

// A countdown that its owner updates. It is a plain value, because hundreds of objects have a few each.
class Countdowner {
public:
    void StartCountdown(float time) { countdown_ = time; }
    // Call it once a frame.
    void Countdowning(float deltaTime = engine::Clock::delta) {
        if (countdown_ <= 0)
            return;
        countdown_ -= deltaTime;
        if (std::abs(countdown_) < engine::Clock::kSlack)
            countdown_ = 0; // a rounding error must not make the countdown a frame longer
    }
    // Keeps a steady rhythm. If the last countdown ended late, `countdown_` is below 0, so the next countdown
    // is shorter by this delay.
    void Addtime(float time) { countdown_ += time; }
    bool IsCountdowning() const { return countdown_ > 0; }
    bool IsTimeOut() const { return countdown_ <= 0; }
    float Countdown() const { return float(countdown_); }

private:
    double countdown_ = 0;
};
