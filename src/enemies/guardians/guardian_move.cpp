#include "enemies/guardians/guardian_move.h"

COMPONENT(GuardianMove);

Tween GuardianMove::FlyTo(Vec2 target, const RangeFloatValue& bend, float seconds) {
    targetMovePoint = target;
    SetDirectionMove(target - transform.Position());
    curMoveTween.Kill();
    isEndMove = false;
    return curMoveTween =
               Bend(target, seconds, bend.GetRandomValue(), {}).OnComplete(this, &EnemyMove::EndMoveAppear);
}

void GuardianMove::StartMoveAppear() {
    transform.SetRotation(0);
    FlyTo(GetRandomInArea(appearArea), appearRandomPointMovePathValue, appearMoveSpeed)
        .SpeedBased()
        .By(appearCurveMove);
}

void GuardianMove::StartMoveAfterAttack() {
    Vec2 place = transform.Position(), next = GetPointMove();
    for (int draws = 1; draws < 20 && Distance(place, next) < minDistance; ++draws)
        next = GetPointMove();
    FlyTo(next, moveRandomPointMovePathValue, Distance(place, next) / moveSpeed).By(moveCurve);
}
