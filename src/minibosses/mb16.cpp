#include "minibosses/mb16.h"

COMPONENT(MB16Skill01AttackComponent);

Routine MB16Skill01AttackComponent::Steps() {
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    co_await Burn(duration, deltaShot, Truncated(damagePercent), FirstHit::AfterInterval);
}

void MB16Skill01AttackComponent::Updating() {
    if (Warns())
        LookAtShip();
}
