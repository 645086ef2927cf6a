#pragma once
#include "enemies/enemy_move.h"

// Moves enemies that rush at the ship: in a rush, the body stretches and leaves a long trail.
class RushMove : public EnemyMove {
public:
    Need<Trail> moveTrail;
    FIELDS(EnemyMove, moveTrail)

    void StartMoveAppear() override;
    void StartRush();
    void EndRush();
};
