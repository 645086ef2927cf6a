#include "combat/view/slow_time.h"

COMPONENT(SlowTime);

void SlowTime::Start(float scale, float seconds) {
    if (SlowTime* here = registered.Find(); here && Clock::scale > 0) {
        here->StopRoutines();
        here->StartRoutine(here->Pass(scale, seconds));
    }
}

Routine SlowTime::Pass(float scale, float seconds) {
    Clock::scale = scale_ = scale;
    co_await RealSeconds(seconds);
    End();
}

// Whoever set another pace meanwhile keeps it.
void SlowTime::End() {
    if (scale_ != 1 && Clock::scale == scale_)
        Clock::scale = 1;
    scale_ = 1;
}
