/*
 * Runs the dark moon's fight: B12Attack forwards its life cycle to the swarm, and the skills are
 * coroutines that charge, strike and then send out their objects. Traps are handed over with
 * CallTrap and the skill doesn't track them further. Darts, meteors, marks and warning signs are
 * borrowed through B12ThrowSkill, whose StopAttack takes back those still in use. The rage shares
 * canSpecialAttack with the swarm: Steps clears it, and a timer started in StopAttack sets it
 * again.
 */
#include "bosses/families/b12.h"
#include "bosses/boss_states.h"
#include "combat/ship/ship_base.h"
#include "enemies/skills/trap_call.h"

COMPONENT(B12Swarm);
COMPONENT(B12Attack);
COMPONENT(B12HPBulletBase);
COMPONENT(B12Skill1AttackComponent);
COMPONENT(B12Asteroids);
COMPONENT(B12Skill2AttackComponent);
COMPONENT(B12Skill3AttackComponent);
COMPONENT(B12RageAttackComponent);

// After the rage attack the boss is outside the field, so it flies in again.
struct B12States : BossStates {
    B12States() { In("Rage").Stay().To("Appear", Not(&EnemyAttack::isAttacking)); }
};
const StateGraph& B12Attack::States() const { return StatesOf<B12States>(); }

// ---- the swarm --------------------------------------------------------------------------------------------

void B12Swarm::Initialize() {
    MinionEscort::Initialize();
    countdownSpawn.StartCountdown(delaySpawn);
    // The rage clears this flag and sets it again with a delay, so a new fight must not start with
    // the old value.
    canSpecialAttack = true;
}

void B12Swarm::Updating() {
    // Skips the whole inherited update, so the swarm rests from the start of the rage until two
    // seconds after its end.
    if (canSpecialAttack)
        MinionEscort::Updating();
}

Ref<EnemyBase> B12Swarm::SpawnEnemy() {
    return Spawn(Ref<EnemyBase>(enemyTemplate), &GameLoader::Instance()->content->object, spawnPosition);
}

// The list is emptied before the loop, which runs over the moons taken out of it. Each moon is
// unsubscribed before it is despawned, so that its removal can't call back into OnEnemyRemove
// while the swarm is being cleared.
void B12Swarm::Destroy() {
    for (const Ref<EnemyBase>& moon : std::exchange(enemies, {})) {
        moon->onRemove.Remove(this, &B12Swarm::OnEnemyRemove);
        if (Owner<BossBase>().IsDie()) // not at the end of a lost run
            GameLoader::Instance()->SpawnEffectExplosion(moon->explosion, moon->transform.Position());
        GameLoader::Instance()->DespawnEnemy(*moon, true);
    }
}

// This method and the next three call the base class first and then pass the same step on to the
// swarm. The order of the steps matters too: Initialize sets the countdown and the flag that
// Updating relies on.
void B12Attack::PreloadIngame() {
    BossAttack::PreloadIngame();
    Get<B12Swarm>()->PreloadIngame();
}
void B12Attack::Initialize() {
    BossAttack::Initialize();
    Get<B12Swarm>()->Initialize();
}
void B12Attack::Updating() {
    BossAttack::Updating();
    Get<B12Swarm>()->Updating();
}
void B12Attack::Destroy() {
    BossAttack::Destroy();
    Get<B12Swarm>()->Destroy();
}

// ---- the bullet with hit points ---------------------------------------------------------------------------

void B12HPBulletBase::Initalize() {
    FrontBullet::Initalize();
    // hp keeps the configured value and currentHP_ counts down from it, so a bullet that is used
    // again starts with full hit points.
    currentHP_ = hp;
}

