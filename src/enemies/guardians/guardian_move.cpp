/*
 * Flies a guardian along bent paths, and reports the end of a flight through isEndMove. The public
 * flights choose a target, a bend and a speed, and all of them pass through FlyTo, which replaces
 * the current tween.
 */
#include "enemies/guardians/guardian_move.h"

COMPONENT(GuardianMove);

Tween GuardianMove::FlyTo(Vec2 target, const RangeFloatValue& bend, float seconds) {
    targetMovePoint = target;
    SetDirectionMove(target - transform.Position());
    // Must come before isEndMove is cleared: killing a flight from FlyAt calls EndMoveAppear,
    // which would mark the new flight as finished.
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

Tween GuardianMove::FlyAt(Vec2 target, const RangeFloatValue& bend, float speed) {
    // A distance of 10 at speed 5 takes 2 seconds. A speed of 0 gives 0 seconds instead of a
    // division by zero.
    float seconds = speed > 0 ? Distance(transform.Position(), target) / speed : 0;
    return FlyTo(target, bend, seconds).OnKill(this, &EnemyMove::EndMoveAppear);
}

void GuardianMove::StartMoveAfterAttack() {
    FlyAt(NextPlace(), moveRandomPointMovePathValue, moveSpeed).By(moveCurve);
}

void GuardianMove::StartMoveAttack(Vec2 viewPoint) {
    Vec2 place = InView(BorderHelper::GetWorldPointInsideArea(viewPoint));
    FlyAt(place, attackMoveRandomPointMovePathValue, attackMoveSpeed).By(attackMoveCurve);
}

Vec2 GuardianMove::NextPlace() const {
    Vec2 next = GetPointMove();
    // The count starts at 1 for the draw above, so there are 20 draws in all.
    for (int draws = 1; draws < 20 && Distance(transform.Position(), next) < minDistance; ++draws)
        next = GetPointMove();
    return next;
}
