#pragma once
#include "combat/bullets/rotate_bullets.h"

// A bullet that hits everything it overlaps again and again. After its last hit, the next contact removes it.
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
