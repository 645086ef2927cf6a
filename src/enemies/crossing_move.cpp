/*
 * Flies an object along a straight line and tells when it has crossed the field. StartMoveAppear
 * picks the point to fly through and sets direction and speed; MoveDirect then advances by them in
 * each frame and notes whether the object has been inside, which HasOutBorder relies on.
 */
#include "enemies/crossing_move.h"
#include "enemies/traps/trap_warning.h"

COMPONENT(CrossingMove);

void CrossingMove::Initialize() {
    direction_ = {};
    hasInBound_ = false;
}

void CrossingMove::StartMoveAppear() {
    targetMove_ = BorderHelper::GetWorldPointInsideArea(appearArea);
    Fly((targetMove_ - transform.Position()).Normalized(), moveSpeed);
}

void CrossingMove::Fly(Vec2 direction, float speed) {
    direction_ = direction;
    currentMoveSpeed_ = speed;
    if (looksAhead)
        transform.SetUp(direction_);
}

void CrossingMove::MoveDirect() {
    transform.Move(direction_ * (currentMoveSpeed_ * Clock::delta));
    // Once true, this stays true. A chest starts outside the field, so without it HasOutBorder
    // would end the flight at its start.
    hasInBound_ |= !BorderHelper::IsOutBound(transform.Position());
}

void CrossingMove::MoveFront() { transform.Move(transform.Up() * (currentMoveSpeed_ * Clock::delta)); }

void CrossingMove::LookDirection(Vec2 way) {
    transform.SetRotation(LerpAngle(transform.Rotation(), AngleOf(way), Clock::delta * speedRotateLook));
}

// Closer than one frame's step counts as arrived: at speed 5 and a delta of 0.02, that is less
// than 0.1.
bool CrossingMove::CompleteMoveToTarget() const {
    return Distance(transform.Position(), targetMove_) < currentMoveSpeed_ * Clock::delta;
}

bool CrossingMove::HasOutBorder() const {
    return hasInBound_ && BorderHelper::IsOutBound(transform.Position());
}

void CrossingMove::Updating() {
    if (warningObj)
        warningObj->Follow(transform.Position(), direction_);
}
