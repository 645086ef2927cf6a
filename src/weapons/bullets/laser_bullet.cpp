/*
 * Counts the calls of Hit against a limit, while a pulse runs in each step on the bullet's
 * collider.
 */
#include "weapons/bullets/laser_bullet.h"

COMPONENT(LaserBullet);

void LaserBullet::Initalize() {
    FrontBullet::Initalize();
    pulse_ = {};
    piercingTime_ = 0;
}

void LaserBullet::SetInfo(float damagePercent, float deltaHit) {
    hitInfor.damage.AddModifier({damagePercent, StatModType::PercentMult});
    pulse_.SetInfo(deltaHit);
}

void LaserBullet::OnStep() {
    FrontBullet::OnStep();
    pulse_.OnStep(*hitCollider);
}

void LaserBullet::Hit(Collider& other) {
    ++piercingTime_;
    // With a limit of 4, the first four calls hit, and the fifth only destroys the bullet.
    if (piercingTime_ > maxPiercing)
        DestroyWithEffect();
    else
        HitOnly(other);
}
