/*
 * Runs the last boss's fight: a state graph picks the attacks, and each attack is a routine that
 * charges or warns and then strikes. Rage is entered only from the Attack state, and its attack
 * spawns a wall from a pool. The boss keeps a list of its walls. A wall leaves the list through
 * onGone some time after it is broken, or through RemoveWalls when the boss dies or is destroyed.
 */
#include "bosses/families/b15.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_states.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"
#include "foundation/event_dispatcher.h"

COMPONENT(B15Base);
COMPONENT(B15Move);
COMPONENT(B15Skill1AttackComponent);
COMPONENT(B15Skill2AttackComponent);
COMPONENT(B15UltraSound);
COMPONENT(B15Skill3AttackComponent);
COMPONENT(EnemyShieldExplosionBullet);
COMPONENT(B15WallShield);
COMPONENT(B15WallFeeler);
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
        // A rage status that is set during Idle has no effect on the graph until the next Attack
        // state. PreRage then lasts as long as the rage effect, and Rage runs one attack before
        // the boss goes back to Idle.
        In("Attack")
            .Start(&SkillAttack::ChooseAttack, &EnemyAttack::Attack)
            .To("Idle", Not(&EnemyAttack::isAttacking))
            .To("PreRage", &BossBase::isInRageStatus);
        In("PreRage")
            .Start(&BossBase::StartRage)
            .End(&BossBase::EndRage)
            .To("Rage", Not(&BossBase::isInEffectRage));
        In("Rage")
            .Start(&BossAttack::StartRage, &EnemyAttack::Attack)
            .End(&BossBase::EndRage, &BossAttack::EndRage)
            .To("Idle", Not(&EnemyAttack::isAttacking));
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& B15Attack::States() const { return StatesOf<B15States>(); }

void B15Move::EndMoveAppear() {
    BossMove::EndMoveAppear();
    Tween::X(transform, 0, 0.5f);
}

// The graph calls this at the end of PreRage and again at the end of Rage, so listeners can get
// the event twice for one rage.
void B15Base::EndRage() { EventDispatcher::Dispatch(EventKey::OnBossRage{this, false}); }

void B15Base::AddWallShield(B15WallShield& wall) {
    b15WallShields_.push_back(&wall);
    wall.onGone = {this, [this](B15WallShield& gone) {
                       // The wall leaves the list before it goes back to the pool, so RemoveWalls
                       // can't recycle it a second time.
                       std::erase(b15WallShields_, Ref<B15WallShield>(&gone));
                       Recycle(gone.object);
                   }};
}

void B15Base::RemoveWalls() {
    // The list is emptied before the loop, so a change to it during Recycle can't disturb the
    // iteration, and a call from Destroy after Die finds nothing left to do.
    for (const Ref<B15WallShield>& wall : std::exchange(b15WallShields_, {}))
        Recycle(wall);
}

void B15Base::Die() {
    for (const Ref<B15WallShield>& wall : b15WallShields_)
        if (wall->Stands())
            wall->ShowExplosion();
    RemoveWalls();
    bossHitbox->TurnOffShield();
    BossBase::Die();
}

void B15Base::Destroy() {
    // The walls hang under the level's content and not under the boss, so they have to be recycled
    // separately.
    RemoveWalls();
    BossBase::Destroy();
}

// ---- skills -----------------------------------------------------------------------------------------------

void B15Skill1AttackComponent::Check() const {
    BossVolleySkill::Check();
    // Steps takes the shot's number modulo guns.size(), which would divide by zero with an empty
    // list.
    if (guns.empty())
        throw BadData("needs at least one gun");
}

