/*
 * Runs the charge alongside the warning, turns towards the ship only while that warning lasts,
 * then strikes and burns with the aim it ended on.
 */
#include "minibosses/mb16.h"

COMPONENT(MB16Skill01AttackComponent);

Routine MB16Skill01AttackComponent::Steps() {
    SetWidth(laserSize * attack->Owner<EnemyBase>().enemyStat->size.Value());
    lasers.front()->maxLength = float(laserLength);
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    co_await Burn(duration, deltaShot, Truncated(damagePercent), FirstHit::AfterInterval);
}

void MB16Skill01AttackComponent::Updating() {
    if (Warns())
        LookAtShip();
}
