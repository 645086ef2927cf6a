/*
 * Turns upright while the charge and the warning run side by side, then spins and burns for as
 * long as the minion's shotDuration says.
 */
#include "minibosses/minions/me02b08.h"
#include "minibosses/minions/boss_minion.h"

COMPONENT(ME02B08AttackComponent);

Routine ME02B08AttackComponent::Steps() {
    Tween::Rotation(attack->transform, 0, delayShot);
    StartRoutine(Charge());
    co_await Warn(delayShot);
    co_await Burn(attack->Owner<BossMinion>().shotDuration, deltaShot);
}

void ME02B08AttackComponent::Updating() {
    if (!Warns())
        attack->Get<EnemyMove>()->Rotate(-rotateSpeed);
}
