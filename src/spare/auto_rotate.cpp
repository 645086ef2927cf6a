/*
 * Turns the object each frame by its speed times the frame's length.
 */
#include "spare/auto_rotate.h"

COMPONENT(AutoRotate);

void AutoRotate::OnEnable() {
    if (canChangeOnEnable)
        ChangeSpeedRandom();
}

void AutoRotate::OnFrame() {
    // The fixed step ignores Clock::delta: 90 degrees a second become 1.5 a frame.
    const float seconds = igroneScaleTime ? 1 / 60.0f : Clock::delta;
    transform.SetLocalRotation(transform.LocalRotation() + rotateSpeed_ * seconds);
}
