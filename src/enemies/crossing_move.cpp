#include "enemies/crossing_move.h"
#include "enemies/traps/trap_warning.h"

COMPONENT(CrossingMove);

void CrossingMove::Initialize() {
    direction_ = {};
    hasInBound_ = false;
}

void CrossingMove::StartMoveAppear() {
    direction_ = (BorderHelper::GetWorldPointInsideArea(appearArea) - transform.Position()).Normalized();
    if (looksAhead)
        transform.SetUp(direction_);
}

void CrossingMove::MoveDirect() {
    transform.Move(direction_ * (moveSpeed * Clock::delta));
    hasInBound_ |= !BorderHelper::IsOutBound(transform.Position());
}

bool CrossingMove::HasOutBorder() const {
    return hasInBound_ && BorderHelper::IsOutBound(transform.Position());
}

void CrossingMove::Updating() {
    if (warningObj)
        warningObj->Follow(transform.Position(), direction_);
}
