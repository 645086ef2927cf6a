/*
 * Takes a trap through three states: Start spawns it and passes on at once, Move flies it until
 * HasOutBorder is true, and Destroy despawns it.
 */
#pragma once
// The life of what crosses the field once.
#include "enemies/crossing_move.h"
#include "enemies/traps/trap_base.h"

struct CrossingStates : StateGraph {
    CrossingStates() {
        In("Start").Start(&TrapBase::Spawn).To("Move", [](CrossingMove&) { return true; });
        In("Move")
            .Start(&CrossingMove::StartMoveAppear)
            .Update(&CrossingMove::MoveDirect)
            .To("Destroy", &CrossingMove::HasOutBorder);
        In("Destroy").Start(&TrapBase::Despawn);
    }
};
