#include "combat/bullets/front_bullet.h"

COMPONENT(FrontBullet);

void FrontBullet::Shoot(float newSpeed, Vec2 newDirection, float acceleration, float newMinSpeed) {
    speed = speedStat.Value() + newSpeed;
    direction = newDirection.Normalized();
    transform.SetUp(direction);
    accelerationSpeed = acceleration;
    minSpeed = newMinSpeed;
}

void FrontBullet::Shoot(float newSpeed, float rotation) {
    speed = newSpeed;
    transform.SetRotation(rotation);
    direction = transform.Up();
}

void FrontBullet::OnStep() {
    float time = Clock::kStep * Clock::scale;
    transform.Move(direction * (speed * time));
    speed = std::max(speed + accelerationSpeed * time, minSpeed);
    if (isRotate && sprite)
        sprite->transform.SetLocalRotation(sprite->transform.LocalRotation() - rotateSpeed * time);
}
