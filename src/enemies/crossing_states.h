#pragma once
#include "enemies/crossing_move.h"
#include "foundation/state_graph.h"

// The states of an object that crosses the field once. T must have Spawn and Despawn.
template <class T> struct CrossingStates : StateGraph {
    CrossingStates() {
        In("Start").Start(&T::Spawn).To("Move", [](CrossingMove&) { return true; });
        In("Move")
            .Start(&CrossingMove::StartMoveAppear)
            .Update(&CrossingMove::MoveDirect)
            .To("Destroy", &CrossingMove::HasOutBorder);
        In("Destroy").Start(&T::Despawn);
    }
};
