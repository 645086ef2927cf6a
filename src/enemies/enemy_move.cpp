#include "enemies/enemy_move.h"
#include "foundation/random_helper.h"

COMPONENT(EnemyMove);

// ---- flights ----------------------------------------------------------------------------------------------

void EnemyMove::StartMoveAppear() {
    targetMovePoint = GetRandomInArea(appearArea);
    SetDirectionMove(targetMovePoint - transform.Position());
    transform.SetUp(direction);
    isEndMove = isAiming = false;
    curMoveTween.Kill();
    curMoveTween = Bend(targetMovePoint, appearMoveSpeed, appearRandomPointMovePathValue.GetRandomValue())
                       .SpeedBased()
                       .By(appearCurveMove)
                       .OnComplete(this, &EnemyMove::EndMoveAppear);
}

Tween EnemyMove::Bend(Vec2 target, float seconds, float aside, Tween::Path path) {
    Vec2 place = transform.Position(), way = (target - place).Normalized();
    Vec2 points[] = {(place + target) / 2 + Vec2{-way.y, way.x} * aside, target};
    return Tween::Along(transform, points, seconds, path);
}

void EnemyMove::EndMove() {
    isEndMove = true;
    curMoveTween.Kill();
}

void EnemyMove::StartMoveIdle() {
    if (isStopMoveIdle || paths.empty())
        return;
    std::vector<Vec2> path = DriftPath();
    distanceMove = 0;
    for (size_t i = 1; i < path.size(); ++i)
        distanceMove += Distance(path[i - 1], path[i]);
    curMoveTween.Kill();
    curMoveTween = Tween::Along(transform, path, idleMoveSpeed)
                       .SpeedBased()
                       .By(idleMoveCurve)
                       .OnComplete(this, &EnemyMove::StartMoveIdle);
}

std::vector<Vec2> EnemyMove::DriftPath() const {
    Vec2 place = transform.Position();
    for (int tries = 0; tries < 20; ++tries) {
        std::vector<Vec2> points = RandomHelper::RandomInCollection(paths).points;
        if (BorderHelper::IsOutBound(points.back()))
            continue;
        for (Vec2& point : points)
            point += place;
        // Below the middle it only drifts up: nobody could shoot it down there.
        bool sinks = points.back().y < std::min(place.y, 0.0f);
        if (!sinks && !BorderHelper::IsOutBound(points.back(), -1))
            return points;
    }
    return {place, GetRandomInArea(appearArea)};
}

// What it was about to do when it arrives, it does when it has come to rest again.
void EnemyMove::Knockback(Vec2 from) {
    Action<> then = curMoveTween.Playing() ? curMoveTween.TakeOnComplete() : Action<>();
    transform.SetUp(transform.Position() - from);
    ThrowBack(from, std::move(then));
}

void EnemyMove::ThrowBack(Vec2 from, Action<> onComplete) {
    Vec2 place = transform.Position(), away = (place - from).Normalized();
    curMoveTween.Kill();
    curMoveTween = Tween::Position(transform, place + away * knockbackPower, knockbackDurantion)
                       .By(knockbackCurveMove)
                       .OnComplete(std::move(onComplete));
}

Tween EnemyMove::StartMoveFront(Vec2 position, float speed, const Curve& curve, Action<> onComplete) {
    curMoveTween.Kill();
    return curMoveTween = Tween::Position(transform, position, speed)
                              .SpeedBased()
                              .By(curve)
                              .OnComplete(std::move(onComplete));
}

// ---- facing -----------------------------------------------------------------------------------------------

void EnemyMove::LookAngle(float angle, float speedLook) {
    isAiming = true;
    transform.SetRotation(LerpAngle(transform.Rotation(), angle, Clock::delta * speedLook));
}

void EnemyMove::LookTarget(Vec2 target, float speedLook, bool reverse) {
    Vec2 way = target - transform.Position();
    LookDirection(reverse ? -way : way, speedLook);
}
