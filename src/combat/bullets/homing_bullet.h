#pragma once
#include "combat/bullets/front_bullet.h"

// Flies ahead for a moment, hunts its target for a while, and flies straight on from there.
class HomingBullet : public FrontBullet {
public:
    float turn = 60; // degrees a second for each unit that the target lies beside its way
    float delayHoming = 0, timeHoming = 1; // seconds
    bool isPauseHoming = false;            // hangs still and takes aim until it hunts
    FIELDS(FrontBullet, turn, delayHoming, timeHoming, isPauseHoming)

    using FrontBullet::Shoot; // without a target it only flies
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
    Life targetLife_; // an enemy that comes back from its pool is another one
    float turn_ = 0, delayHoming_ = 0, timeHoming_ = 0;
    float flown_ = 0;      // seconds
    float acceler_ = 0;    // while it hunts
    float speedBonus_ = 0; // the speed stat, which counts only once the hunt has begun
};
