/*
 * Moves an enemy with one tween at a time, held in curMoveTween. A flight, a drift or a push kills
 * the tween before it and sets its own, and the completion callback decides what follows: the
 * flight in sets isEndMove, which state graphs wait for, and a drift starts the next drift. A push
 * takes over the callback of the move it interrupts, so this chain doesn't break. InView keeps
 * room for the enemy's body where these moves end.
 */
#include "enemies/enemy_move.h"
#include "foundation/random_helper.h"

COMPONENT(EnemyMove);

// ---- flights ----------------------------------------------------------------------------------------------

void EnemyMove::StartMoveAppear() {
    targetMovePoint = GetRandomInArea(appearArea);
    // FaceAlongFlight reads this direction, so it must be set first.
    SetDirectionMove(targetMovePoint - transform.Position());
    isEndMove = false;
    curMoveTween.Kill();
    curMoveTween = Bend(targetMovePoint, appearMoveSpeed, appearRandomPointMovePathValue.GetRandomValue(), {})
                       .SpeedBased()
                       .By(appearCurveMove)
                       .OnComplete(this, &EnemyMove::EndMoveAppear);
    FaceAlongFlight();
}

// Returns the tween without storing it. From (0, 0) to (0, -4), the way is (0, -1) and its left
// side is (1, 0), so with aside = 2 the middle point is (2, -2).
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
    // Returning leaves the running tween alone, so StopMoveIdle lets the current drift finish, and
    // then no new one starts.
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
        // A copy, because the loop below turns the offsets into world positions.
        std::vector<Vec2> points = RandomHelper::RandomInCollection(paths).points;
        if (BorderHelper::IsOutBound(points.back()))
            continue;
        for (Vec2& point : points)
            point += place;
        // In the lower half of the field, an enemy only drifts upwards. Otherwise it could drift behind the
        // ship, where no shot hits it.
        bool sinks = points.back().y < std::min(place.y, 0.0f);
        if (!sinks && InView(points.back()) == points.back())
            return points;
    }
    return {place, GetRandomInArea(appearArea)};
}

Tween EnemyMove::StartMoveFront(Vec2 position, float speed, const Curve& curve, Action<> onComplete) {
    curMoveTween.Kill();
    return curMoveTween = Tween::Position(transform, position, speed)
                              .SpeedBased()
                              .By(curve)
                              .OnComplete(std::move(onComplete));
}

// ---- pushes -----------------------------------------------------------------------------------------------

void EnemyMove::Knockback(Vec2 from) {
    if (CanBePushed() && InView(transform.Position()) == transform.Position())
        GetPushed(from);
}

// Pushes the enemy back. The end of the push also counts as the end of the interrupted flight.
void EnemyMove::GetPushed(Vec2 from) {
    // Must be taken before ThrowBack kills the tween. Without it, an enemy pushed during
    // StartMoveAppear would not set isEndMove, and its state graph would wait in vain.
    Action<> then = curMoveTween.Playing() ? curMoveTween.TakeOnComplete() : Action<>();
    transform.SetUp(transform.Position() - from);
    ThrowBack(from, std::move(then));
}

void EnemyMove::ThrowBack(Vec2 from, Action<> onComplete) {
    Vec2 place = transform.Position(), away = (place - from).Normalized();
    curMoveTween.Kill();
    curMoveTween = Tween::Position(transform, InView(place + away * knockbackPower), knockbackDurantion)
                       .By(knockbackCurveMove)
                       .OnComplete(std::move(onComplete));
}

Vec2 EnemyMove::InView(Vec2 place) const {
    // std::clamp needs a lower limit that doesn't exceed the upper one, so side must not be
    // negative. In a field 10 wide and 20 high with clearance {1, 1}, x stays within -4 to 4 and y
    // within -9 to 4.8.
    float side = std::max(ConfigIngameData::borderW / 2 - clearance.x, 0.0f);
    float top = ConfigIngameData::borderH / 2 - kHeadBar - clearance.y;
    float bottom = clearance.x - ConfigIngameData::borderH / 2;
    return {std::clamp(place.x, -side, side), std::clamp(place.y, bottom, top)};
}

// ---- facing -----------------------------------------------------------------------------------------------

// Inside the view, the enemy turns smoothly. Outside the view, it turns at once.
void EnemyMove::FaceAlongFlight() {
    lastPlace_ = transform.Position();
    if (!BorderHelper::IsInsideView(lastPlace_))
        transform.SetUp(-direction);
    curMoveTween.OnUpdate(this, [this](float) {
        Vec2 place = transform.Position(), step = place - std::exchange(lastPlace_, place);
        if (step != Vec2{})
            LookDirection(-step);
    });
}

void EnemyMove::LookAngle(float angle, float speedLook) {
    // With a speed of 10 and a frame of 0.02 seconds, this covers a fifth of the remaining angle:
    // 18 of 90 degrees.
    transform.SetRotation(LerpAngle(transform.Rotation(), angle, Clock::delta * speedLook));
}

void EnemyMove::LookTarget(Vec2 target, float speedLook, bool reverse) {
    Vec2 way = target - transform.Position();
    LookDirection(reverse ? -way : way, speedLook);
}
