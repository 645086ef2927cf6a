/*
 * Picks a phase in each step from the time flown: the delay, the hunt, or straight flight after
 * it. The hunt turns the transform and copies its up direction into `direction`, and
 * FrontBullet::OnStep then does the moving.
 */
#include "combat/bullets/homing_bullet.h"
#include "combat/play_field.h"
#include "combat/ship/ship_stat.h"

COMPONENT(HomingBullet);

void HomingBullet::Initalize() {
    FrontBullet::Initalize();
    targetLife_ = {};
    turn_ = turn;
    delayHoming_ = delayHoming;
    timeHoming_ = timeHoming;
    flown_ = speedBonus_ = 0;
}

void HomingBullet::FiredBy(const ShipStat& ship) {
    // A stat of 0 keeps the template's value. Initalize would overwrite both values, so it has to
    // run before this.
    if (int turnHoming = ship.turnHoming.Value())
        turn_ = float(turnHoming);
    if (int time = ship.timeHoming.Value())
        timeHoming_ = float(time);
}

void HomingBullet::Shoot(float newSpeed, const Ref<Transform>& target, Vec2 newDirection,
                         float acceleration) {
    Shoot(newSpeed, GamePlayHelper::RotateDirection(newDirection, 0));
    // Shoot has just added the stat: with a stat of 3 and a newSpeed of 10, the bonus is 3 and the
    // bullet starts at 10.
    speedBonus_ = speed - newSpeed;
    speed = newSpeed;
    acceler_ = acceleration;
    target_ = target;
    targetLife_ = target ? target->object.GetLife() : Life();
}

void HomingBullet::OnStep() {
    float time = Clock::kStep * Clock::scale;
    bool holds = flown_ < delayHoming_, hunts = !holds && flown_ < delayHoming_ + timeHoming_ && HasTarget();
    flown_ += time;
    if (holds && isPauseHoming) {
        if (HasTarget())
            transform.SetRotation(LerpAngle(transform.Rotation(), AngleOf(ToTarget()), turn_ * time));
        direction = transform.Up();
        // Skips the movement. The time flown has already grown, so the pause still ends.
        return;
    }
    accelerationSpeed = hunts ? acceler_ : 0;
    if (hunts) {
        speed += std::exchange(speedBonus_, 0.0f);
        Vec2 aim = ToTarget();
        float beside = direction.x * aim.y - direction.y * aim.x; // positive: the target is to the left
        float most = std::abs(SignedAngle(direction, aim)); // otherwise, shots at far targets would zigzag
        // `beside` grows with the distance. Flying up at a target 3 to the left and 4 ahead, it is
        // 3; a turn of 60 and a step of 0.02 seconds give 3.6 degrees, well below the limit of
        // about 37.
        transform.SetRotation(transform.Rotation() + std::clamp(turn_ * beside * time, -most, most));
        direction = transform.Up();
    }
    FrontBullet::OnStep();
}