// Leaves the collider on, because the bullet must end at the field's border.
void B12HPBulletBase::Hit(Collider& other) {
    isHitted = true;
    // The loss is the ship's attack, whatever the bullet has hit; without a ship nothing is
    // subtracted. With 20 hit points, an attack of 20 leaves 0 and the bullet flies on, while 21
    // destroys it.
    if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
        currentHP_ -= ship->characterStat->atk.Value();
    HitOnly(other);
    if (currentHP_ < 0)
        DestroyWithEffect();
}

// ---- traps ------------------------------------------------------------------------------------------------

void B12Skill1AttackComponent::PreloadIngame() {
    // Each phase can have its own trap. One copy of each is prepared, because Steps calls one trap
    // in an attack.
    for (const B12Walls& row : attackDatas)
        PreloadTrap(row.bullet, 1);
}

Routine B12Skill1AttackComponent::Steps() {
    co_await Charge();
    Strike();
    CallTrap(Row().bullet, Damage());
    // Doesn't wait for the trap to end, which goes on by itself; the half second is just a short
    // rest after the strike.
    co_await Seconds(0.5f);
}

void B12Asteroids::Spawn() {
    // The upper bound is exclusive, so the draw gives 0 or 1, and both sides are equally likely.
    float side = Random::Range(0, 2) ? 1 : -1;
    // Only the height of this point is used; the 0.5 for x is a filler. With a field 10 wide and
    // an offset of 2, the asteroids start at x = 7 or -7.
    float y = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, spawnHeight.GetRandomValue()}).y;
    transform.SetPosition({side * (ConfigIngameData::borderW / 2 + spawnBorderOffset), y});
}

void B12Skill2AttackComponent::PreloadIngame() { PreloadTrap(bullet, numberPreload); }

Routine B12Skill2AttackComponent::Steps() {
    co_await Charge();
    co_await Rain();
}

// Row() is read at each shot, so if the next phase begins during the rain, the later asteroids use
// its share.
void B12Skill2AttackComponent::Shot() { CallTrap(bullet, Damage(Truncated(Row().damagePercent))); }

// ---- throwing ---------------------------------------------------------------------------------------------

Ref<B12ChildMove> B12ThrowSkill::Throw(const Ref<B12ChildMove>& original, Vec2 place) {
    Ref<B12ChildMove> child = Borrow(original, place);
    Ref<B12ChildHitbox> hitbox = child->Get<B12ChildHitbox>();
    hitbox->damage = Damage(Truncated(damagePercent));
    hitbox->objectBase = attack->objectBase;
    return child;
}

void B12ThrowSkill::StopAttack() {
    ChargedSkill::StopAttack();
    // The list holds plain objects, so that darts, marks, meteors and signs can share it.
    borrowed_.TakeBack([](const Ref<Object>& copy) { Recycle(copy); });
}

// ---- darts ------------------------------------------------------------------------------------------------

// Radius of the ring, and seconds of the flight to it.
static constexpr float kDartsOut = 5, kDartsOutSeconds = 0.5f;
// How far the darts rush past the ship, and the seconds of this rush.
static constexpr float kDartsBeyond = 20, kDartsRushSeconds = 2;

void B12Skill3AttackComponent::PreloadIngame() {
    // Takes the size of both pools from the last phase's row, so it counts on no earlier phase
    // throwing more. Each dart needs one mark.
    RegisterPool(bulletPrefab, attackDatas.back().bulletCount);
    RegisterPool(effectPrefab, attackDatas.back().bulletCount);
}

void B12Skill3AttackComponent::Check() const {
    BossSkill::Check();
    // SpawnBullet divides 360 by this count, so zero must be refused here.
    if (std::ranges::any_of(attackDatas, [](const B12Ring& row) { return row.bulletCount < 1; }))
        throw BadData("bulletCount must be at least 1");
}

