#pragma once
// Moves traps and chests across the field on a straight line. The line goes through a random point.
#include "combat/object_base.h"
#include "combat/play_field.h"

class TrapWarning;

class CrossingMove : public ObjectMove {
public:
    float moveSpeed = 5;
    // The flight goes through a random point in this part of the view.
    Area appearArea{{0.85f, 0.8f}, {0.15f, 0.3f}};
    bool looksAhead = true;      // true: the object's up axis points along its flight
    Ref<TrapWarning> warningObj; // optional: a sign where the object will come in
    float speedRotateLook = 10;  // turning speed = speedRotateLook * remaining angle
    FIELDS(ObjectMove, moveSpeed, appearArea, looksAhead, warningObj, speedRotateLook)

    void StartMoveAppear();
    void Fly(Vec2 direction, float speed);
    void MoveDirect();
    bool HasOutBorder() const override; // whether the object has been in the field and has left it

    // Steering, for flights that aren't straight. Call Move... and Look... in each frame.
    void SetDirectionMove(Vec2 way) { direction_ = way.Normalized(); }
    void MoveFront(); // flies along the object's up axis
    void LookDirection(Vec2 way);
    void LookTarget(Vec2 target) { LookDirection(target - transform.Position()); }
    bool CompleteMoveToTarget() const; // true when the object is at its target, the random point on its way

    void Initialize() override;
    void Updating() override;

private:
    Vec2 targetMove_, direction_;
    float currentMoveSpeed_ = 0;
    bool hasInBound_ = false;
};
