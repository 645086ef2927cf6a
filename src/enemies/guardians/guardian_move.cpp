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
    Vec2 next = NextPlace();
    FlyTo(next, moveRandomPointMovePathValue, Distance(transform.Position(), next) / moveSpeed).By(moveCurve);
}

void GuardianMove::StartMoveAttack(Vec2 viewPoint) {
    Vec2 place = BorderHelper::GetWorldPointInsideArea(viewPoint);
    float seconds = Distance(transform.Position(), place) / attackMoveSpeed;
    FlyTo(place, moveRandomPointMovePathValue, seconds).By(moveCurve);
}

Vec2 GuardianMove::NextPlace() const {
    Vec2 next = GetPointMove();
    for (int draws = 1; draws < 20 && Distance(transform.Position(), next) < minDistance; ++draws)
        next = GetPointMove();
    return next;
}
