#include "bosses/minions/me02b08.h"
#include "bosses/minions/boss_minion.h"

COMPONENT(ME02B08AttackComponent);

Routine ME02B08AttackComponent::Steps() {
    // Turns upright. The turn is always clockwise, even if the other way is shorter.
    Tween::Rotation(attack->transform, 0, delayShot, Tween::Plain);
    co_await Warn(delayShot);
    co_await Burn(attack->Owner<BossMinion>().shotDuration, deltaShot, Truncated(1), FirstHit::AfterInterval);
}

void ME02B08AttackComponent::Updating() { attack->Get<BossMinionMove>()->RotatingSefl(); }
