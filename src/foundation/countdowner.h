#pragma once
#include "engine/object/clock.h"
#include <cmath>

// A countdown that its owner updates.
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
    // Starts the next countdown of a steady rhythm. If the last one ended 0.01 seconds late, the next one is
    // 0.01 seconds shorter.
    void Addtime(float time) { countdown_ += time; }
    bool IsCountdowning() const { return countdown_ > 0; }
    bool IsTimeOut() const { return countdown_ <= 0; }
    float Countdown() const { return float(countdown_); }

private:
    double countdown_ = 0;
};