Routine B12Skill3AttackComponent::Steps() {
    Move().EndMoveIdle();
    // While this is set, Updating turns the boss to the ship. It is cleared before the strike, so
    // the boss keeps its direction while the darts wait and rush.
    aims_ = true;
    co_await Charge();
    aims_ = false;
    Strike();
    std::vector<Ref<B12ChildMove>> darts = SpawnBullet();
    // With a startAttackTime of 1.5, the darts turn from 0.75 to 1.25 seconds after the throw and
    // rush at 1.5. The marks take 0.5 seconds, so the darts are visible before they turn.
    co_await Seconds(startAttackTime / 2);
    for (const Ref<B12ChildMove>& dart : darts) // turns the dart's lower side to the ship
        Tween::Rotation(dart->transform, AngleOf(dart->transform.Position() - attack->TargetPlace()),
                        startAttackTime / 3);
    co_await Seconds(startAttackTime / 2);
    for (const Ref<B12ChildMove>& dart : darts)
        Rush(*dart);
    // Lasts as long as the rush. If the skill stopped earlier, StopAttack would recycle the darts
    // in mid-flight.
    co_await Seconds(kDartsRushSeconds);
}

// Throws the darts into a ring. The gaps are whole degrees: for 7 darts, six of 51 degrees and one of 54.
std::vector<Ref<B12ChildMove>> B12Skill3AttackComponent::SpawnBullet() {
    std::vector<Ref<B12ChildMove>> darts;
    // The random start is smaller than one step and turns the ring as a whole: 6 darts have a step
    // of 60, and a start of 25 puts them at 25, 85 and so on up to 325 degrees.
    int step = 360 / Row().bulletCount, first = Random::Range(0, step);
    for (int i = 0; i < Row().bulletCount; ++i) {
        Vec2 place = transform.Position() + DirectionOf(float(first + i * step)) * kDartsOut;
        Ref<B12ChildMove> dart = darts.emplace_back(Throw(bulletPrefab, place));
        // The dart already waits at its place, hidden until its mark arrives. So the returned list
        // is complete at once, although nothing is to be seen in the ring yet.
        dart->object.SetActive(false);
        Ref<Particles> mark = Borrow<Particles>(effectPrefab, firePoint->Position());
        Tween::Position(mark->transform, place, kDartsOutSeconds).OnComplete([mark, dart] {
            mark->Play();
            dart->object.SetActive(true);
        });
    }
    return darts;
}

void B12Skill3AttackComponent::Rush(B12ChildMove& dart) {
    // Each dart aims from its own place. One at (0, 5) with the ship at (0, -5) flies to (0, -25),
    // which is 30 units in two seconds; a dart that starts farther away flies faster.
    Vec2 target = attack->TargetPlace(), way = (target - dart.transform.Position()).Normalized();
    dart.transform.SetUp(-way);
    dart.StartMove(target + way * kDartsBeyond, kDartsRushSeconds, {this, [&dart] { Recycle(dart.object); }});
}

void B12Skill3AttackComponent::Updating() {
    if (aims_)
        LookAtShip();
}

// ---- rage -------------------------------------------------------------------------------------------------

void B12RageAttackComponent::PreloadIngame() {
    RegisterPool(meteoritePrefab, numberMeteorite);
    RegisterPool(warningPrefab, numberMeteorite);
}

Routine B12RageAttackComponent::Steps() {
    attack->Get<B12Swarm>()->canSpecialAttack = false;
    // Charges during the flight. The loop below waits for the rest of the charge, so the hole
    // opens only when both have ended.
    RoutineRef charging = StartRoutine(Charge());
    co_await FlyTo(originPos);
    while (charging.Running())
        co_await NextFrame();
    co_await FallIntoTheHole();
    for (int i = 0; i < numberMeteorite; ++i) {
        StartRoutine(Meteorite());
        co_await Seconds(timePerShot);
    }
    // With the default values the last meteor starts 2.7 seconds after the first, the hole begins
    // to close at 5 and is gone at 6. A meteor that started at 1.8 would arrive at 5.8, so it is
    // shrunk from 5.5 on.
    co_await Seconds(2);
    Tween::Scale(*blackHoleEffect, {}, 1).Ease(Ease::Linear);
    co_await Seconds(0.5f);
    for (const Ref<B12ChildMove>& meteor : meteors_.Left()) // they would arrive after the hole has closed
        meteor->Shrink(0.5f);
    co_await Seconds(0.5f);
}

