#pragma once
// Crosses the field on a straight line through some point of it, and is gone on the other side: traps, chests.
#include "combat/object_base.h"
#include "combat/play_field.h"

class TrapWarning;

class CrossingMove : public ObjectMove {
public:
    float moveSpeed = 5;
    Area appearArea{{0.85f, 0.8f}, {0.15f, 0.3f}}; // of the screen: through here
    bool looksAhead = true;                        // turned to where it flies
    Ref<TrapWarning> warningObj;                   // none: it comes unannounced
    FIELDS(ObjectMove, moveSpeed, appearArea, looksAhead, warningObj)

    void StartMoveAppear();
    void Fly(Vec2 direction, float speed);
    void MoveDirect();
    bool HasOutBorder() const override; // it was in and has left

    void Initialize() override;
    void Updating() override;

private:
    Vec2 direction_;
    float currentMoveSpeed_ = 0;
    bool hasInBound_ = false;
};
