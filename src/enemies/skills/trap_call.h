#pragma once
// For skills that spawn traps. The end of the skill doesn't remove its traps.
#include "combat/game_loader.h"
#include "enemies/traps/trap_base.h"

inline void PreloadTrap(const Ref<TrapBase>& trap, int number) {
    trap->PreloadIngame();
    RegisterPool(trap, number);
}

// Spawns a trap with this damage.
template <class T> Ref<T> CallTrap(const Template<T>& trap, int damage) {
    Ref<T> called = GameLoader::Instance()->SpawnTrap<T>(trap, {20, 20});
    if (called) {
        called->template Get<TrapStat>()->atk.SetBaseValue(damage);
        called->Initialize();
    }
    return called;
}
