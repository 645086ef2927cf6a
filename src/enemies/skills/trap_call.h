#pragma once
// For skills that call traps into the field. A trap doesn't end with its skill: it leaves by itself.
#include "combat/game_loader.h"
#include "enemies/traps/trap_base.h"

inline void PreloadTrap(const Ref<TrapBase>& trap, int number) {
    trap->PreloadIngame();
    RegisterPool(trap, number);
}

// Sets the damage before Initialize, because Initialize copies it to the trap's pieces.
template <class T> Ref<T> CallTrap(const Template<T>& trap, int damage) {
    Ref<T> called = GameLoader::Instance()->SpawnTrap<T>(trap, {20, 20});
    if (called) {
        called->template Get<TrapStat>()->atk.SetBaseValue(damage);
        called->Initialize();
    }
    return called;
}
