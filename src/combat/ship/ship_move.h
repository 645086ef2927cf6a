#pragma once
// The ship follows the finger: it copies the finger's movement or, in focus mode, heads for a point just
// above it. ShipMove also flies the ship in at the start and after a revival.
#include "combat/character_base.h"
#include "foundation/range_value.h"

class ShipMove : public CharacterMove {
public:
    // Speeds in units a second, rising with the distance to the target: while the finger is held, and after.
    RangeFloatValue stepMoveRange{60, 120}, stepMoveAutoRange{60, 120};
    float distanceConfigSqr = 9;                 // squared distance of the highest speed
    RangeFloatValue targetMoveOffsetRange{2, 3}; // above the finger: in the middle of the field, at its ends
    Vec2 appearPos{0, -5};
    float appearDurantion = 1;
    Curve appearCurve;
    FIELDS(CharacterMove, stepMoveRange, stepMoveAutoRange, distanceConfigSqr, targetMoveOffsetRange,
           appearPos, appearDurantion, appearCurve)

    bool forceTouchDown = false; // a finger that rests on the screen counts as a new touch

    // While an offer is open no new touch takes the ship; a touch that is running goes on.
    void LockTouch(bool status);
    bool IsShipMoving() const { return isTouching_ || isMove_; }
    bool CanMoveControl();
    bool HasMoveControlComplete();
    void MoveControl();

    void StartMoveAppear();
    void EndMoveAppear();
    void StartMoveReivive();
    void TutorialMoveToTarget();
    bool HasFlownIn() const { return !curTweener_.Active(); }
    // A ship that died on its way to the finger may fire again while it still flies in.
    bool HasReturned() const { return isMove_ || HasFlownIn(); }

    void Initialize() override { first_ = false; }
    void Revive() { first_ = false; }

private:
    void GetInput();
    Vec2 AboveFinger(Vec2 finger) const;
    void Step(const RangeFloatValue& speeds);
    void FlyIn(float below);
    void Returned();

    bool lockTouch_ = false;
    bool isTouching_ = false; // a touch began on the field and has not ended
    bool isMove_ = false;     // the ship has not reached targetPosition_ yet
    bool first_ = false;      // the ship has been steered since its spawn or revival
    Vec2 targetPosition_, oldMousePosition_;
    Tween curTweener_; // the fly-in
};
