#pragma once
// Blades: they spin, fly on through whatever they hit, and strike what they lie on again and again.
#include "combat/bullets/homing_bullet.h"

// Switches a collider on for two steps every `deltaAttack` seconds, so that whatever overlaps it enters again.
class HitPulse {
public:
    void SetInfo(float deltaAttack) { deltaAttack_ = countdown_ = deltaAttack; }
    void OnStep(Collider& collider);

private:
    float deltaAttack_ = 0, countdown_ = 0; // seconds; 0: always on
    int stepsOn_ = 0;
};

class RotateFrontBullet : public FrontBullet {
public:
    float rotateAccelerSpeed = 0; // degrees a second, each second
    float deltaAttack = 0;        // seconds between two hits unless SetInfo says otherwise; 0: once a touch
    FIELDS(FrontBullet, rotateAccelerSpeed, deltaAttack)

    void SetInfo(float seconds) { pulse_.SetInfo(seconds); }
    void SetRotateSpeed(float rotateSpeed, float rotateAcceler);
    void ResetSpeed(bool useSpeedBase) { speed = useSpeedBase ? speedStat.Value() : 0; }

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
