#pragma once
#include "combat/bullets/front_bullet.h"

// Carries a fuse and bursts when it has burnt down.
class AutoExplosionBullet : public FrontBullet {
public:
    FIELDS(FrontBullet)

    void Shoot(float speed, Vec2 direction, float acceleration, float minSpeed, float timeLife);
    AutoExplosionBullet& SetTimeLife(float seconds);
    AutoExplosionBullet& SetCanUpdate(bool state); // off: neither flies nor burns down

    void Initalize() override;
    void OnStep() override;

private:
    float timeLife_ = 0; // seconds left
    bool canUpdate_ = true;
};
