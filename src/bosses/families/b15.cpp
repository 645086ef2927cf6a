#include "bosses/families/b15.h"
#include "bosses/boss_states.h"
#include "combat/ship/ship_base.h"

COMPONENT(B15Base);
COMPONENT(B15Skill1AttackComponent);
COMPONENT(B15Skill2AttackComponent);
COMPONENT(B15UltraSound);
COMPONENT(B15Skill3AttackComponent);
COMPONENT(EnemyShieldExplosionBullet);
COMPONENT(B15WallShield);
COMPONENT(B15RageAttackComponent);
COMPONENT(B15Attack);

struct B15States : StateGraph {
    B15States() {
        In("Start").Start(&EnemyBase::Spawn).To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear")
            .Start(&EnemyMove::StartMoveAppear)
            .End(&GuardianBase::StartIdleAfterAppear)
            .To("Idle", &EnemyMove::isEndMove);
        In("Idle").End(&GuardianBase::EndIdle).To("Attack", &EnemyAttack::CanAttack);
        In("Attack")
            .Start(&SkillAttack::ChooseAttack, &EnemyAttack::Attack)
            .To("Idle", Not(&EnemyAttack::isAttacking))
            .To("PreRage", &BossBase::isInRageStatus);
        In("PreRage").Start(&BossBase::StartRage).To("Rage", Not(&BossBase::isInEffectRage));
        In("Rage")
            .Start(&BossAttack::StartRage, &EnemyAttack::Attack)
            .End(&BossBase::EndRage, &BossAttack::EndRage)
            .To("Idle", Not(&EnemyAttack::isAttacking));
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& B15Attack::States() const { return StatesOf<B15States>(); }

void B15Base::Initialize() {
    BossBase::Initialize();
    for (const Ref<B15WallShield>& wall : b15WallShields)
        wall->object.SetActive(false);
}

void B15Base::EndRage() {
    BossBase::EndRage();
    bossHitbox->TurnOnShield();
    After(timeShield, [this] { bossHitbox->TurnOffShield(); });
}

void B15Base::Die() {
    BossBase::Die();
    bossHitbox->TurnOffShield();
    for (const Ref<B15WallShield>& wall : b15WallShields)
        if (wall->object.Active())
            wall->TurnOff();
}

// ---- skills -----------------------------------------------------------------------------------------------

void B15Skill1AttackComponent::StartAttack() { TakeTurn(0); }

void B15Skill1AttackComponent::TakeTurn(size_t gun) {
    turn_ = gun;
    firePoint = guns[gun].firePoint;
}

void B15Skill1AttackComponent::Volley() {
    guns[turn_].shotMove.Play();
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(Row().bulletSpeed, attack->TargetPlace() - firePoint->Position());
    TakeTurn((turn_ + 1) % guns.size());
}

void B15Skill1AttackComponent::StopAttack() {
    BossVolleySkill::StopAttack();
    for (B15Gun& gun : guns)
        gun.shotMove.Finish();
}

void B15Skill2AttackComponent::Updating() {
    if (!Warns())
        return;
    delayFocus_.Countdowning();
    if (delayFocus_.IsCountdowning())
        return;
    delayFocus_.StartCountdown(delayFocusValue);
    for (const std::vector<Ref<Laser>>* all : {&warningLines, &lasers})
        for (const Ref<Laser>& laser : *all)
            laser->transform.SetUp(attack->TargetPlace() - laser->transform.Position());
}

Routine B15Skill3AttackComponent::Steps() {
    const B15Roar& row = Row();
    for (const Ref<B15UltraSound>& voice : row.bullets)
        voice->TurnEffect(true);
    co_await Charge();
    const EnemyStat& stat = *attack->Owner<EnemyBase>().enemyStat;
    int damage = int(stat.colliderDamage.Value() * float(stat.atk.Value()) * row.damagePercent);
    for (int bursts = std::max(int(row.durantion / row.deltaShot), 1); bursts > 0; --bursts) {
        Strike();
        for (const Ref<B15UltraSound>& voice : row.bullets)
            voice->Burst(damage, attack->objectBase);
        co_await Seconds(row.deltaShot);
    }
}

void B15Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    for (const B15Roar& row : attackDatas)
        for (const Ref<B15UltraSound>& voice : row.bullets)
            voice->TurnEffect(false);
}

void B15UltraSound::TurnEffect(bool turnOn) {
    cone->SetActive(turnOn);
    object.SetActive(false);
}

void B15UltraSound::Burst(int damage, const Ref<ObjectBase>& causer) {
    hitInfor_.SetInfor(damage, nullptr, causer);
    object.SetActive(false);
    object.SetActive(true);
}

void B15UltraSound::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Player)
        return;
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitInfor_, transform.Position());
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B15RageAttackComponent::Steps() {
    auto& boss = attack->Owner<B15Base>();
    boss.b15WallShields[boss.CurrentPhaseIndex() - 1]->EnableWallShield(
        int(float(boss.enemyStat->maxHP.Value()) * shieldHpPercent),
        int(float(boss.enemyStat->atk.Value()) * shieldAttackPercent));
    co_await Seconds(2);
}

void B15WallShield::EnableWallShield(int maxHP, int damage) {
    currentHP_ = maxHP;
    explosionBullet->damage = damage;
    explosionBullet->object.SetActive(false);
    TurnOn();
    transform.SetPosition({sweep, spawnPosY.GetRandomValue()});
    move_ = Tween::X(transform, -sweep, sweepTime).Ease(Ease::Linear).Loops(-1, Tween::BackAndForth);
}

void B15WallShield::TakeHit(const HitInfor& hit, Vec2, HitType) {
    if (currentHP_ < 0)
        return;
    currentHP_ -= hit.damage.Value();
    hitEffect.Play();
    if (currentHP_ >= 0)
        return;
    GameLoader::Instance()->SpawnEffectExplosion(explosion, transform.Position());
    explosionBullet->object.SetActive(true);
    TurnOff();
}

void B15WallShield::TurnOff() {
    Shield::TurnOff();
    move_.Kill();
}

void EnemyShieldExplosionBullet::TakeHit(const HitInfor& hit, Vec2, HitType) {
    if (Ref<ShipBase> ship = hit.causer ? hit.causer->Get<ShipBase>() : nullptr)
        ship->characterHealth->AddHp(-damage);
}
