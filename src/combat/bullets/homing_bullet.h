#pragma once
#include "combat/bullets/front_bullet.h"

// A bullet that flies straight, then turns towards its target for a while, and then flies straight on.
class HomingBullet : public FrontBullet {
public:
    float turn = 60;                       // how fast the bullet turns to its target
    float delayHoming = 0, timeHoming = 1; // seconds
    bool isPauseHoming = false;            // stands still and aims during delayHoming
    FIELDS(FrontBullet, turn, delayHoming, timeHoming, isPauseHoming)

    using FrontBullet::Shoot; // Shoot without a target: the bullet flies straight
    void Shoot(float speed, const Ref<Transform>& target, Vec2 direction, float acceleration = 0);
    void SetDelayHoming(float seconds) { delayHoming_ = seconds; }
    void SetLifeTimeHoming(float seconds) { timeHoming_ = seconds; }
    void FiredBy(const ShipStat& ship) override;

    void Initalize() override;
    void OnStep() override;

private:
    bool HasTarget() const { return targetLife_.Going() && target_->object.Active(); }
    Vec2 ToTarget() const { return target_->Position() - transform.Position(); }

    Ref<Transform> target_;
    Life targetLife_; // ends when the target returns to the pool
    float turn_ = 0, delayHoming_ = 0, timeHoming_ = 0;
    float flown_ = 0;      // seconds
    float acceler_ = 0;    // acceleration while the bullet turns towards its target
    float speedBonus_ = 0; // the speed stat's value; added to the speed when the bullet begins to turn
};
