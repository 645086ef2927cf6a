#pragma once
// The ship follows the finger: it copies the finger's movement or, in focus mode, flies to a point just above
// it. ShipMove also flies the ship in, at the start and after a revival, and to visitors that make an offer.
#include "combat/character_base.h"
#include "foundation/range_value.h"

class ShipMove : public CharacterMove {
public:
    // Speeds in units a second, while a finger is held and after it has lifted. They rise with the distance
    // to the target.
    RangeFloatValue stepMoveRange{60, 120}, stepMoveAutoRange{60, 120};
    float distanceConfigSqr = 9; // the squared distance with the highest speed
    // How far above the finger the ship flies in focus mode: at half the height of the field, and at its ends.
    RangeFloatValue targetMoveOffsetRange{2, 3};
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
    bool CanMoveControl() const; // a finger is on the field, and nothing else moves the ship
    void MoveControl();          // once a frame while a finger steers
    bool HasMoveControlComplete() const { return !IsShipMoving(); }
    bool IsShipMoving() const { return steers_ == Steers::Finger || steers_ == Steers::LastWay; }

    // ---- during an offer
    void LockTouch(bool status); // true: fingers can't move the ship during an offer
    Tween FlyTo(Vec2 place);     // takes a second
    void TutorialMoveToTarget() { FlyTo(appearPos).By(appearCurve); }

    void Initialize() override { steers_ = Steers::Nobody; }

private:
    // What moves the ship at the moment.
    enum class Steers : uint8_t {
        Nobody,
        Finger,
        LastWay, // the finger has lifted, and the ship flies on to its last target
        FlyIn,
        Offer
    };
    Steers steers_ = Steers::Nobody;

    void GetInput();
    void FlyIn(float below);
    void Arrive();
    bool Step(const RangeFloatValue& speeds); // whether the ship has reached its target
    Vec2 AboveFinger(Vec2 finger) const;

    Vec2 targetPosition_, oldMousePosition_; // while a finger steers
    Tween curTweener_;                       // flies the ship in, or to an offer
};
