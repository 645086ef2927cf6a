#include "minibosses/miniboss_move.h"

COMPONENT(MinibossMove);

void MinibossMove::MoveTo(Vec2 place) {
    FlyTo(place, moveRandomPointMovePathValue, moveSpeed)
        .SpeedBased()
        .By(moveCurve)
        .OnKill(this, &EnemyMove::EndMoveAppear);
}
