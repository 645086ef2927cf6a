/*
 * Slows the game clock while a routine holds it; a new request replaces the running one.
 */
#include "combat/view/slow_time.h"

COMPONENT(SlowTime);

void SlowTime::Start(float scale, float seconds) {
    if (SlowTime* here = registered.Find()) {
        here->StopRoutines();
        here->StartRoutine(here->Pass(scale, seconds));
    }
}

Routine SlowTime::Pass(float scale, float seconds) {
    Hold slow = Clock::Slow(*this, scale);
    // At scale 0.2, two real seconds last 0.4 game seconds.
    co_await Seconds(seconds * scale); // game time, which a pause stops
}
