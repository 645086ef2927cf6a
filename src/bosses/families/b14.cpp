/*
 * Runs a boss whose core can't be hurt while a petal stands. A hit on a petal goes through
 * B14Piece to B14Base::UpdateHealth, which recounts the total, checks the phase and drops the veil
 * after the last petal. Bullet patterns belong to B14Attack and not to the skill that starts them,
 * so they go on until another pattern or the rage replaces them. A new phase makes the petals
 * immune to damage, and the end of the rage lifts this.
 */
#include "bosses/families/b14.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_states.h"

COMPONENT(B14Piece);
COMPONENT(B14Base);
COMPONENT(B14Health);
COMPONENT(B14HitBox);
COMPONENT(B14ShotController);
COMPONENT(B14Attack);
COMPONENT(B14PatternSkill);
COMPONENT(B14RageAttackComponent);

// When a rage is due after an attack, the boss skips the usual move.
struct B14States : BossStates {
    B14States() {
        In("Attack")
            .Stay()
            .To("PreRage", &BossBase::isInRageStatus)
            .To("Move", Not(&EnemyAttack::isAttacking));
    }
};
const StateGraph& B14Attack::States() const { return StatesOf<B14States>(); }

Tween RushThrough(Transform& mover, Vec2 ahead, Vec2 target, float overshoot, float seconds,
                  Tween::Path path) {
    // The first point lies straight ahead, so the mover leaves in the direction it faces. The last
    // one carries it on up or down: a target of (2, -4) with an overshoot of 15 ends at (2, -19).
    Vec2 points[] = {mover.Position() + ahead * 1.5f, target,
                     target + (target.y > 0 ? kUp : kDown) * overshoot};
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
    hitEffect.ResetState(); // the effect may still show the hit that destroyed the petal
    object.SetActive(true);
    GoHome();
    TurnShield(false);
}

// Shield and collider are opposites: a shielded petal shows its trail and can't be hit through
// myCollider.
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
    // Comes last, because the boss counts the petals' hit points and asks which petals still
    // stand.
    boss_->UpdateHealth();
}

void B14Piece::MoveAttack(Vec2 target, float seconds) {
    RushThrough(transform, transform.Up(), target, 15, seconds, {.orient = true}).By(moveAttackCurve);
}

// Hides the parent and not the petal itself, whose own active flag tells whether it was destroyed.
// So GoHome can show the parent again without reviving a destroyed petal.
void B14Piece::Vanish() { object.Parent()->SetActive(false); }

void B14Piece::GoHome() {
    // Ends a rush that is still running, which would otherwise pull the petal away from its home
    // again.
    Tween::KillAll(transform);
    object.Parent()->SetActive(true);
    transform.SetLocal({}, 0, {1, 1});
    trail->SetEnabled(false);
}

// ---- the boss ---------------------------------------------------------------------------------------------

void B14Base::Check() const {
    BossBase::Check();
    if (b14Children.empty())
        throw BadData("b14Children is empty, so the veil would never disappear");
}

void B14Base::Initialize() {
    BossBase::Initialize();
    // With 6 petals and 8000 hit points, each petal gets 8000 / 8 = 1000. The base class must have
    // been initialized before, since the stats are read here.
    int hp = enemyStat->maxHP.Value() / int(b14Children.size() + 2);
    int damage = int(enemyStat->colliderDamage.Value() * float(enemyStat->atk.Value()));
    for (const Ref<B14Piece>& piece : b14Children)
        piece->Arm(*this, hp, damage);
    ring->transform.SetLocalRotation(0);
    ring->SetEnabled(true);
    wheel->spin = idleSpin;
    flare.ResetState();
    veil->TurnOn();
}

bool B14Base::CanHitDamage() const { return std::ranges::none_of(b14Children, &B14Piece::Stands); }

void B14Base::PierceCanHitDamage(bool status) {
    for (const Ref<B14Piece>& piece : b14Children)
        piece->ChangeCanHitDamage(status);
}

void B14Base::UpdateHealth() {
    // A fifth stands for the core and stays fixed while the petals are shot. With 8000 hit points
    // and 6 petals of 1000 the total is 1600 + 6000 = 7600, so the bar starts full.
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
    // From now on hits on the petals are ignored, until the StopAttack of the rage allows them
    // again.
    PierceCanHitDamage(false);
}

// Both overloads ask the same question, so the core is protected whichever way the damage is
// reported.
void B14HitBox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (Owner<B14Base>().CanHitDamage())
        BossHitbox::TakeHitDamage(hit, position, type);
}
void B14HitBox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    if (Owner<B14Base>().CanHitDamage())
        BossHitbox::TakeHitDamage(damage, position, causer, type);
}

// ---- patterns ---------------------------------------------------------------------------------------------

void B14ShotController::Check() const {
    FixedShotCtrl::Check();
    BossBase::CheckRows(*this, "attackDatas", attackDatas.size(), BossBase::PerPhase);
}

void B14ShotController::Fire(ZarnBaseShot& shot) {
    shot.flight = ad_;
    FixedShotCtrl::Fire(shot);
}

void B14Attack::Initialize() {
    BossAttack::Initialize();
    StopShotAttack(); // a pattern of the boss's previous fight may still run
}

void B14Attack::ChangeShot(const Ref<B14ShotController>& pattern) {
    // Must come before the new pattern is stored, because it empties pattern_. It also stops a
    // StartShot that is still waiting, so the former pattern can't begin late.
    StopShotAttack();
    pattern_ = pattern;
    pattern_->object.SetActive(true);
    StartRoutine(StartShot());
}

