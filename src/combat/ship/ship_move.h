#pragma once
// Moves the ship. The ship copies the finger's movement. In focus mode, it flies to a point just above the
// finger.
#include "combat/character_base.h"
#include "foundation/range_value.h"

class ShipMove : public CharacterMove {
public:
    // The ship's lowest and highest speed in units a second, while a finger steers and after it has lifted.
    // The farther the ship is from its target, the faster it flies.
    RangeFloatValue stepMoveRange{60, 120}, stepMoveAutoRange{60, 120};
    float distanceConfigSqr = 9; // square of the distance at which the ship reaches its highest speed
    // How far above the finger the ship flies in focus mode. The first value is for a finger at half the
    // height of the field, the second one for a finger at the top or bottom edge.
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

    // ---- steering
    bool CanMoveControl() const; // true if a finger is on the field and nothing else moves the ship
    void MoveControl();          // called once a frame while a finger steers, and until the ship has arrived
    bool HasMoveControlComplete() const { return steers_ != Steers::Finger && steers_ != Steers::LastWay; }

    // ---- during an offer
    void LockTouch(bool status); // true: a visitor makes an offer, and fingers can't move the ship
    bool IsLocked() const { return steers_ == Steers::Offer; }
    Tween FlyTo(Vec2 place); // the flight takes one second
    void TutorialMoveToTarget() { FlyTo(appearPos).By(appearCurve); }

    void Initialize() override { steers_ = Steers::Nobody; }

private:
    // The part of the game that moves the ship now.
    enum class Steers : uint8_t {
        Nobody,
        Finger,
        LastWay, // the finger has lifted, and the ship flies the rest of its way
        FlyIn,
        Offer
    };
    Steers steers_ = Steers::Nobody;

    void GetInput();
    void FlyIn(float below);
    void Arrive();
    bool Step(const RangeFloatValue& speeds); // moves the ship for one frame; true when it has arrived
    Vec2 AboveFinger(Vec2 finger) const;

    Vec2 targetPosition_, oldMousePosition_; // where the ship flies; where the finger was last
    Tween curTweener_;                       // moves the ship while the player can't steer it
};
