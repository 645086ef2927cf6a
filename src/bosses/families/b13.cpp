#include "bosses/families/b13.h"
#include "bosses/boss_hitbox.h"
#include "enemies/crossing_move.h"
#include "enemies/enemy_move.h"
#include "enemies/skills/scatter.h"
#include "enemies/skills/trap_call.h"
#include "foundation/random_helper.h"

COMPONENT(B13T02Base);
COMPONENT(B13Skill1AttackComponent);
COMPONENT(B13Skill2AttackComponent);
COMPONENT(B13Skill3AttackComponent);
COMPONENT(B13RageAttackComponent);

// ---- the walls --------------------------------------------------------------------------------------------

void B13Skill1AttackComponent::PreloadIngame() {
    for (const B13Walls& row : attackDatas)
        PreloadTrap(row.bullet, numberPreload);
}

Routine B13Skill1AttackComponent::Steps() {
    attack->Get<BossHitbox>()->ActiveCollider(false);
    moveOut.Play();
    co_await Seconds(delayAttack);
    for (int trap = 0; trap < Row().attackCount; ++trap) {
        CallTrap(Row().bullet, attack->Owner<EnemyBase>().enemyStat->atk.Value());
        co_await Seconds(timePerTrap);
    }
    moveIn.Play();
    while (moveIn.Playing())
        co_await NextFrame();
}

void B13Skill1AttackComponent::Updating() { attack->Get<EnemyMove>()->LookDown(); }

void B13Skill1AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    moveIn.Stop();
    moveOut.ResetState();
    attack->Get<BossHitbox>()->ActiveCollider(true);
}

// ---- the mines --------------------------------------------------------------------------------------------

void B13Skill2AttackComponent::PreloadIngame() {
    for (const B13Mouth& mouth : mouths)
        Preload(mouth.bullet);
}

Routine B13Skill2AttackComponent::Steps() {
    const B13Mines& row = Row();
    std::vector<std::vector<Vec2>> places;
    for (const B13Mouth& mouth : mouths)
        places.push_back(Scatter(mouth.rangeSpawnBullet, row.boomCount, distancePerBullet));
    co_await Charge();
    for (size_t shot = 0; shot < size_t(row.boomCount); ++shot) {
        for (size_t i = 0; i < mouths.size(); ++i)
            Throw(mouths[i], places[i][shot]);
        co_await Seconds(row.timePerShot);
    }
    co_await Seconds(row.explosionTime);
}

void B13Skill2AttackComponent::Throw(B13Mouth& mouth, Vec2 place) {
    const B13Mines& row = Row();
    firePoint = mouth.firePoint;
    bullet = mouth.bullet;
    Strike();
    mouth.shotMove.Play();
    if (Ref<BoomFrontBullet> mine = Hold(firePoint->Position(), RoundedUp(row.damagePercent))) {
        float speed = 2 * Distance(place, firePoint->Position()) / row.bulletSpeed; // it comes to rest there
        mine->Throw(place, speed, row.blastRadius, row.explosionTime - row.bulletSpeed,
                    -speed / row.bulletSpeed);
    }
}

void B13Skill2AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    for (B13Mouth& mouth : mouths)
        mouth.shotMove.Finish();
}

// ---- the waves --------------------------------------------------------------------------------------------

Routine B13Skill3AttackComponent::Steps() {
    attack->Get<BossHitbox>()->ActiveCollider(false);
    StartRoutine(Charge());
    co_await Dash();
    vanish.Play();
    co_await Volleys(Row().numberShot, Row().deltaShot);
    co_await Seconds(timeAway - float(Row().numberShot) * Row().deltaShot);
    vanish.ResetState();
    Vec2 above = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f});
    Vec2 place = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f});
    attack->transform.SetPosition(above);
    attack->Get<EnemyMove>()->StartMoveFront(place, Distance(above, place) / timeBack, {});
    co_await Seconds(timeBack);
}

// It is gone before it gets there.
Routine B13Skill3AttackComponent::Dash() {
    Vec2 top = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1});
    Tween dash = attack->Get<EnemyMove>()->StartMoveFront(top, Row().speedBullet / 5, dashCurve);
    while (dash.Active() && dash.Elapsed() < 0.9f)
        co_await NextFrame();
    dash.Kill();
}

void B13Skill3AttackComponent::Volley() {
    const B13Waves& row = Row();
    Vec2 way = attack->TargetPlace() - firePoint->Position();
    for (float side : {-0.5f, 0.5f})
        if (Ref<FrontBullet> shot = Fire({}, {side, 0}))
            shot->Shoot(row.speedBullet, way, row.amplitude, row.cycle, side > 0);
}

void B13Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    vanish.ResetState();
    attack->Get<BossHitbox>()->ActiveCollider(true);
}

// ---- rage -------------------------------------------------------------------------------------------------

void B13RageAttackComponent::PreloadIngame() {
    for (const Template<T01Base>& comets : bullets)
        PreloadTrap(comets, numberPreload);
}

Routine B13RageAttackComponent::Steps() {
    co_await FlyTo({0.5f, 0.5f});
    co_await Charge();
    float left = Row().totalTimeAttack;
    for (; left >= Row().timePerShot; left -= Row().timePerShot) {
        co_await Seconds(Row().timePerShot);
        Strike();
        Shot();
    }
    co_await Seconds(left);
}

void B13RageAttackComponent::Shot() {
    int damage = int(float(Damage()) * Row().damagePercent);
    if (Ref<T01Base> comets = CallTrap(RandomHelper::RandomInCollection(bullets), damage))
        comets->Get<CrossingMove>()->moveSpeed = Row().speed;
}
