#include "bosses/families/b09.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_states.h"
#include "enemies/skills/scatter.h"

COMPONENT(B09Skill1AttackComponent);
COMPONENT(B09Skill2AttackComponent);
COMPONENT(B09Skill3AttackComponent);
COMPONENT(B09RageAttackComponent);
COMPONENT(B09Attack);

struct B09States : BossStates {
    B09States() { In("Rage").Stay().To("Move", Not(&EnemyAttack::isAttacking)); }
};
const StateGraph& B09Attack::States() const { return StatesOf<B09States>(); }

// ---- its breath -------------------------------------------------------------------------------------------

void B09Skill1AttackComponent::Volley() {
    Ref<FrontBullet> shot = Fire();
    if (!shot)
        return;
    shot->Shoot(Row().bulletSpeed, attack->TargetPlace() - firePoint->Position(), acceleration, minSpeed);
    shot->SetAlpha(1);
    Tween::Fade(*shot->sprite, 0, 1).Delay(waitTimeBlur).OnComplete(shot.Find(), &BulletBase::Destroy);
}

// ---- the mines --------------------------------------------------------------------------------------------

Routine B09Skill2AttackComponent::Steps() {
    const B09Mines& row = Row();
    co_await Charge();
    for (Vec2 place : Scatter(rangeSpawnBullet, row.boomCount, distancePerBullet)) {
        Strike();
        if (Ref<BoomFrontBullet> mine = Fire(RoundedUp(row.damagePercent)))
            mine->Throw(place, row.bulletSpeed, row.blastRadius, row.explosionTime);
        co_await Seconds(row.timePerShot);
    }
    co_await Seconds(row.explosionTime);
}

// ---- the ram ----------------------------------------------------------------------------------------------

void B09Skill3AttackComponent::PreloadIngame() { RegisterPool(explosioner, 2); }

Routine B09Skill3AttackComponent::Steps() {
    EnemyMove& move = *attack->Get<EnemyMove>();
    move.EndMoveIdle();
    for (int rams = 0; rams < Row().attackCount; ++rams) {
        aimMove.Play();
        backs_ = true;
        co_await Seconds(timeBackward);
        backs_ = false;
        Vec2 target = attack->TargetPlace();
        co_await Seconds(timeAim);

        dashMove.Play();
        attack->Get<BossEffect>()->Rush(true);
        Tween dash = move.StartMoveFront(target, Row().moveSpeed, moveCuver);
        while (dash.Active())
            co_await NextFrame();
        attack->Get<BossEffect>()->Rush(false);

        reach->transform.SetLocalScale(radiusSpread);
        reach->SetActive(true);
        co_await Seconds(timeAttackBoom);
        reach->SetActive(false);
        Strike();
        Burst();
        co_await Seconds(Row().delayPerAttack);
    }
}

void B09Skill3AttackComponent::Burst() {
    if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(explosioner, firePoint->Position()))
        blast->SetHitInfor(Damage(), nullptr, attack->objectBase).SetRadius(radiusSpread).Explosioning();
}

void B09Skill3AttackComponent::Updating() {
    if (!backs_)
        return;
    LookAtShip();
    Transform& body = attack->transform;
    constexpr float kBack = 3.3f; // from its middle: all of it stays in sight
    if (BorderHelper::IsInsideView(body.Position() + body.Up() * kBack))
        body.Move(body.Up() * (backardSpeed * Clock::delta));
}

void B09Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    attack->Get<BossEffect>()->Rush(false);
    aimMove.ResetState();
    dashMove.ResetState();
    reach->SetActive(false);
    backs_ = false;
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B09RageAttackComponent::Steps() {
    const B09Charges& row = Row();
    BossEffect& effect = *attack->Get<BossEffect>();
    Transform& body = attack->transform;
    for (int charges = 0; charges < row.attackCount; ++charges) {
        aimMove.Play();
        co_await Warn(charges ? aimTimeAgain : aimTime);
        dashMove.Play();
        effect.Rush(true);
        speed_ = row.moveSpeed;
        float length = ConfigIngameData::borderH + 2 * ConfigIngameData::offsetBorder;
        co_await Burn(length / speed_, row.deltaShot, Truncated(row.damagePercent), FirstHit::AfterInterval);
        speed_ = 0;
        effect.Rush(false);
        body.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
        body.SetRotation(0);
    }
    co_await FlyTo({0.5f, 0.8f});
}

void B09RageAttackComponent::Updating() {
    if (Warns())
        LookAtShip();
    attack->transform.Move(attack->transform.Up() * (-speed_ * Clock::delta));
}

void B09RageAttackComponent::StopAttack() {
    BossSkill::StopAttack();
    attack->Get<BossEffect>()->Rush(false);
    aimMove.ResetState();
    dashMove.ResetState();
    speed_ = 0;
}
