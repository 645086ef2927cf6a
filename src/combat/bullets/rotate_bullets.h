#pragma once
// Blades: they spin, fly through their targets, and hit a target again and again while they touch it.
#include "combat/bullets/homing_bullet.h"

// Makes a blade hit every `deltaAttack` seconds: enables its collider, and disables it two physics steps
// later.
class HitPulse {
public:
    // Call it when the blade begins to fly, while its collider is on.
    void SetInfo(float deltaAttack) {
        deltaAttack_ = countdown_ = deltaAttack;
        stepsOn_ = 0;
    }
    void OnStep(Collider& collider);

private:
    float deltaAttack_ = 0, countdown_ = 0; // seconds; if deltaAttack_ is 0, the collider stays on
    int stepsOn_ = 0;
};

class RotateFrontBullet : public FrontBullet {
public:
    float rotateAccelerSpeed = 0; // how much the spin grows each second, in degrees a second
    float deltaAttack = 0;        // seconds between hits; 0: one hit per touch; SetInfo changes it
    FIELDS(FrontBullet, rotateAccelerSpeed, deltaAttack)

    void SetInfo(float seconds) { pulse_.SetInfo(seconds); }
    void SetRotateSpeed(float rotateSpeed, float rotateAcceler);

    void Initalize() override;
    void OnStep() override;
    void Hit(Collider& other) override { HitOnly(other); }

private:
    HitPulse pulse_;
    float spinAcceleration_ = 0;
};

class RotateHomingBullet : public HomingBullet {
public:
    bool destroyOnHit = false;
    FIELDS(HomingBullet, destroyOnHit)

    void SetInfo(float deltaAttack, float timeHoming);
    void Initalize() override;
    void OnStep() override;
    void Hit(Collider& other) override;

private:
    HitPulse pulse_;
};
