/*
 * Sweeps two mirrored beams from angleStart towards the front. The miniboss turns to the ship
 * while the warning shows; after that, Updating closes the blades.
 */
#include "minibosses/mb13.h"

COMPONENT(MB13Skill01AttackComponent);

Routine MB13Skill01AttackComponent::Steps() {
    Open(angleStart);
    SetWidth(radius);
    // Runs beside the warning, so delayAttack alone sets when the beams strike.
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    co_await Burn(duration, deltaShot, Truncated(damagePercent), FirstHit::AfterInterval);
}

void MB13Skill01AttackComponent::Updating() {
    if (Warns())
        LookAtShip();
    else
        Open(std::max(angle_ - bulletSpeed * Clock::delta, 0.0f));
}

void MB13Skill01AttackComponent::Open(float angle) {
    angle_ = angle;
    leftBlade->SetLocalRotation(-angle);
    rightBlade->SetLocalRotation(angle);
}

void MB13Skill01AttackComponent::StopAttack() {
    BeamSkill::StopAttack();
    Tween::Value(*this, angle_, angleStart, 0.3f, {this, &MB13Skill01AttackComponent::Open});
}
