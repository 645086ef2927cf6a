#pragma once
// The ship follows the finger: it copies the finger's movement or, in focus mode, heads for a point just
// above it. ShipMove also flies the ship in, at the start and after a revival, and to whoever makes it an offer.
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

    // ---- flying in
    void StartMoveAppear();
    void EndMoveAppear();
    void StartMoveReivive();
    bool HasFlownIn() const { return steers_ != Steers::FlyIn; }

    // ---- under the finger
    bool CanMoveControl() const; // a finger waits on the field, and nobody else steers
    void MoveControl();          // once a frame, from then on
    bool HasMoveControlComplete() const { return !IsShipMoving(); }
    bool IsShipMoving() const { return steers_ == Steers::Finger || steers_ == Steers::LastWay; }

    // ---- during an offer
    void LockTouch(bool status); // an offer takes the ship from any finger, and gives it back
    Tween FlyTo(Vec2 place);     // in a second
    void TutorialMoveToTarget() { FlyTo(appearPos).By(appearCurve); }

    void Initialize() override { steers_ = Steers::Nobody; }

private:
    // Who moves the ship. Nobody else does, so every change of hands is an assignment to `steers_`.
    enum class Steers : uint8_t {
        Nobody,
        Finger,
        LastWay, // the finger has lifted, and the ship flies on to where it was sent
        FlyIn,
        Offer
    };
    Steers steers_ = Steers::Nobody;

    void GetInput();
    void FlyIn(float below);
    void Arrive();
    bool Step(const RangeFloatValue& speeds); // whether the ship has reached its target
    Vec2 AboveFinger(Vec2 finger) const;

    Vec2 targetPosition_, oldMousePosition_; // under the finger
    Tween curTweener_;                       // the flight without one
};
