#pragma once
// B04, the jester, attacks with a burning lens, exploding shells, and bells that hunt the ship. In its rage
// it juggles with a ring of balls while it dances.
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "combat/bullets/auto_explosion_bullet.h"
#include "combat/bullets/homing_bullet.h"
#include "enemies/skills/held_aim.h"
#include "enemies/skills/tracked_shot_skill.h"

struct B04Shells {
    int numberShot = 2, numberBullet = 3;
    float deltaShot = 0.8f, spreadAngle = 18, damageBulletPercent = 0.8f, bulletSpeed = 9, bulletAcceler = -4;
    float timeLife = 1.6f, radius = 2.5f, damageExplosionPercent = 1;
    RECORD(numberShot, numberBullet, deltaShot, spreadAngle, damageBulletPercent, bulletSpeed, bulletAcceler,
           timeLife, radius, damageExplosionPercent)
};
// Fires fans of shells, which explode at the end of their flight.
class B04Skill2AttackComponent : public HeldAim<BossSkill<ShotSkill<AutoExplosionBullet>, B04Shells>> {
public:
    Need<Explosioner> explosioner;
    FIELDS(HeldAim, explosioner)

    void PreloadIngame() override;

private:
    Routine Steps() override;
    void Volley() override;
    void OnBulletExplosion(Vec2 place);
};

struct B04Bells {
    int numberBullet = 4; // rounded down to an even number
    float spreadAngle = 20, damagePercent = 0.8f, bulletSpeed = 7, bulletAcceler = 1;
    float delayHoming = 0.4f; // seconds of straight flight
    RECORD(numberBullet, spreadAngle, damagePercent, bulletSpeed, bulletAcceler, delayHoming)
};
// Throws pairs of bells, which fly apart and then hunt the ship.
class B04Skill3AttackComponent : public BossSkill<ShotSkill<HomingBullet>, B04Bells> {
public:
    FIELDS(BossSkill)
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
};

class B04Move : public RageFlight {
public:
    // The boss flies along this closed path in its rage. The points are relative to the start.
    PointPath path;
    float durationMoveInRage = 4;
    FIELDS(RageFlight, path, durationMoveInRage)

    void StartMoveAppear() override;
    void StartMoveRage() override;
    void StartMoveInRage(); // flies along `path` again and again, until another move begins
};

// A ring of balls turns round the boss, widens and narrows. Each ball hurts once.
class B04RageAttackComponent : public TrackedShotSkill<FrontBullet> {
public:
    Need<Transform> ballContainer; // the ring's centre, which turns the balls
    float timeLife = 9;
    int maxBall = 8;
    float startRadius = 2, maxRadius = 6, minRadius = 2.5f;
    float delayMoveBack = 0.8f; // seconds that the ring stays at its widest
    float moveSpeed = 3;        // units a second, outward and inward
    float rotateSpeed = 110;    // degrees a second, clockwise
    float damageBallPercent = 1;
    FIELDS(TrackedShotSkill, ballContainer, timeLife, maxBall, startRadius, maxRadius, minRadius,
           delayMoveBack, moveSpeed, rotateSpeed, damageBallPercent)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine Breathe();
    void UpdateBall(float radius); // places the remaining balls on the ring, with equal gaps
};

class B04Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
