/*
 * Runs a mortar whose shell bursts into a ring, fans of bullets aimed at the ship, a set of
 * lasers, and a rage in which turning lasers follow the ship. The two bullet skills set damage
 * through `LoadB11Bullet`, while the laser skills pass theirs to `Burn`. The mortar shell flies on
 * after its routine has ended, so the skill keeps the data for the burst in fields and gets the
 * landing place through a callback.
 */
#include "bosses/families/b11.h"
#include "bosses/boss_move.h"

COMPONENT(SpreadBullet);
COMPONENT(B11Skill1AttackComponent);
COMPONENT(B11Skill2AttackComponent);
COMPONENT(B11Skill3AttackComponent);
COMPONENT(B11RageAttackComponent);

static void LoadB11Bullet(BulletBase& bullet, EnemyBase& boss, float skillPercent, float bulletPercent) {
    int skillAtk = int(skillPercent * float(boss.enemyStat->atk.Value()));
    bullet.SetHitInfor(int(bulletPercent * float(skillAtk)), nullptr, &boss);
}

// ---- the mortar -------------------------------------------------------------------------------------------

void SpreadBullet::Initalize() {
    BulletBase::Initalize();
    // `Hit` changes the counter and the alpha, so a shell that is used again needs both set back.
    piercingTime_ = 0;
    SetAlpha(1);
}

// The shell is moved by a tween, not by a bullet speed, and arrives after `seconds` however far
// the target is. Then `Spread` reports the place where it stands and destroys it.
void SpreadBullet::Shoot(Vec2 target, float seconds, Action<Vec2> onSpread) {
    onSpread_ = std::move(onSpread);
    transform.SetUp(target - transform.Position());
    Tween::Position(transform, target, seconds).Ease(Ease::Linear).OnComplete(this, &SpreadBullet::Spread);
}

void SpreadBullet::Spread() {
    onSpread_(transform.Position());
    DestroyWithEffect();
}

void SpreadBullet::Hit(Collider& other) {
    if (!canPiercing)
        return BulletBase::Hit(other);
    ++piercingTime_;
    // The first hit does full damage, and each later one adds another reduction before it strikes.
    // With a reduction of 0.2 and `maxPiercing` 3, the second hit has one modifier of -0.2 and the
    // third has two. The alpha drops from the first hit on: 0.8, 0.6, 0.4. The third hit ends the
    // shell.
    if (piercingTime_ > 1 && reducePiercingPercent > 0)
        hitInfor.damage.AddModifier({-reducePiercingPercent, StatModType::PercentAdd});
    SetAlpha(1 - std::abs(reducePiercingPercent) * float(piercingTime_));
    HitOnly(other);
    if (piercingTime_ >= maxPiercing)
        DestroyWithEffect();
}

void B11Skill1AttackComponent::PreloadIngame() {
    bulletParent->PreloadIngame();
    RegisterPool(bulletParent, numberPreloadParent);
    bulletChild->PreloadIngame();
    RegisterPool(bulletChild, numberPreloadChild);
}

Routine B11Skill1AttackComponent::Steps() {
    co_await Charge();
    Strike();
    // `SpawnChild` runs when the shell lands, and by then `Row()` may give other numbers. The copy
    // lets the ring match the shell that was fired.
    attackData_ = Row();
    bossLife_ = object.GetLife();
    if (auto shell = GameLoader::Instance()->SpawnBullet<SpreadBullet>(bulletParent, firePoint->Position())) {
        float percent = attackData_.damagePercentParent;
        LoadB11Bullet(*shell, attack->Owner<EnemyBase>(), percent, percent);
        // The speed divides a fixed time, so doubling it halves the flight, whatever the distance.
        shell->Shoot(attack->TargetPlace(), timeMove / attackData_.speedBulletParent,
                     {this, &B11Skill1AttackComponent::SpawnChild});
    }
}

// Fires a ring of bullets. The gaps are whole degrees: for 7 bullets, six of 51 degrees and one of 54.
void B11Skill1AttackComponent::SpawnChild(Vec2 place) {
    auto& boss = attack->Owner<EnemyBase>();
    // The boss may be gone or dead when the shell lands, and then no ring appears. A `childCount`
    // of 0 must also stop here, because the next line divides by it.
    if (!bossLife_.Going() || boss.IsDie() || attackData_.childCount <= 0)
        return;
    int step = 360 / attackData_.childCount, first = Random::Range(0, step);
    for (int i = 0; i < attackData_.childCount; ++i)
        if (Ref<FrontBullet> shot = GameLoader::Instance()->SpawnBullet<FrontBullet>(bulletChild, place)) {
            // A child's damage is a share of the shell's share: with an attack of 100 and two
            // shares of 0.5, 50 and then 25.
            LoadB11Bullet(*shot, boss, attackData_.damagePercentParent, attackData_.damagePercentChild);
            shot->SetSize(boss.enemyStat->size.Value());
            shot->Shoot(attackData_.speedBulletChild, DirectionOf(float(first + i * step)));
        }
}

