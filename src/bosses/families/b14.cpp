#include "bosses/families/b14.h"
#include "bosses/boss_effect.h"
#include "enemies/enemy_hitbox.h"

COMPONENT(B14Piece);
COMPONENT(B14Base);
COMPONENT(B14Health);
COMPONENT(B14HitBox);
COMPONENT(B14RageAttackComponent);

// Backwards first, then through the target and far beyond it.
static Tween DashThrough(Transform& mover, Vec2 target, float seconds, Tween::Path path) {
    Vec2 points[] = {mover.Position() + mover.Up() * 1.5f, target,
                     target + (target.y > 0 ? kUp : kDown) * 15};
    return Tween::Along(mover, points, seconds, path);
}

// ---- petals -----------------------------------------------------------------------------------------------

void B14Piece::Arm(B14Base& boss, int hp, int damage) {
    boss_ = &boss;
    hp_ = currentHP_ = hp;
    canHitDamage_ = true;
    for (const Ref<RadiusHitbox>& edge : object.AllInChildren<RadiusHitbox>()) {
        edge->damage = damage;
        edge->objectBase = &boss;
    }
    hitEffect.ResetState(); // its last life may have ended in it
    object.SetActive(true);
    GoHome();
    TurnShield(false);
}

void B14Piece::TurnShield(bool on) {
    shield->SetActive(on);
    trail->SetEnabled(on);
    myCollider->SetEnabled(!on);
}

void B14Piece::TakeHit(const HitInfor& hit, Vec2, HitType) {
    if (!canHitDamage_)
        return;
    currentHP_ -= hit.damage.Value();
    hitEffect.Play();
    if (currentHP_ < 0) {
        GameLoader::Instance()->SpawnEffectExplosion(explosion, transform.Position());
        object.SetActive(false);
    }
    boss_->UpdateHealth();
}

void B14Piece::MoveAttack(Vec2 target, float seconds) {
    DashThrough(transform, target, seconds, {.orient = true}).By(moveAttackCurve);
}

void B14Piece::GoHome() {
    Tween::KillAll(transform);
    transform.SetLocal({}, 0, {1, 1});
    trail->SetEnabled(false);
}

// ---- the whole --------------------------------------------------------------------------------------------

void B14Base::Check() const {
    BossBase::Check();
    if (b14Children.empty())
        throw BadData("without a piece nothing would ever lift its veil");
}

void B14Base::Initialize() {
    BossBase::Initialize();
    int hp = enemyStat->maxHP.Value() / int(b14Children.size() + 2);
    int damage = int(enemyStat->colliderDamage.Value() * float(enemyStat->atk.Value()));
    for (const Ref<B14Piece>& piece : b14Children)
        piece->Arm(*this, hp, damage);
    ring->transform.SetLocalRotation(0);
    ring->SetEnabled(true);
    flare.ResetState();
    veil->TurnOn();
}

bool B14Base::CanHitDamage() const { return std::ranges::none_of(b14Children, &B14Piece::Stands); }

void B14Base::PierceCanHitDamage(bool status) {
    for (const Ref<B14Piece>& piece : b14Children)
        piece->ChangeCanHitDamage(status);
}

void B14Base::UpdateHealth() {
    int left = enemyStat->maxHP.Value() / 5, all = left;
    for (const Ref<B14Piece>& piece : b14Children) {
        left += piece->CurrentHP();
        all += piece->Hp();
    }
    characterHealth->onHpChanged(left, float(left) / float(all));
    CheckPhase(left, all);
    if (CanHitDamage())
        veil->TurnOff();
    else
        flare.Play();
}

void B14Base::ChangeToNextPhase() {
    BossBase::ChangeToNextPhase();
    PierceCanHitDamage(false);
}

void B14HitBox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (Owner<B14Base>().CanHitDamage())
        BossHitbox::TakeHitDamage(hit, position, type);
}
void B14HitBox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    if (Owner<B14Base>().CanHitDamage())
        BossHitbox::TakeHitDamage(damage, position, causer, type);
}

// ---- rage -------------------------------------------------------------------------------------------------

void B14RageAttackComponent::StartAttack() {
    attack->StopRoutines(); // its pattern
    auto& boss = attack->Owner<B14Base>();
    boss.ring->SetEnabled(false);
    for (const Ref<B14Piece>& piece : boss.b14Children)
        piece->TurnShield(true);
}

Routine B14RageAttackComponent::Steps() {
    auto& boss = attack->Owner<B14Base>();
    float seconds = 50 / Row().speed;
    co_await Seconds(delayAttack);
    for (const Ref<B14Piece>& piece : boss.b14Children) {
        piece->MoveAttack(attack->TargetPlace(), seconds);
        co_await Seconds(Row().deltaTime);
    }
    aims_ = true;
    co_await Seconds(3 - delayAttack);
    co_await Charge();
    aims_ = false;
    boss.bossEffect->Rush(true);
    DashThrough(boss.transform, attack->TargetPlace(), seconds, {}).Ease(Ease::OutQuart);
    co_await Seconds(seconds);
    boss.bossEffect->Rush(false);
    for (const Ref<B14Piece>& piece : boss.b14Children)
        piece->GoHome();
    boss.ring->SetEnabled(true);
    Tween::KillAll(boss.transform);
    boss.transform.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.3f}));
    Tween::Position(boss.transform, BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f}), 2);
    co_await Seconds(2);
}

void B14RageAttackComponent::Updating() {
    if (aims_)
        LookAtShip();
}

void B14RageAttackComponent::StopAttack() {
    BossSkill::StopAttack();
    aims_ = false;
    auto& boss = attack->Owner<B14Base>();
    Tween::KillAll(boss.transform);
    boss.bossEffect->Rush(false);
    boss.ring->SetEnabled(true);
    boss.PierceCanHitDamage(true);
    for (const Ref<B14Piece>& piece : boss.b14Children) {
        piece->GoHome();
        piece->TurnShield(false);
    }
}
