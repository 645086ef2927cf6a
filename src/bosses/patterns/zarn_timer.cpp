/*
 * Keeps the time of the patterns. Wait asks deltaTime anew in every frame, so a pause makes it
 * last longer.
 */
#include "bosses/patterns/zarn_timer.h"
#include "foundation/countdowner.h"

COMPONENT(ZarnTimer);

ZarnTimer& ZarnTimer::instance() {
    if (!Initialized())
        Object::New("ZarnTimer")->Add<ZarnTimer>();
    return *Instance();
}

Routine ZarnTimer::Wait(float seconds) {
    Countdowner left;
    for (left.StartCountdown(seconds); left.IsCountdowning(); left.Countdowning(instance().deltaTime()))
        co_await NextFrame();
}

float ZarnTimer::deltaTime() const { return m_pausing ? 0 : IsScaled() ? Clock::delta : Clock::kStep; }

void ZarnTimer::OnLateFrame() {
    if (m_pausing)
        return;
    // At half speed a frame adds only 0.5, so swings slow down with the game.
    m_totalFrameCount += Clock::delta / Clock::kStep;
    ++m_totalFrameCountUnscaled;
}
