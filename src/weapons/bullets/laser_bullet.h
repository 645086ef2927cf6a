#pragma once
#include "combat/bullets/rotate_bullets.h"

// Strikes what it overlaps in pulses, and is spent by the contact after its last hit.
class LaserBullet : public FrontBullet {
public:
    int maxPiercing = 4; // hits
    FIELDS(FrontBullet, maxPiercing)

    // Call after SetHitInfor. `damagePercent` is a damage bonus, `deltaHit` the seconds between pulses.
    void SetInfo(float damagePercent, float deltaHit);

    void Initalize() override;
    void OnStep() override;
    void Hit(Collider& other) override;

private:
    HitPulse pulse_;
    int piercingTime_ = 0;
};
