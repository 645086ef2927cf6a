/*
 * Plays the game in fixed frames. AdvanceFrame ticks the clock, takes the input and changes the
 * scene if that is due; then come movement and contacts, the pointer, the objects' own code,
 * routines and tweens, and at the end the destroyed objects.
 */
#include "engine/platform/frame.h"
#include "engine/input/input.h"
#include "engine/object/kernel.h"
#include "engine/object/scene.h"
#include "engine/trigger/triggers.h"
#include "engine/tween/tweens.h"
#include "engine/ui/pointer.h"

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
    // A scale of 0 stops movement and contacts only; the rest of the frame still runs.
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
        // Both come before FreeDestroyed, while the destroyed objects' memory still exists.
        Triggers::Forget();
        Routines::Sweep();
        Kernel::FreeDestroyed();
    }
}

void AdvanceFrames(int count) {
    while (count-- > 0)
        AdvanceFrame();
}

void AdvanceSeconds(float seconds) { AdvanceFrames(int(std::lround(seconds * 60))); }

} // namespace engine
