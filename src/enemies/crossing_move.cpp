#include "enemies/crossing_move.h"
#include "enemies/traps/trap_warning.h"

COMPONENT(CrossingMove);

void CrossingMove::Initialize() {
    direction_ = {};
    hasInBound_ = false;
}

void CrossingMove::StartMoveAppear() {
    Fly((BorderHelper::GetWorldPointInsideArea(appearArea) - transform.Position()).Normalized(), moveSpeed);
}

void CrossingMove::Fly(Vec2 direction, float speed) {
    direction_ = direction;
    currentMoveSpeed_ = speed;
    if (looksAhead)
        transform.SetUp(direction_);
}

void CrossingMove::MoveDirect() {
    transform.Move(direction_ * (currentMoveSpeed_ * Clock::delta));
    hasInBound_ |= !BorderHelper::IsOutBound(transform.Position());
}

bool CrossingMove::HasOutBorder() const {
    return hasInBound_ && BorderHelper::IsOutBound(transform.Position());
}

void CrossingMove::Updating() {
    if (warningObj)
        warningObj->Follow(transform.Position(), direction_);
}
