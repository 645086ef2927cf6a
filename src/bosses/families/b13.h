#pragma once
// B13, the torn face: one half burns, the other is ice. The halves fly off and lock the ship between walls, spit mines on their own sides
// of the field, or close and are gone, and two waves come out of where they were. In its rage comets of both kinds cross the field.
#include "bosses/boss_attack.h"
#include "combat/bullets/boom_front_bullet.h"
#include "enemies/skills/held_skill.h"
#include "enemies/traps/t01.h"
#include "enemies/traps/t02.h"

// One wall, through the ship.
class B13T02Base : public T02Base {
public:
    FIELDS(T02Base)
    void Spawn() override { SpawnLaser(true); }
};

struct B13Walls {
    Template<B13T02Base> bullet;
    int attackCount = 2;
    RECORD(bullet, attackCount)
};
// Where the ship stands when its time comes, a wall will burn.
class B13Skill1AttackComponent : public BossSkill<Skill, B13Walls> {
public:
    float delayAttack = 2;          // for the halves to leave
    float timePerTrap = 5;          // from one wall to the next
    TweenAnimation moveOut, moveIn; // of the halves
    int numberPreload = 3;
    FIELDS(BossSkill, delayAttack, timePerTrap, moveOut, moveIn, numberPreload)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
};

// Half a mouth, and its side of the field.
struct B13Mouth {
    Ref<Transform> firePoint;
    Template<BoomFrontBullet> bullet;
    Area rangeSpawnBullet;
    TweenAnimation shotMove;
    RECORD(firePoint, bullet, rangeSpawnBullet, shotMove)
};
struct B13Mines {
    int boomCount = 4;                            // of each kind
    float timePerShot = 0.6f, bulletSpeed = 0.9f; // seconds to the next pair, and of flight
    float explosionTime = 2;                      // from the throw
    float blastRadius = 2.5f, damagePercent = 1;
    RECORD(boomCount, timePerShot, bulletSpeed, explosionTime, blastRadius, damagePercent)
};
class B13Skill2AttackComponent : public BossSkill<HeldSkill<BoomFrontBullet>, B13Mines> {
public:
    std::vector<B13Mouth> mouths;
    float distancePerBullet = 2.5f;
    FIELDS(BossSkill, mouths, distancePerBullet)

    void PreloadIngame() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Throw(B13Mouth& mouth, Vec2 place);
};

struct B13Waves {
    int numberShot = 12; // pairs
    float deltaShot = 0.12f, speedBullet = 18, amplitude = 2, cycle = 1;
    RECORD(numberShot, deltaShot, speedBullet, amplitude, cycle)
};
// Two rails of fire and ice that cross again and again.
class B13Skill3AttackComponent : public BossSkill<ShotSkill<FrontBullet>, B13Waves> {
public:
    Curve dashCurve;
    TweenAnimation vanish;
    float timeAway = 3, timeBack = 1;
    FIELDS(BossSkill, dashCurve, vanish, timeAway, timeBack)

    void StopAttack() override;

private:
    Routine Steps() override;
    Routine Dash();
    void Volley() override;
};

struct B13Comets {
    float totalTimeAttack = 6.5f, timePerShot = 1.5f, speed = 9, damagePercent = 0.8f;
    RECORD(totalTimeAttack, timePerShot, speed, damagePercent)
};
class B13RageAttackComponent : public BossSkill<ChargedSkill, B13Comets> {
public:
    std::vector<Template<T01Base>> bullets; // one of them at a time
    int numberPreload = 4;
    FIELDS(BossSkill, bullets, numberPreload)

    void PreloadIngame() override;

private:
    Routine Steps() override;
    void Shot();
};