// Lets the boss shrink and disappear in the black hole, which opens over the boss's mouth and covers it. This
// takes one second.
Routine B12RageAttackComponent::FallIntoTheHole() {
    Strike();
    attack->Get<BossHitbox>()->ActiveCollider(false);
    blackHoleEffect->object.SetActive(true);
    blackHoleEffect->SetLocalScale(0);
    blackHoleEffect->SetPosition(firePoint->Position());
    Tween::Scale(*blackHoleEffect, {1, 1}, 0.4f).Ease(Ease::OutBack);
    Tween::LocalPosition(*blackHoleEffect, {}, 0.4f).Ease(Ease::InQuad);
    swallowMove.Play();
    co_await Seconds(0.5f);
    attack->transform.SetPosition(spawnPosition);
    // Placed after the boss has been moved away, so that the hole ends up at originPos even if it
    // hangs under the boss.
    blackHoleEffect->SetPosition(BorderHelper::GetWorldPointInsideArea(originPos));
    co_await Seconds(0.5f);
}

Routine B12RageAttackComponent::Meteorite() {
    Vec2 start = StartOfMeteorite(), hole = blackHoleEffect->Position();
    Ref<B12ChildMove> meteor = Throw(meteoritePrefab, start);
    meteor->SetSizeTrail(1);
    // A second list beside the borrowed objects: Steps needs the meteors with their own type to
    // shrink those still flying.
    meteors_.Add(meteor);
    meteor->StartMove(hole, timeMove, {this, [this, meteor] {
                                           meteor->Shrink(0.3f, {this, [meteor] { Recycle(meteor); }});
                                       }});
    Ref<TrapWarning> sign = Borrow<TrapWarning>(warningPrefab, start);
    // The sign gets the meteor's new place in each frame, but the direction stays that of the
    // whole flight. The loop ends when the sign's object has become inactive.
    do {
        sign->Follow(meteor->transform.Position(), (hole - start).Normalized());
        co_await NextFrame();
    } while (sign->object.Active());
    Recycle(sign);
}

// Half of the meteors start under the lower edge, where the ship is. All start far outside the field, so that
// the player sees the warning sign in time.
Vec2 B12RageAttackComponent::StartOfMeteorite() const {
    float outside = ConfigIngameData::borderH / 2 + ConfigIngameData::offsetBorder;
    // The distance is at least the field's half height plus the offset: a draw of 15 becomes 20 if
    // that sum is 20, and stays 15 if it is 12.
    float aside = float(Random::Range(0, 10)), far = std::max(float(Random::Range(15, 25)), outside);
    Vec2 starts[] = {spawnPosition, {-2, -far}, {aside, -far}, {-aside, far}};
    return starts[Random::Range(0, 4)];
}

void B12RageAttackComponent::StopAttack() {
    B12ThrowSkill::StopAttack();
    // Runs also when the rage is cut off, so it restores the collider, the body and the hole from
    // whatever step Steps had reached.
    attack->Get<BossHitbox>()->ActiveCollider(true);
    swallowMove.ResetState();
    // Must come before the reset, or a tween still running would overwrite the scale and position
    // set below.
    Tween::KillAll(*blackHoleEffect);
    blackHoleEffect->SetLocal({}, 0, {1, 1});
    blackHoleEffect->object.SetActive(false);
    // Counts real time, so a slowed game doesn't lengthen the pause. The callback holds the swarm
    // itself and doesn't need this skill.
    AfterReal(2, [swarm = attack->Get<B12Swarm>()] { swarm->canSpecialAttack = true; });
}
