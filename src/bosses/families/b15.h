#pragma once
// B15, the last one. It neither moves nor turns nor rests: its hands fire in turn, its eyes burn, and a choir of hoops behind it
// roars. Each rage raises a wall that goes from side to side below it.
#include "bosses/boss_skills.h"
#include "combat/shield.h"
#include "foundation/countdowner.h"

class B15WallShield;

class B15Base : public BossBase {
public:
    std::vector<Ref<B15WallShield>> b15WallShields; // one for each rage
    float timeShield = 3;                           // seconds by which its shield outlasts a rage
    FIELDS(BossBase, b15WallShields, timeShield)

    void Initialize() override;
    void EndRage() override;
    void Die() override;
};

// ---- skills -----------------------------------------------------------------------------------------------

struct B15Gun {
    Ref<Transform> firePoint;
    TweenAnimation shotMove; // of the hand
    RECORD(firePoint, shotMove)
};
struct B15Stream {
    int numberShot = 8;
    float deltaShot = 0.3f, damagePercent = 0.9f, bulletSpeed = 10;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed)
};
// Single shots from two hands in turn, each at the ship.
class B15Skill1AttackComponent : public BossVolleySkill<FrontBullet, B15Stream> {
public:
    std::vector<B15Gun> guns;
    FIELDS(BossVolleySkill, guns)

    void StartAttack() override;
    void Updating() override {}
    void StopAttack() override;

private:
    void Volley() override;
    void TakeTurn(size_t gun);
    size_t turn_ = 0;
};

// Its eyes follow the ship, not its face.
class B15Skill2AttackComponent : public BossBeamSkill {
public:
    float delayFocusValue = 0.15f; // seconds from one look to the next
    FIELDS(BossBeamSkill, delayFocusValue)

    void Updating() override;

private:
    Countdowner delayFocus_;
};

// A wave of sound. Its template says how it flies, each time that it is switched on.
class B15UltraSound : public Component {
public:
    Ref<Object> cone; // where its waves go
    FIELDS(Component, cone)

    void TurnEffect(bool turnOn);
    void Burst(int damage, const Ref<ObjectBase>& causer);
    void OnEnter(Collider& other) override;

private:
    HitInfor hitInfor_;
};

struct B15Roar {
    std::vector<Ref<B15UltraSound>> bullets;
    float deltaShot = 0.6f, damagePercent = 0.8f, durantion = 3;
    RECORD(bullets, deltaShot, damagePercent, durantion)
};
class B15Skill3AttackComponent : public BossSkill<ChargedSkill, B15Roar> {
public:
    FIELDS(BossSkill)

    void Updating() override {}
    void StopAttack() override;

private:
    Routine Steps() override;
};

// ---- rage -------------------------------------------------------------------------------------------------

// What is left of a broken wall for a moment: shots of the ship that meet it hurt the ship.
class EnemyShieldExplosionBullet : public Component, public IHitbox {
public:
    FIELDS(Component)
    int damage = 0;
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

class B15WallShield : public Shield, public IHitbox {
public:
    TweenAnimation hitEffect;
    Template<Particles> explosion;
    Ref<EnemyShieldExplosionBullet> explosionBullet;
    float sweep = 15, sweepTime = 5; // from the middle to each side; from side to side
    RangeFloatValue spawnPosY{0, 4};
    FIELDS(Shield, hitEffect, explosion, explosionBullet, sweep, sweepTime, spawnPosY)

    void EnableWallShield(int maxHP, int damage);
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
    void TurnOff() override;

private:
    int currentHP_ = 0;
    Tween move_;
};

class B15RageAttackComponent : public Skill {
public:
    float shieldHpPercent = 0.05f,
          shieldAttackPercent = 0.05f; // of the boss's; the latter for each shot thrown back
    FIELDS(Skill, shieldHpPercent, shieldAttackPercent)

private:
    Routine Steps() override;
};

class B15Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
