#pragma once
#include "combat/bullets/bullet_base.h"

// Flies straight, faster or slower as it goes.
class FrontBullet : public BulletBase {
public:
    bool isRotate = false; // the picture spins, the collider doesn't
    float rotateSpeed = 0;
    FIELDS(BulletBase, isRotate, rotateSpeed)

    static constexpr float kNoMinimum = std::numeric_limits<float>::lowest();
    virtual void Shoot(float speed, Vec2 direction, float acceleration = 0, float minSpeed = kNoMinimum);
    void Shoot(float speed, float rotation); // the speed stat isn't added
    void OnStep() override;

protected:
    float speed = 0, accelerationSpeed = 0, minSpeed = kNoMinimum;
    Vec2 direction = kUp;
};
