#pragma once
#include "combat/bullets/rotate_bullets.h"

// A bullet that hits an enemy again and again while the two overlap. After maxPiercing hits, the next contact
// removes the bullet.
class LaserBullet : public FrontBullet {
public:
    int maxPiercing = 4; // number of hits
    FIELDS(FrontBullet, maxPiercing)

    // Call after SetHitInfor. `damagePercent` is a damage bonus, `deltaHit` the seconds between hits.
    void SetInfo(float damagePercent, float deltaHit);

    void Initalize() override;
    void OnStep() override;
    void Hit(Collider& other) override;

private:
    HitPulse pulse_;
    int piercingTime_ = 0;
};
