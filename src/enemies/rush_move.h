#pragma once
#include "enemies/enemy_move.h"

// The move of enemies that ram the ship: the body stretches in a rush and leaves a trail.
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
