/*
 * Moves the picture a small step in each frame, along its first up vector and sideways on a sine.
 */
#include "spare/ship_move_ui.h"

COMPONENT(ShipMoveUI);

void ShipMoveUI::OnStep() {
    if (!canMove)
        return;
    if (!direction_)
        direction_ = transform.Up();
    // With maxSpeed 1, a speed of -1 makes isAdd_ true, and the speed rises until it reaches 1.
    if (std::abs(speed) >= maxSpeed)
        isAdd_ = speed < 0;
    speed += isAdd_ ? Clock::delta : -Clock::delta;

    auto sway = [this](float time) { return amplitude * std::sin(2 * kPi * cyclesPerSecond * time); };
    // The up vector turned by 90 degrees: (0, 1) becomes (-1, 0).
    const Vec2 sideways{-direction_->y, direction_->x};
    transform.SetPosition(transform.Position() + *direction_ * (speed * Clock::delta) +
                          sideways * (sway(curTime_) - sway(curTime_ - Clock::delta)));
    curTime_ += Clock::delta;
}
