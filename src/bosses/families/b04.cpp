/*
 * Fires a boss's exploding shells and homing bells, sets its flights and runs its rage with a ring
 * of balls. A shell reports its end through onDestroy, and OnBulletExplosion puts a blast there.
 * In the rage, Breathe changes the ring's radius while Updating turns ballContainer. The balls
 * left in tracked set the gaps in the ring, and when none remains the rage ends.
 */
#include "bosses/families/b04.h"
#include "bosses/boss_states.h"

COMPONENT(B04Skill2AttackComponent);
COMPONENT(B04Skill3AttackComponent);
COMPONENT(B04Move);
COMPONENT(B04RageAttackComponent);
COMPONENT(B04Attack);

// The boss doesn't turn while it moves after an attack.
struct B04States : RageFlightStates {
    B04States() { In("Move").Update(); }
};
const StateGraph& B04Attack::States() const { return StatesOf<B04States>(); }

// ---- the shells -------------------------------------------------------------------------------------------

void B04Skill2AttackComponent::PreloadIngame() {
    ShotSkill::PreloadIngame();
    RegisterPool(explosioner, numberPreload);
}

Routine B04Skill2AttackComponent::Steps() {
    co_await Charge();
    HoldAim();
    co_await Volleys(Row().numberShot, Row().deltaShot);
}

void B04Skill2AttackComponent::Volley() {
    const B04Shells& row = Row();
    for (Vec2 way : Fan(Aim(), row.numberBullet, row.spreadAngle))
        if (Ref<AutoExplosionBullet> shell = Fire(RoundedUp(row.damageBulletPercent))) {
            // With the default row a shell slows from 9 to 9 - 4 * 1.6 = 2.6 in its lifetime, so
            // it still flies forward when it bursts.
            shell->Shoot(row.bulletSpeed, way, row.bulletAcceler, FrontBullet::kNoMinimum, row.timeLife);
            shell->onDestroy.Add(this, &B04Skill2AttackComponent::OnBulletExplosion);
        }
}

void B04Skill2AttackComponent::OnBulletExplosion(Vec2 place) {
    // The row is read now, not when the shell was fired, so if it has changed meanwhile, the new
    // one sets the blast.
    if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(explosioner, place))
        blast->SetHitInfor(Damage(Truncated(Row().damageExplosionPercent)), nullptr, attack->objectBase)
            .SetRadius(Row().radius)
            .Explosioning();
}

// ---- the bells --------------------------------------------------------------------------------------------

Routine B04Skill3AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(1, 0.5f);
}

void B04Skill3AttackComponent::Volley() {
    const B04Bells& row = Row();
    for (float side : Pairs(row.numberBullet))
        if (Ref<HomingBullet> bell = Fire(RoundedUp(row.damagePercent))) {
            bell->SetDelayHoming(row.delayHoming);
            bell->Shoot(row.bulletSpeed, attack->Target(),
                        GamePlayHelper::RotateDirection(Aim(), side * row.spreadAngle), row.bulletAcceler);
        }
}

// ---- flights and rage -------------------------------------------------------------------------------------

void B04Move::StartMoveAppear() {
    transform.SetRotation(0);
    FlyAt(GetRandomInArea(appearArea), appearRandomPointMovePathValue, appearMoveSpeed).By(appearCurveMove);
}

void B04Move::StartMoveRage() {
    FlyAt(GetRandomInArea(rageArea), rageRandomPointMovePathValue, rageMoveSpeed).By(rageCurve);
}

void B04Move::StartMoveInRage() {
    // A copy, shifted to where the boss is now; path itself stays relative, so the next rage can
    // start elsewhere.
    std::vector<Vec2> points = path.points;
    for (Vec2& point : points)
        point += transform.Position();
    // The old flight must end first, or two tweens would move the same transform.
    curMoveTween.Kill();
    curMoveTween =
        Tween::Along(transform, points, durationMoveInRage, {.closed = true}).Ease(Ease::Linear).Loops(-1);
}

Routine B04RageAttackComponent::Steps() {
    attack->Get<B04Move>()->StartMoveInRage();
    for (int i = 0; i < maxBall; ++i)
        if (Ref<FrontBullet> ball = FireTracked(ballContainer->Position(), Truncated(damageBallPercent)))
            ball->object.SetParent(&ballContainer->object);
    StartRoutine(Breathe());
    for (float left = timeLife; left > 0 && !tracked.Left().empty(); left -= Clock::delta)
        co_await NextFrame();
}

Routine B04RageAttackComponent::Breathe() {
    for (float radius = startRadius;;) {
        do {
            // With the defaults the radius grows from 2 to 6 in about 1.33 seconds, rests for 0.8
            // and shrinks to 2.5 in about 1.17. The next round grows from there, not from
            // startRadius.
            UpdateBall(radius += moveSpeed * Clock::delta);
            co_await NextFrame();
        } while (radius <= maxRadius);
        co_await Seconds(delayMoveBack);
        do {
            UpdateBall(radius -= moveSpeed * Clock::delta);
            co_await NextFrame();
        } while (radius >= minRadius);
    }
}

void B04RageAttackComponent::UpdateBall(float radius) {
    const std::vector<Ref<FrontBullet>>& balls = tracked.Left();
    // 8 balls stand 45 degrees apart, 6 stand 60. Nothing calls this while the ring rests at its
    // widest, so the gap of a lost ball closes when the ring moves again. An empty list skips the
    // loop and its division.
    for (size_t i = 0; i < balls.size(); ++i)
        balls[i]->transform.SetLocalPosition(DirectionOf(360 * float(i) / float(balls.size()) - 90) * radius);
}

void B04RageAttackComponent::Updating() {
    ballContainer->SetLocalRotation(ballContainer->LocalRotation() - rotateSpeed * Clock::delta);
}

void B04RageAttackComponent::StopAttack() {
    TrackedShotSkill::StopAttack();
    // The flight along the path loops without end, so it has to be ended with the attack.
    Move().EndMoveIdle();
}