Routine B15Skill1AttackComponent::Steps() {
    const B15Stream& row = Row();
    co_await Charge(row.delayAttack);
    for (int i = 0; i < row.numberShot; ++i) {
        B15Gun& gun = guns[size_t(i) % guns.size()];
        // The place is read before the hand starts to move, and serves both as the bullet's start
        // and as the origin of its aim. The target is read anew for each shot. With two guns and 8
        // shots, each gun fires 4 times.
        Vec2 place = gun.firePoint->Position();
        Strike({gun.firePoint});
        gun.shotMove.Play();
        if (Ref<FrontBullet> shot = FireFrom(place, RoundedUp(row.damagePercent)))
            shot->Shoot(row.bulletSpeed, attack->TargetPlace() - place);
        co_await Seconds(row.deltaShot);
    }
}

void B15Skill1AttackComponent::StopAttack() {
    BossVolleySkill::StopAttack();
    // An attack that is cut short would otherwise leave a hand in the middle of its movement.
    for (B15Gun& gun : guns)
        gun.shotMove.Finish();
}

Routine B15Skill2AttackComponent::Steps() {
    const BossBeam& row = Row();
    // Aims at once, because Updating turns the lines only during a warning and only when the
    // countdown has run out.
    GetDirection();
    for (int shot = 0; shot < row.numberShot; ++shot) {
        co_await Warn(warningTime);
        co_await Burn(row.durantionShot, row.deltaDamage, Truncated(row.damagePercent),
                      shot == 0 ? FirstHit::AfterInterval : FirstHit::CarriedOver);
    }
}

void B15Skill2AttackComponent::Updating() {
    // Nothing turns while the beams burn, so they keep the last aim of the warning. That aim can
    // be up to delayFocusValue seconds old, which gives the ship a moment to get away.
    if (!Warns())
        return;
    delayFocus_.Countdowning();
    if (delayFocus_.IsTimeOut())
        GetDirection();
}

void B15Skill2AttackComponent::GetDirection() {
    delayFocus_.StartCountdown(delayFocusValue);
    // The beams are turned together with the warning lines, so they are already in place when they
    // start to burn. Each one aims from its own position, so they meet at the target.
    for (const std::vector<Ref<Laser>>* all : {&warningLines, &lasers})
        for (const Ref<Laser>& laser : *all)
            laser->transform.SetUp(attack->TargetPlace() - laser->transform.Position());
}

Routine B15Skill3AttackComponent::Steps() {
    const B15Roar& row = Row();
    for (const Ref<B15UltraSound>& voice : row.bullets)
        voice->TurnEffect(true);
    co_await Charge(row.delayAttack);
    const EnemyStat& stat = *attack->Owner<EnemyBase>().enemyStat;
    int damage = int(stat.colliderDamage.Value() * float(stat.atk.Value()) * row.damagePercent);
    // The quotient is cut to a whole number, but at least one wave is sent: 2 s at 0.6 s gives 3
    // waves, and 0.5 s at 0.6 s gives 0, raised to 1.
    for (int bursts = std::max(int(row.durantion / row.deltaShot), 1); bursts > 0; --bursts) {
        Strike();
        for (const Ref<B15UltraSound>& voice : row.bullets)
            voice->Burst(damage, attack->objectBase);
        co_await Seconds(row.deltaShot);
    }
}

void B15Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    // Goes through the rows of all phases, so it doesn't matter which row was in use when the
    // cones were turned on.
    for (const B15Roar& row : attackDatas)
        for (const Ref<B15UltraSound>& voice : row.bullets)
            voice->TurnEffect(false);
}

void B15UltraSound::TurnEffect(bool turnOn) {
    cone->SetActive(turnOn);
    // The wave itself is off in both cases; only Burst turns it on.
    object.SetActive(false);
}

