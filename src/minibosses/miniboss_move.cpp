#include "minibosses/miniboss_move.h"

COMPONENT(MinibossMove);

void MinibossMove::StartMoveAfterAttack() {
    FlyTo(NextPlace(), moveRandomPointMovePathValue, moveSpeed).SpeedBased().By(moveCurve);
}

void MinibossMove::StartMoveAttack(Vec2 viewPoint) {
    Vec2 place = BorderHelper::GetWorldPointInsideArea(viewPoint);
    float seconds = Distance(transform.Position(), place) / attackMoveSpeed;
    FlyTo(place, moveRandomPointMovePathValue, seconds).By(moveCurve);
}
