#include "minibosses/minions/me02b08.h"
#include "enemies/enemy_move.h"

COMPONENT(ME02B08AttackComponent);

Routine ME02B08AttackComponent::Steps() {
    Tween::Rotation(attack->transform, 0, delayShot);
    StartRoutine(Charge());
    co_await Warn(delayShot);
    co_await Burn(shotDuration, deltaShot);
}

void ME02B08AttackComponent::Updating() {
    if (!Warns())
        attack->Get<EnemyMove>()->Rotate(-rotateSpeed);
}
