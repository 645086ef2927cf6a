/*
 * Scales a trap's attack, places the trap and removes it.
 */
#include "enemies/traps/trap_base.h"
#include "combat/game_loader.h"

COMPONENT(TrapStat);
COMPONENT(TrapBase);

void TrapBase::ChangedStatWithMultipler(float multipler) {
    Ref<TrapStat> stat = Get<TrapStat>();
    // Multiplies atkInit and not the current attack, so repeated calls don't build on each other.
    stat->atk.SetBaseValue(Bounded(float(stat->atkInit) * multipler), true);
}

void TrapBase::Spawn() {
    transform.SetPosition(BorderHelper::GetRandomPositionBorder(spawnBorderType, spawnBorderOffset));
}

void TrapBase::Despawn() {
    GameLoader::Instance()->DespawnTrap(*this);
    onRemove(*this);
}