void B15UltraSound::Burst(int damage, const Ref<ObjectBase>& causer) {
    hitInfor_.SetInfor(damage, nullptr, causer);
    // Switching the object off first restarts a wave that is still active from the burst before.
    // The damage is set earlier, so it is ready at the first contact.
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
    // A call left over from an earlier rage would end the new shield too early. The call outlives
    // this routine: the attack ends after 2 seconds, and the shield stays for about 3 more.
    shieldEnd_.Cancel();
    shieldEnd_ = AfterReal(5, [hitbox = boss.bossHitbox] { hitbox->TurnOffShield(); });
    Ref<B15WallShield> wall = Spawn(wallShield, &GameLoader::Instance()->content->object);
    // With a share of 0.05, a boss with 10000 hit points gets a wall with 500.
    wall->EnableWallShield(int(shieldHpPercent * float(boss.enemyStat->maxHP.Value())),
                           int(shieldAttackPercent * float(boss.enemyStat->atk.Value())));
    boss.AddWallShield(*wall);
    co_await RealSeconds(2);
}

void B15RageAttackComponent::StopAttack() {
    Skill::StopAttack();
    attack->Get<BossEffect>()->EndBreakEffect();
}

void B15WallShield::EnableWallShield(int maxHP, int damage) {
    constexpr float kSweep = 15, kSweepSeconds = 5; // the wall flies from x = 15 to x = -15 in 5 seconds
    // The wall comes from a pool, so whatever an earlier use may have changed is set again here.
    currentHP_ = maxHP;
    hitboxInfor_.SetInfor(damage);
    explosionBullet->object.SetActive(false);
    float scale = originScale.GetRandomValue();
    transform.Put({kSweep, spawnPosY.GetRandomValue()}, 0, {scale, scale});
    TurnOn();
    // The wall covers 30 units in 5 seconds, so it is back at its start after 10, and repeats this
    // without end.
    Tween::X(transform, -kSweep, kSweepSeconds).Ease(Ease::Linear).Loops(-1, Tween::BackAndForth);
}

void B15WallShield::Touch(Collider& other) {
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    if (!Stands() || other.object.tag != GameTag::Enemy || !victim)
        return;
    victim->TakeHit(hitboxInfor_, transform.Position());
    // Something tagged Enemy that has no EnemyHitbox is hurt but not pushed. An object with an
    // EnemyHitbox must also have an EnemyMove, because the result is used unchecked.
    if (other.object.Get<EnemyHitbox>())
        other.object.Get<EnemyMove>()->Knockback(transform.Position());
}

void B15WallShield::TakeHit(const HitInfor& hit, Vec2, HitType) {
    // Ignores hits on a wall that is already broken, so the explosion and onGone aren't started
    // twice.
    if (!Stands())
        return;
    currentHP_ -= hit.damage.Value();
    hitEffect.Play();
    if (Stands())
        return;
    ExplosionOnDie();
    TurnOff();
}

void B15WallShield::ShowExplosion() {
    GameLoader::Instance()->SpawnEffectExplosion(explosion, transform.Position());
}

void B15WallShield::ExplosionOnDie() {
    ShowExplosion();
    // The blast deals the wall's touch damage, so it has to be copied before the blast becomes
    // active.
    explosionBullet->damage = hitboxInfor_.damage.Value();
    explosionBullet->object.SetActive(true);
    After(1, [blast = explosionBullet] { blast->object.SetActive(false); });
}

// Hides the wall, but keeps its object active for 2 seconds: the explosion is a child of this object.
void B15WallShield::TurnOff() {
    // Contact ends at once, but the wall stays in the boss's list until onGone runs.
    shieldCollider->SetEnabled(false);
    showAnimation.Stop();
    hideAnimation.Play();
    AfterReal(2, [this] { onGone(*this); });
}

void EnemyShieldExplosionBullet::TakeHit(const HitInfor& hit, Vec2, HitType) {
    // A hit without a causer, or from something other than the ship, does nothing. The ship loses
    // the blast's own damage, however strong its shot was.
    if (Ref<ShipBase> ship = hit.Causer() ? hit.Causer()->Get<ShipBase>() : nullptr)
        ship->shipHitbox->TakeDirectDamage(damage);
}
