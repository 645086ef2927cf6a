#pragma once
// B15, the last boss, neither moves nor turns. Its hands fire in turn, its eyes fire beams, and its mouth
// and the hoops behind it send out waves of sound. Each rage adds a wall that moves from side to side in
// front of the boss.
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "bosses/boss_skills.h"
#include "combat/shield.h"
#include "enemies/skills/beam_skill.h"
#include "foundation/countdowner.h"

class B15WallShield;

class B15Base : public BossBase {
public:
    FIELDS(BossBase)

    void AddWallShield(B15WallShield& wall);
    void EndRage() override; // doesn't turn the shield off: the rage attack does this later
    void Die() override;
    void Destroy() override;

private:
    void RemoveWalls();
    std::vector<Ref<B15WallShield>> b15WallShields_; // the walls that are in use
};

class B15Move : public BossMove {
public:
    FIELDS(BossMove)
    void EndMoveAppear() override;   // after flying in, the boss slides to the middle
    void RageKnockback() override {} // B15 isn't thrown back when its rage begins
};

// ---- skills -----------------------------------------------------------------------------------------------

struct B15Gun {
    Need<Transform> firePoint;
    TweenAnimation shotMove; // moves the hand
    RECORD(firePoint, shotMove)
};
struct B15Stream {
    int numberShot = 8;
    float deltaShot = 0.3f, damagePercent = 0.9f, bulletSpeed = 10, delayAttack = 0.6f;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, delayAttack)
};
// Fires single shots at the ship, from each gun in turn.
class B15Skill1AttackComponent : public BossVolleySkill<FrontBullet, B15Stream> {
public:
    std::vector<B15Gun> guns;
    FIELDS(BossVolleySkill, guns)

    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
};

// Two warning lines keep turning to the ship. Then two beams burn where the lines pointed last.
class B15Skill2AttackComponent : public BossSkill<BeamSkill, BossBeam> {
public:
    float warningTime = 1;
    float delayFocusValue = 0.15f; // seconds until the warning lines turn to the ship again
    FIELDS(BossSkill, warningTime, delayFocusValue)

    void Updating() override;

private:
    Routine Steps() override;
    void GetDirection();
    Countdowner delayFocus_;
};

// A wave of sound. It starts to fly when Burst activates its object.
class B15UltraSound : public Component {
public:
    Need<Object> cone; // shows where the waves go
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
    float delayAttack = 1.1f; // seconds from the cones' appearance to the first wave
    RECORD(bullets, deltaShot, damagePercent, durantion, delayAttack)
};
class B15Skill3AttackComponent : public BossSkill<ChargedSkill, B15Roar> {
public:
    FIELDS(BossSkill)

    void StopAttack() override;

private:
    Routine Steps() override;
};

// ---- rage -------------------------------------------------------------------------------------------------

// The explosion of a broken wall. It lasts for a second. Each shot of the ship that hits it hurts the ship
// itself.
class EnemyShieldExplosionBullet : public Component, public IHitbox {
public:
    FIELDS(Component)
    int damage = 0;
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

class B15WallShield : public Shield, public IHitbox {
public:
    TweenAnimation hitEffect;
    Need<Particles> explosion;
    Need<EnemyShieldExplosionBullet> explosionBullet;
    RangeFloatValue spawnPosY{0, 4}, originScale{1, 1}; // random for each new wall
    FIELDS(Shield, hitEffect, explosion, explosionBullet, spawnPosY, originScale)

    Action<B15WallShield&> onGone; // called when the wall is broken and hidden, to return it to the pool

    void EnableWallShield(int maxHP, int damage);
    bool Stands() const { return currentHP_ >= 0; }
    void ShowExplosion(); // only the picture: it hurts nobody
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
    void TurnOff() override;
    void Touch(Collider& other); // if `other` is an enemy, the wall hurts it and pushes it back

private:
    void ExplosionOnDie();
    int currentHP_ = 0;
    HitInfor hitboxInfor_;
};

// Finds the enemies that touch the wall. The wall's own collider ignores enemies, because it is on their
// layer.
class B15WallFeeler : public Component {
public:
    Need<B15WallShield> wall;
    FIELDS(Component, wall)
    void OnEnter(Collider& other) override { wall->Touch(other); }
};

// The attack lasts two seconds, and the boss's shield five. Both times are real time: they go on while the
// game is paused.
class B15RageAttackComponent : public Skill {
public:
    Need<B15WallShield> wallShield;
    float shieldHpPercent = 0.05f; // share of the boss's hit points
    // Share of the boss's attack that the wall deals by touch. Its explosion deals the same for each shot.
    float shieldAttackPercent = 0.05f;
    FIELDS(Skill, wallShield, shieldHpPercent, shieldAttackPercent)

    void PreloadIngame() override { RegisterPool(wallShield, 2); }
    void StopAttack() override;

private:
    Routine Steps() override;
    CallRef shieldEnd_;
};

class B15Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