Routine B14Attack::StartShot() {
    co_await ZarnTimer::Wait(1);
    pattern_->bossAttack = this;
    pattern_->SetData();
    pattern_->StartShotRoutine(0);
}

void B14Attack::StopShotAttack() {
    StopRoutines();
    // Leaves pattern_ empty, so a second call finds nothing to switch off. The routines are
    // stopped first, as StartShot uses pattern_ after its wait.
    const Ref<B14ShotController> pattern = std::exchange(pattern_, {});
    if (pattern)
        pattern->object.SetActive(false);
}

void B14PatternSkill::Initialize() {
    if (!shotMove)
        return;
    // The move plays at each shot that the pattern fires. Entries without a shot object are
    // skipped.
    for (const ZarnShotCtrl::ShotInfo& entry : b14ShotController->m_shotList)
        if (entry.m_shotObj)
            entry.m_shotObj->m_shotFiredCallbackEvents.Add(this, [this] { shotMove.Play(); });
}

Routine B14PatternSkill::Steps() {
    attack->Get<B14Attack>()->ChangeShot(b14ShotController);
    attack->Owner<B14Base>().wheel->spin = wheelSpin;
    // The charge and strike run beside the wait, so duration counts from the start of the pattern
    // and not from the strike. Steps doesn't switch the pattern off at the end.
    StartRoutine(Tell());
    co_await (ignoreTimeScale ? RealSeconds(duration) : Seconds(duration));
}

Routine B14PatternSkill::Tell() {
    co_await Charge();
    Strike();
}

// ---- rage -------------------------------------------------------------------------------------------------

void B14RageAttackComponent::Check() const {
    BossSkill::Check();
    if (std::ranges::any_of(attackDatas, [](const B14Rush& row) { return row.speed <= 0; }))
        throw BadData("with a speed of 0 the rage would never end");
}

// Clears the field for the rage: the current pattern stops, the ring is hidden, and the petals are
// shielded before the first one flies.
void B14RageAttackComponent::StartAttack() {
    attack->Get<B14Attack>()->StopShotAttack();
    auto& boss = attack->Owner<B14Base>();
    boss.ring->SetEnabled(false);
    for (const Ref<B14Piece>& piece : boss.b14Children)
        piece->TurnShield(true);
}

Routine B14RageAttackComponent::Steps() {
    auto& boss = attack->Owner<B14Base>();
    // Petals and core share this flight time: a speed of 25 gives 2 seconds. The time is fixed, so
    // a longer path is flown faster.
    float seconds = 50 / Row().speed;
    co_await Seconds(delayAttack);
    for (const Ref<B14Piece>& piece : boss.b14Children) {
        // Each petal aims at the ship's place at its own start. Destroyed petals keep their turn,
        // so the rhythm doesn't change: 6 petals with a deltaTime of 0.5 take 3 seconds.
        piece->MoveAttack(attack->TargetPlace(), seconds);
        co_await Seconds(Row().deltaTime);
    }
    // When all petals have started, the core waits this many seconds. It charges during the last
    // `delayAttack` of them.
    constexpr float kCoreWaits = 3;
    co_await Seconds(kCoreWaits - delayAttack);
    co_await Charge();
    Strike();
    for (const Ref<B14Piece>& piece : boss.b14Children)
        piece->Vanish(); // otherwise the core would swing the petals back into view when it turns
    co_await MoveRageAttack(seconds);
    // The petals return to the core before it is moved above the field, so they glide in with it.
    for (const Ref<B14Piece>& piece : boss.b14Children)
        piece->GoHome();
    boss.ring->SetEnabled(true);
    boss.transform.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.3f}));
    boss.bossMove->GlideIn(2);
    co_await Seconds(2);
}

// The core flies with its face in front. The face is on its lower side.
Routine B14RageAttackComponent::MoveRageAttack(float seconds) {
    Transform& core = attack->transform;
    EnemyMove& move = Move();
    // Ends the boss's earlier movement first, or two tweens would move the core at the same time.
    move.curMoveTween.Kill();
    move.curMoveTween =
        RushThrough(core, -core.Up(), attack->TargetPlace(), 10, seconds, {}).Ease(Ease::OutQuart);
    attack->Get<BossEffect>()->Rush(true);
    attack->Get<BossEffect>()->Stretch(false); // otherwise its turning rings become tilted ovals
    while (move.curMoveTween.Active()) {
        Vec2 before = core.Position();
        co_await NextFrame();
        // The core turns by the step it has just made: a step from (0, 0) to (0, -1) points its
        // upper side to (0, 1), so the face leads. A tiny step gives no clear direction, and the
        // core keeps the last one.
        if (Distance(before, core.Position()) > 0.01f)
            core.SetUp(before - core.Position());
    }
    attack->Get<BossEffect>()->Rush(false);
}

// Undoes the changes of StartAttack and Steps from whichever point the rage has reached. GoHome
// ends the rushes and shows hidden parents again, then the shields drop and the petals can be
// hurt.
void B14RageAttackComponent::StopAttack() {
    BossSkill::StopAttack();
    auto& boss = attack->Owner<B14Base>();
    boss.bossEffect->Rush(false);
    boss.ring->SetEnabled(true);
    boss.PierceCanHitDamage(true);
    for (const Ref<B14Piece>& piece : boss.b14Children) {
        piece->GoHome();
        piece->TurnShield(false);
    }
}
