#pragma once
#include "combat/bullets/front_bullet.h"

// A bullet that explodes after a set time.
class AutoExplosionBullet : public FrontBullet {
public:
    FIELDS(FrontBullet)

    void Shoot(float speed, Vec2 direction, float acceleration, float minSpeed, float timeLife);
    AutoExplosionBullet& SetTimeLife(float seconds);
    AutoExplosionBullet& SetCanUpdate(bool state); // false stops the flight and the countdown

    void Initalize() override;
    void OnStep() override;

private:
    float timeLife_ = 0; // seconds left
    bool canUpdate_ = true;
};
