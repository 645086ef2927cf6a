#include "bosses/families/b11.h"
#include "enemies/enemy_move.h"

COMPONENT(B11Skill1AttackComponent);
COMPONENT(B11RageAttackComponent);

// ---- the mortar -------------------------------------------------------------------------------------------

void B11Skill1AttackComponent::PreloadIngame() {
    ShotSkill::PreloadIngame();
    bulletChild->PreloadIngame();
    RegisterPool(bulletChild, numberPreloadChild);
}

void B11Skill1AttackComponent::Volley() {
    Ref<AutoExplosionBullet> shell = Fire();
    if (!shell)
        return;
    float seconds = timeMove / Row().speedBulletParent;
    Vec2 way = attack->TargetPlace() - firePoint->Position();
    shell->Shoot(way.Length() / seconds, way, 0, 0, seconds);
    shell->onDestroy.Add(this, [this, shell](Vec2 place) {
        if (!shell->IsBlockHit()) // what has hit the ship bursts into nothing
            SpawnChild(place);
    });
}

void B11Skill1AttackComponent::SpawnChild(Vec2 place) {
    Vec2 first = DirectionOf(Random::Range(0.0f, 360.0f));
    for (Vec2 way : Ring(first, Row().childCount))
        if (Ref<FrontBullet> shot = GameLoader::Instance()->SpawnBullet<FrontBullet>(bulletChild, place)) {
            Load(*shot, RoundedUp(Row().damagePercentChild));
            shot->Shoot(Row().speedBulletChild, way);
        }
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B11RageAttackComponent::Steps() {
    wings->SetLocalRotation(0);
    co_await Warn(delayAttack);
    hunts_ = true;
    co_await Burn(duration, deltaShot, Truncated(damagePercent), FirstHit::AfterInterval);
    hunts_ = false;
    co_await FlyTo({0.5f, 0.8f});
}

void B11RageAttackComponent::Updating() {
    EnemyMove& move = *attack->Get<EnemyMove>();
    move.LookDown();
    if (!hunts_)
        return;
    move.transform.Move((attack->TargetPlace() - move.transform.Position()) * (smoothSpeed * Clock::delta));
    wings->SetLocalRotation(wings->LocalRotation() + rotateSpeed * Clock::delta);
}

void B11RageAttackComponent::StopAttack() {
    BeamSkill::StopAttack();
    hunts_ = false;
}