// ---- the fans ---------------------------------------------------------------------------------------------

Routine B11Skill2AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(Row().attackCount, Row().deltaShotTime);
}

void B11Skill2AttackComponent::Volley() {
    const B11Fans& row = Row();
    auto& boss = attack->Owner<EnemyBase>();
    // The ship's place is read once for each volley, so one fan has a single centre and the next
    // fan is aimed anew.
    for (Vec2 way :
         Fan(attack->TargetPlace() - firePoint->Position(), row.bulletCount, float(row.spreadAngle)))
        if (Ref<FrontBullet> shot = Fire()) {
            LoadB11Bullet(*shot, boss, row.damagePercent, row.damagePercent);
            shot->SetSize(boss.enemyStat->size.Value());
            shot->Shoot(row.speedBullet, way);
        }
}

// ---- the lens ---------------------------------------------------------------------------------------------

void B11Skill3AttackComponent::Check() const {
    BossSkill::Check();
    // `Steps` and `PlayEffectBullet` index both lists by phase without a test of their own, so
    // they need an entry for each phase.
    BossBase::CheckRows(*this, "bulletLength", bulletLength.size(), BossBase::PerPhase);
    BossBase::CheckRows(*this, "bulletEffect", bulletEffect.size(), BossBase::PerPhase);
}

Routine B11Skill3AttackComponent::Steps() {
    const B11Lens& row = Row();
    // Read once and handed on, so the beams' length and the effect belong to the same phase even
    // if the boss changes phase meanwhile.
    size_t phase = attack->Owner<BossBase>().CurrentPhaseIndex();
    Move().EndMoveIdle();
    // The warning lines get the same length as the lasers, so they show the real reach.
    for (const std::vector<Ref<Laser>>* all : {&warningLines, &lasers})
        for (const Ref<Laser>& laser : *all)
            laser->maxLength = float(bulletLength[phase]);
    RestartBlinking();
    co_await Warn(delayAttack);
    // Started without waiting for it, so the effect comes a moment after the beams begin to burn.
    StartRoutine(PlayEffectBullet(phase));
    co_await Burn(row.duration, row.deltaShot, Truncated(row.damagePercent), FirstHit::AtOnce);
    co_await Seconds(0.1f);
}

Routine B11Skill3AttackComponent::PlayEffectBullet(size_t phase) {
    co_await RealSeconds(0.1f);
    bulletEffect[phase]->Play();
}

void B11Skill3AttackComponent::Updating() {
    // The boss stops turning when the warning is over, so the ship can move out of the beams' way.
    if (Warns())
        LookAtShip();
}

void B11Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    // The phase of the running effect isn't stored, so the effects of all phases are stopped.
    for (const Ref<Particles>& effect : bulletEffect)
        effect->Stop();
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B11RageAttackComponent::Steps() {
    // `Rotation` leaves the wings at whatever angle they had reached, so they are set back before
    // the warning.
    wings->SetLocalRotation(0);
    co_await Warn(delayAttack);
    // Both routines loop without an end of their own. They run beside `Burn`, whose duration
    // decides when `Steps` is finished.
    StartRoutine(FollowShip());
    StartRoutine(Rotation());
    co_await Burn(duration, deltaShot, Truncated(damagePercent), FirstHit::AfterInterval);
}

Routine B11RageAttackComponent::FollowShip() {
    Transform& body = attack->transform;
    for (;;) {
        Move().LookDown();
        // Covers a share of the remaining way in each frame, so the boss slows down as it comes
        // near. With a share of 0.1, a distance of 10 becomes 9 and then 8.1.
        body.SetPosition(Lerp(body.Position(), attack->TargetPlace(), smoothSpeed * Clock::scale));
        co_await NextFrame();
    }
}

Routine B11RageAttackComponent::Rotation() {
    // The beams burn for half a second before the wings begin to turn.
    co_await Seconds(0.5f);
    for (;;) {
        wings->SetLocalRotation(wings->LocalRotation() + rotateSpeed * Clock::delta);
        co_await NextFrame();
    }
}
