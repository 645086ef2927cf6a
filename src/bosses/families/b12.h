#pragma once
// B12, the dark moon. Small moons drift round it. It closes the lower half of the field with laser walls,
// sends asteroids across the field, or throws darts that wait before they rush at the ship. In its rage it
// disappears in a black hole, which then pulls in meteors from above and below.
//
// Its traps, darts and meteors deal a share of the boss's attack, so that their damage grows with the
// difficulty.
#include "bosses/minions/b12child.h"
#include "bosses/trap_rain.h"
#include "enemies/skills/sent_out.h"
#include "enemies/traps/t01.h"
#include "enemies/traps/trap_warning.h"
#include "minibosses/minion_escort.h"

// The small moons that fly round the boss. They disappear with the boss, and aren't in the run's list of
// enemies.
class B12Swarm : public MinionEscort {
public:
    FIELDS(MinionEscort)
    bool canSpecialAttack = true; // dead moons are replaced only while this is set

    void Initialize() override;
    void Updating() override;
    void Destroy() override;

private:
    Ref<EnemyBase> SpawnEnemy() override;
};

class B12Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override;
    const StateGraph& States() const override;
};

// A bullet with hit points, which no skill fires yet. When it hits something, it loses as many hit points as
// the ship's attack. If it survives, it flies on, but can't hit anything more.
class B12HPBulletBase : public FrontBullet {
public:
    int hp = 0;
    FIELDS(FrontBullet, hp)

    void Initalize() override;
    void Hit(Collider& other) override;

private:
    int currentHP_ = 0;
};

// ---- traps, which go on after the skill has ended ---------------------------------------------------------

struct B12Walls {
    Need<TrapBase> bullet;
    RECORD(bullet)
};
class B12Skill1AttackComponent : public BossSkill<ChargedSkill, B12Walls> {
public:
    FIELDS(BossSkill)
    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
};

// Asteroids that cross the field from the left or right. They fly lower than the boss, to miss it.
class B12Asteroids : public T01Base {
public:
    RangeFloatValue spawnHeight{0.5f, 0.6f}; // height on the screen, from 0 to 1
    FIELDS(T01Base, spawnHeight)
    void Spawn() override;
};

struct B12Rain {
    float totalTimeAttack = 4, timePerShot = 1, damagePercent = 0.9f;
    RECORD(totalTimeAttack, timePerShot, damagePercent)
};
class B12Skill2AttackComponent : public TrapRainSkill<B12Rain> {
public:
    Need<TrapBase> bullet;
    FIELDS(TrapRainSkill, bullet)
    void PreloadIngame() override;

private:
    Routine Steps() override;
    void Shot() override;
};

// ---- darts and meteors ------------------------------------------------------------------------------------

// Throws objects that come from a pool. When the skill stops, it recycles those that are still in use.
class B12ThrowSkill : public ChargedSkill {
public:
    float damagePercent = 1;
    FIELDS(ChargedSkill, damagePercent)

    void StopAttack() override;

protected:
    template <class T> Ref<T> Borrow(const Ref<T>& original, Vec2 place) {
        Ref<T> copy = Spawn(original, &GameLoader::Instance()->content->object, place);
        borrowed_.Add(&ObjectOf(*copy));
        return copy;
    }
    Ref<B12ChildMove> Throw(const Ref<B12ChildMove>& original, Vec2 place);

private:
    SentOut<Object> borrowed_;
};

struct B12Ring {
    int bulletCount = 6;
    RECORD(bulletCount)
};
// Marks fly out to a ring, and a dart appears at each. Then all darts rush through the ship's place at once.
class B12Skill3AttackComponent : public BossSkill<B12ThrowSkill, B12Ring> {
public:
    Need<B12ChildMove> bulletPrefab;
    Need<Particles> effectPrefab; // flies to a dart's place in the ring and plays there
    float startAttackTime = 1.5f; // seconds from the throw to the rush
    FIELDS(BossSkill, bulletPrefab, effectPrefab, startAttackTime)

    void PreloadIngame() override;
    void Check() const override;
    void Updating() override;

private:
    Routine Steps() override;
    std::vector<Ref<B12ChildMove>> SpawnBullet();
    void Rush(B12ChildMove& dart);
    bool aims_ = false;
};

class B12RageAttackComponent : public B12ThrowSkill {
public:
    Need<B12ChildMove> meteoritePrefab;
    Need<TrapWarning> warningPrefab; // at the edge where a meteor will come in
    Need<Transform> blackHoleEffect;
    TweenAnimation swallowMove; // moves the body's parts
    Vec2 originPos{0.5f, 0.5f}; // where the black hole appears, in view coordinates
    Vec2 spawnPosition{30, 30}; // where the boss waits, outside the field, while the meteors fall
    int numberMeteorite = 10;
    float timePerShot = 0.3f, timeMove = 4; // seconds between two meteors, and of a meteor's flight
    FIELDS(B12ThrowSkill, meteoritePrefab, warningPrefab, blackHoleEffect, swallowMove, originPos,
           spawnPosition, numberMeteorite, timePerShot, timeMove)

    void PreloadIngame() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine FallIntoTheHole();
    Routine Meteorite();
    Vec2 StartOfMeteorite() const;
    SentOut<B12ChildMove> meteors_;
};
