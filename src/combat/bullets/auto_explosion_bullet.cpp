/*
 * Adds a countdown to a front bullet. Launch it with the Shoot that takes timeLife, or call
 * SetTimeLife, because Initalize doesn't reset the time.
 */
#include "combat/bullets/auto_explosion_bullet.h"

COMPONENT(AutoExplosionBullet);

void AutoExplosionBullet::Initalize() {
    FrontBullet::Initalize();
    canUpdate_ = true;
}

void AutoExplosionBullet::Shoot(float newSpeed, Vec2 newDirection, float acceleration, float newMinSpeed,
                                float timeLife) {
    FrontBullet::Shoot(newSpeed, newDirection, acceleration, newMinSpeed);
    SetTimeLife(timeLife);
}
AutoExplosionBullet& AutoExplosionBullet::SetTimeLife(float seconds) {
    timeLife_ = seconds;
    return *this;
}
AutoExplosionBullet& AutoExplosionBullet::SetCanUpdate(bool state) {
    canUpdate_ = state;
    return *this;
}

void AutoExplosionBullet::OnStep() {
    if (!canUpdate_)
        return;
    FrontBullet::OnStep();
    // Tested before the subtraction, so a life of 0 still gets one step of flight.
    if (timeLife_ <= 0)
        DestroyWithEffect();
    timeLife_ -= Clock::kStep * Clock::scale;
}
