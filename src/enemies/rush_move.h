#pragma once
#include "enemies/enemy_move.h"

// Moves enemies that rush at the ship: in a rush, the body stretches and leaves a trail.
class RushMove : public EnemyMove {
public:
    Need<Trail> moveTrail;
    FIELDS(EnemyMove, moveTrail)

    void StartMoveAppear() override;
    void StartRush();
    void EndRush();

    void Destroy() override { EndRush(); }

private:
    void ShowMoveTrail();
};
