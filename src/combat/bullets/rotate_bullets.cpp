/*
 * Both blades fly as their base class does and then let HitPulse switch their collider, which
 * makes OnEnter report the same targets again. Their Hit calls HitOnly and leaves isHitted unset,
 * because otherwise the first hit would block all later ones.
 */
#include "combat/bullets/rotate_bullets.h"

COMPONENT(RotateFrontBullet);
COMPONENT(RotateHomingBullet);

void HitPulse::OnStep(Collider& collider) {
    if (deltaAttack_ <= 0)
        return;
    if (stepsOn_ > 0) {
        --stepsOn_;
        if (stepsOn_ == 0)
            collider.SetEnabled(false);
    }
    countdown_ -= Clock::kStep * Clock::scale;
    if (countdown_ > 0)
        return;
    // Adding keeps the overshoot: with an interval of 0.1 and a countdown of -0.01, the next pulse
    // comes after 0.09, so the rate doesn't drift.
    countdown_ += deltaAttack_;
    // Switches the collider off and on, so that it reports everything that it touches again. Then the blade
    // hits again.
    collider.SetEnabled(false);
    collider.SetEnabled(true);
    stepsOn_ = 2;
}

void RotateFrontBullet::Initalize() {
    FrontBullet::Initalize();
    spinAcceleration_ = rotateAccelerSpeed;
    pulse_.SetInfo(deltaAttack);
}
void RotateFrontBullet::SetRotateSpeed(float newRotateSpeed, float rotateAcceler) {
    spin = newRotateSpeed;
    spinAcceleration_ = rotateAcceler;
}
void RotateFrontBullet::OnStep() {
    FrontBullet::OnStep();
    spin += spinAcceleration_ * Clock::kStep * Clock::scale;
    pulse_.OnStep(*hitCollider);
}

void RotateHomingBullet::Initalize() {
    HomingBullet::Initalize();
    // Drops the interval of the last flight. The collider then stays on until SetInfo sets a new
    // one.
    pulse_ = {};
}
void RotateHomingBullet::SetInfo(float deltaAttack, float newTimeHoming) {
    pulse_.SetInfo(deltaAttack);
    SetLifeTimeHoming(newTimeHoming);
}
void RotateHomingBullet::OnStep() {
    HomingBullet::OnStep();
    pulse_.OnStep(*hitCollider);
}
void RotateHomingBullet::Hit(Collider& other) {
    HitOnly(other);
    if (destroyOnHit)
        DestroyWithEffect();
}
