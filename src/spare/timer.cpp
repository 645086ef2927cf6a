/*
 * Builds both kinds of count on a single linear tween, which Stop kills.
 */
#include "spare/timer.h"

COMPONENT(Timer);
COMPONENT(CountTimer);

void Timer::Countdown(float duration, Action<float> onUpdate, Action<> onComplete, bool ignoreTimescale) {
    Stop();
    // Runs from `duration` to 0 in `duration` seconds, so the value is the remaining time.
    tween_ = Tween::Value(*this, duration, 0, duration, std::move(onUpdate));
    tween_.Ease(Ease::Linear).Unscaled(ignoreTimescale).OnComplete(std::move(onComplete));
}

void Timer::Tick(Action<float> onUpdate, bool ignoreTimescale) {
    Stop();
    // Each loop continues where the last one ended: the third second runs from 2 to 3.
    tween_ = Tween::Value(*this, 0, 1, 1, std::move(onUpdate));
    tween_.Ease(Ease::Linear).Unscaled(ignoreTimescale).Loops(-1, Tween::Incremental);
}

void Timer::OnDisable() {
    if (stopOnDisable)
        Stop();
}
