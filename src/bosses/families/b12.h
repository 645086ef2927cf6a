#pragma once
// B12, the dark moon, never fights alone: small moons drift round it. It closes the lower field with walls of light, lets asteroids
// rain, and throws darts that wait before they rush. In its rage it falls into a black hole, which swallows what is around the field.
#include "bosses/boss_attack.h"
#include "enemies/traps/trap_base.h"
#include "minibosses/minion_escort.h"
#include "minibosses/minions/b12child.h"

// Comes after it, goes with it, and isn't filled up while it rages.
class B12Swarm : public MinionEscort {
public:
    float delayAfterRage = 2;
    FIELDS(MinionEscort, delayAfterRage)

    void Initialize() override;
    void Updating() override;
    void Destroy() override;

private:
    Countdowner rest_;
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

struct B12Traps {
    Template<TrapBase> bullet;
    int numberShot = 1;
    float deltaShot = 0.5f, damagePercent = 1;
    RECORD(bullet, numberShot, deltaShot, damagePercent)
};
// Calls traps into the field. They go on by themselves.
class B12TrapSkill : public BossSkill<ChargedSkill, B12Traps> {
public:
    FIELDS(BossSkill)
    void PreloadIngame() override;

private:
    Routine Steps() override;
};

// Throws splinters. Those that are still out when it ends go with it.
class B12ThrowSkill : public ChargedSkill {
public:
    Template<B12ChildMove> bulletPrefab;
    int numberPreload = 10;
    FIELDS(ChargedSkill, bulletPrefab, numberPreload)

    void PreloadIngame() override { RegisterPool(bulletPrefab, numberPreload); }
    void StopAttack() override;

protected:
    std::vector<Ref<B12ChildMove>> thrown;
    B12ChildMove& Throw(Vec2 place, float damagePercent);
};

struct B12Ring {
    int bulletCount = 6;
    float deltaShot = 0.2f, damagePercent = 1;
    RECORD(bulletCount, deltaShot, damagePercent)
};
class B12Skill3AttackComponent : public BossSkill<B12ThrowSkill, B12Ring> {
public:
    float startAttackTime = 1.5f; // that they hover; in its second half they take aim
    float radius = 5, beyond = 20;
    float timeOut = 0.5f, timeRush = 2;
    FIELDS(BossSkill, startAttackTime, radius, beyond, timeOut, timeRush)

private:
    Routine Steps() override;
};

class B12RageAttackComponent : public B12ThrowSkill {
public:
    Ref<Transform> blackHoleEffect;
    TweenAnimation swallowMove; // of its own parts
    Vec2 originPos{0.5f, 0.5f}; // of the hole, on the screen
    Vec2 spawnPosition{30, 30}; // from here it comes back
    int numberMeteorite = 10;
    float timePerShot = 0.3f, timeMove = 4; // seconds between two, and of each flight
    float damagePercent = 1;
    FIELDS(B12ThrowSkill, blackHoleEffect, swallowMove, originPos, spawnPosition, numberMeteorite,
           timePerShot, timeMove, damagePercent)

    void StopAttack() override;

private:
    Routine Steps() override;
    void SpawnMeteorite();
    Vec2 StartOfMeteorite() const;
};
