#pragma once
// B15, the last one. It neither moves nor turns nor rests: its hands fire in turn, its eyes burn, and a choir of hoops
// behind it roars. Each rage raises one more wall that sweeps from side to side below it.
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
    void EndRage() override; // only tells of it: the rage attack ends the shield
    void Die() override;
    void Destroy() override;

private:
    void RemoveWalls();
    std::vector<Ref<B15WallShield>> b15WallShields_; // those that are not back in the pool
};

class B15Move : public BossMove {
public:
    FIELDS(BossMove)
    void EndMoveAppear() override;   // then it slides to the middle
    void RageKnockback() override {} // its rage begins without a push
};

// ---- skills -----------------------------------------------------------------------------------------------

struct B15Gun {
    Need<Transform> firePoint;
    TweenAnimation shotMove; // of the hand
    RECORD(firePoint, shotMove)
};
struct B15Stream {
    int numberShot = 8;
    float deltaShot = 0.3f, damagePercent = 0.9f, bulletSpeed = 10, delayAttack = 0.6f;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, delayAttack)
};
// Single shots from its guns in turn, each at the ship.
class B15Skill1AttackComponent : public BossVolleySkill<FrontBullet, B15Stream> {
public:
    std::vector<B15Gun> guns;
    FIELDS(BossVolleySkill, guns)

    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
};

// Two warning lines follow the ship in steps, and two beams burn along their last aim.
class B15Skill2AttackComponent : public BossSkill<BeamSkill, BossBeam> {
public:
    float warningTime = 1;
    float delayFocusValue = 0.15f; // seconds from one look to the next
    FIELDS(BossSkill, warningTime, delayFocusValue)

    void Updating() override;

private:
    Routine Steps() override;
    void GetDirection();
    Countdowner delayFocus_;
};

// A wave of sound that runs down a cone. Its template says how it flies each time it is switched on.
class B15UltraSound : public Component {
public:
    Need<Object> cone; // where its waves go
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
    float delayAttack = 1.1f; // seconds that the cones show before the first wave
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

// What is left of a broken wall for a moment: shots of the ship that meet it hurt the ship.
class EnemyShieldExplosionBullet : public Component, public IHitbox {
public:
    FIELDS(Component)
    HitInfor thrownBack;
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

class B15WallShield : public Shield, public IHitbox {
public:
    TweenAnimation hitEffect;
    Need<Particles> explosion;
    Need<EnemyShieldExplosionBullet> explosionBullet;
    RangeFloatValue spawnPosY{0, 4}, originScale{1, 1}; // drawn each time it is raised
    FIELDS(Shield, hitEffect, explosion, explosionBullet, spawnPosY, originScale)

    Action<B15WallShield&> onGone; // it is broken and hidden: whoever raised it gives it back to the pool

    void EnableWallShield(int maxHP, int damage);
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
    void TurnOff() override;
    void Touch(Collider& other); // hurts an enemy and pushes it back

private:
    void ExplosionOnDie();
    int currentHP_ = 0;
    HitInfor hitboxInfor_;
};

// Colliders of the enemies' layer don't meet each other, so the wall feels enemies through this child on another layer.
class B15WallFeeler : public Component {
public:
    Need<B15WallShield> wall;
    FIELDS(Component, wall)
    void OnEnter(Collider& other) override { wall->Touch(other); }
};

// Lasts two seconds; the boss's shield stays up for five. Both run on while the game is paused.
class B15RageAttackComponent : public Skill {
public:
    Need<B15WallShield> wallShield;
    float shieldHpPercent = 0.05f;     // of the boss's hit points
    float shieldAttackPercent = 0.05f; // of the boss's attack: for a touch, and for each shot thrown back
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
