/*
 * Moves the bullet in physics steps: forward by its speed, sideways by the change of the wave, and
 * then the speed itself changes. Shoot must come after Initalize, which resets all of these
 * values.
 */
#include "combat/bullets/front_bullet.h"

COMPONENT(FrontBullet);

void FrontBullet::Initalize() {
    BulletBase::Initalize();
    speed = accelerationSpeed = 0;
    minSpeed = kNoMinimum;
    spin = rotateSpeed;
    wave_ = {};
}

void FrontBullet::Shoot(float newSpeed, Vec2 newDirection, float acceleration, float newMinSpeed) {
    speed = speedStat.Value() + newSpeed;
    direction = newDirection.Normalized();
    transform.SetUp(direction);
    accelerationSpeed = acceleration;
    minSpeed = newMinSpeed;
}

void FrontBullet::Shoot(float newSpeed, float rotation) {
    Shoot(newSpeed, DirectionOf(rotation));
    // The call above added the speed stat; this takes it out again.
    speed = newSpeed;
}

void FrontBullet::Shoot(float newSpeed, Vec2 newDirection, float amplitude, float cycles, bool r2l) {
    Shoot(newSpeed, newDirection);
    speed = newSpeed;
    Vec2 left{-direction.y, direction.x};
    wave_ = {left * (r2l ? amplitude : -amplitude), cycles};
}

void FrontBullet::OnStep() {
    float time = Clock::kStep * Clock::scale;
    Vec2 way = direction * (speed * time);
    if (wave_.cycles > 0) {
        float before = wave_.At();
        wave_.time += time;
        // Adds only the change since the last step, so the offset follows the sine: with amplitude
        // 2 and 1 cycle a second, it is 2 after a quarter of a second.
        way += wave_.side * (wave_.At() - before);
    }
    transform.Move(way);
    // Without a minimum, a braking bullet passes 0 and flies backwards.
    speed = std::max(speed + accelerationSpeed * time, minSpeed);
    if (spin && sprite)
        sprite->transform.SetLocalRotation(sprite->transform.LocalRotation() - spin * time);
}
