#pragma once
#include "engine/object/clock.h"

// A timer that its owner turns: hundreds of objects keep a few each.
class Countdowner {
public:
    void StartCountdown(float time) { countdown_ = time; }
    // Once a frame.
    void Countdowning(float deltaTime = engine::Clock::delta) {
        if (countdown_ > 0)
            countdown_ -= deltaTime;
    }
    void Addtime(float time) { countdown_ += time; } // the overshoot of the last tick counts
    bool IsCountdowning() const { return countdown_ > 0; }
    bool IsTimeOut() const { return countdown_ <= 0; }
    float Countdown() const { return countdown_; }

private:
    float countdown_ = 0;
};
