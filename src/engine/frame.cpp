/*
 * Runs one frame as a fixed sequence: input is taken in before any game code reacts to it, and
 * destroyed objects are freed at the very end.
 */
#include "frame.h"
#include "input/input.h"
#include "object/kernel.h"
#include "object/scene.h"
#include "trigger/triggers.h"
#include "tween/tweens.h"
#include "ui/pointer.h"

namespace engine {

static void Step() {
    Kernel::RunSteps();
    Bodies::Move();
    Triggers::FindContacts();
    Routines::ResumeAfterStep();
}

void AdvanceFrame() {
    Clock::Tick();
    Input::NextFrame();
    Scenes::ChangeIfDue();
    // At scale 0 only the step is left out; the pointer, frames and tweens still get their turn.
    if (Clock::scale > 0)
        Step();
    Pointer::Dispatch();
    Kernel::RunStarts();
    Kernel::RunFrames();
    Routines::ResumeAfterFrame();
    Tweens::Advance();
    Kernel::CallDelayed();
    Kernel::RunLateFrames();
    Routines::ResumeAtEndOfFrame();

    if (Kernel::CollectDestroyed()) {
        Triggers::Forget();
        Routines::Sweep();
        Kernel::FreeDestroyed();
    }
}

void AdvanceFrames(int count) {
    while (count-- > 0)
        AdvanceFrame();
}

// Rounds to whole frames: 0.01 s is 0.6 frames and becomes 1.
void AdvanceSeconds(float seconds) { AdvanceFrames(int(std::lround(seconds * 60))); }

} // namespace engine
