#include "bosses/families/b03.h"
#include "bosses/boss_states.h"
#include "bosses/mini_shield.h"

COMPONENT(B03Base);
COMPONENT(B03Skill2AttackComponent);
COMPONENT(B03Skill3AttackComponent);
COMPONENT(B03RageAttackComponent);
COMPONENT(B03Attack);

struct B03States : RageFlightStates {
    B03States() { In("Rage").Stay().To("Idle", Not(&EnemyAttack::isAttacking)); }
};
const StateGraph& B03Attack::States() const { return StatesOf<B03States>(); }

// ---- the ring ---------------------------------------------------------------------------------------------

void B03Base::OnCreate() {
    BossBase::OnCreate();
    shields = shieldContainer->object.AllInChildren<MiniShieldBase>();
}

void B03Base::Initialize() {
    BossBase::Initialize();
    auto share = [](const IntStat& stat, float percent) { return int(float(stat.Value()) * percent); };
    for (const Ref<MiniShieldBase>& node : shields)
        node->Arm(share(enemyStat->maxHP, maxHPShieldPercent), share(enemyStat->atk, attackShieldPercent),
                  share(enemyStat->atk, attackLightPercent), this);
    staggerCountdowner_ = {};
    angle_ = 0;
    SetRadius(radius);
}

void B03Base::SetRadius(float newRadius) {
    currentRadius_ = newRadius;
    for (size_t i = 0; i < shields.size(); ++i) {
        float angle = 360 * float(i) / float(shields.size());
        shields[i]->transform.SetLocal(DirectionOf(angle) * newRadius, angle, {1, 1});
    }
}

bool B03Base::CanStagger() const {
    return std::ranges::all_of(shields, [](const Ref<MiniShieldBase>& node) { return node->IsDie(); });
}

void B03Base::RestoreAllShield() {
    SetRadius(radius);
    for (const Ref<MiniShieldBase>& node : shields)
        node->Restore();
}

void B03Base::Updating() {
    BossBase::Updating();
    if (IsInitialized() && !IsDie())
        UpdateRing();
}

void B03Base::UpdateRing() {
    angle_ -= rageRotateShield * Clock::delta;
    shieldContainer->SetRotation(angle_);
    if (staggerCountdowner_.IsTimeOut() && CanStagger())
        staggerCountdowner_.StartCountdown(timeStagger);
    if (!staggerCountdowner_.IsCountdowning())
        return;
    staggerCountdowner_.Countdowning();
    if (staggerCountdowner_.IsTimeOut()) {
        bossHitbox->TurnOffShield();
        RestoreAllShield();
    }
}

// Its nodes fall with it.
void B03Base::Die() {
    for (const Ref<MiniShieldBase>& node : shields)
        node->characterHealth->SetCurrentHp(0);
    BossBase::Die();
}

void B03Base::Destroy() {
    BossBase::Destroy();
    for (const Ref<MiniShieldBase>& node : shields)
        node->Destroy();
}

// ---- skills -----------------------------------------------------------------------------------------------

Routine B03Skill2AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(Row().numberShot, Row().deltaShot);
}

void B03Skill2AttackComponent::Volley() {
    auto damage = [this](float percent) { return int(float(Damage()) * percent); };
    if (Ref<LineLightningBullet> pair = Fire()) {
        pair->SetInfor(damage(Row().damageCirclePercent), damage(Row().damageLinePercent),
                       attack->objectBase);
        pair->Shoot(Row().bulletSpeed, Aim());
    }
}

Routine B03Skill3AttackComponent::Steps() {
    DrawWarning();
    co_await Charge();
    warningLine->object.SetActive(false);
    co_await Volleys(Row().numberShot, Row().deltaShot);
}

// As wide as its fans.
void B03Skill3AttackComponent::DrawWarning() {
    float half = Row().spreadAngle * float(Row().numberBullet / 2);
    warningLine->SetLocalScale({2 * h * std::tan(half / kDegrees), h});
    warningLine->object.SetActive(true);
}

void B03Skill3AttackComponent::Updating() {
    if (warningLine->object.Active())
        LookAtShip();
}

void B03Skill3AttackComponent::StopAttack() {
    BossFanSkill::StopAttack();
    warningLine->object.SetActive(false);
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B03RageAttackComponent::Steps() {
    auto& boss = attack->Owner<B03Base>();
    boss.RestoreAllShield();
    StartRoutine(Pulse());
    while (!boss.CanStagger())
        co_await NextFrame();
}

Routine B03RageAttackComponent::Pulse() {
    float radius = attack->Owner<B03Base>().radius;
    for (;;) {
        co_await Seconds(delayMoveOut);
        co_await Slide(radius + lengthMove);
        co_await Slide(radius);
    }
}

Routine B03RageAttackComponent::Slide(float radius) {
    auto& boss = attack->Owner<B03Base>();
    while (boss.CurrentRadius() != radius) {
        boss.SetRadius(MoveTowards(boss.CurrentRadius(), radius, moveSpeed * Clock::delta));
        co_await NextFrame();
    }
}

// From the rim of its mane: the face stays clear.
void B03RageAttackComponent::Updating() {
    Vec2 middle = attack->transform.Position();
    for (const Ref<MiniShieldBase>& node : attack->Owner<B03Base>().shields)
        if (!node->IsDie())
            node->DrawLightning(MoveTowards(middle, node->transform.Position(), rim));
}
