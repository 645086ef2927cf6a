#pragma once
// B06, the peacock, throws its own tail: as a stream that bends after the ship, as a wheel around itself, or all over the field,
// from where it calls the feathers home. In its rage they come from every side.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"
#include "enemies/skills/held_skill.h"
#include "foundation/range_value.h"

struct B06Stream {
    RangeFloatValue rangeSpreadAngle{-12, 12};
    float duration = 2.5f, deltaShot = 0.15f, damagePercent = 0.8f, bulletSpeed = 9, acceleration = 0;
    RECORD(rangeSpreadAngle, duration, deltaShot, damagePercent, bulletSpeed, acceleration)
};
class B06Skill1AttackComponent : public BossSkill<ShotSkill<RotateFrontBullet>, B06Stream> {
public:
    FIELDS(BossSkill)

private:
    Routine Steps() override;
    void Volley() override;
};

struct B06Wheel {
    int dartCount = 8;
    float damagePercent = 1;
    float radiusRoundSize = 4, bulletSpeed = 0.6f; // first, and how long the feathers take to get there
    float attack1Time = 1;                         // that it stands
    float radiusSpun = 14, attack2Time = 4;        // how far it spreads while it turns
    float timeRotation = 1.6f;                     // of half a turn
    RECORD(dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time, radiusSpun, attack2Time,
           timeRotation)
};
// In the middle of the screen. It passes the ship twice: the second time on its way home.
class B06Skill2AttackComponent : public BossSkill<HeldSkill<RotateFrontBullet>, B06Wheel> {
public:
    float timeRevoke = 1;
    FIELDS(BossSkill, timeRevoke)

    void Updating() override;

private:
    Routine Steps() override;
    Routine Spread(float radius, float seconds);
    float radius_ = 0, angle_ = 0, spin_ = 0;
};

struct B06Sown {
    int dartCount = 8;
    float damagePercent = 1, deltaShot = 0.35f;
    float bulletSpeed = 0.6f; // seconds to its place
    float attack1Time = 1.5f; // that the last one lies there
    RECORD(dartCount, damagePercent, deltaShot, bulletSpeed, attack1Time)
};
// They sink slowly, then all turn to look at it: they will fly home.
class B06Skill3AttackComponent : public BossSkill<HeldSkill<RotateFrontBullet>, B06Sown> {
public:
    Area rangeSpawnBullet{{0.9f, 0.7f}, {0.1f, 0.08f}};
    float distancePerBullet = 2.5f;
    float offsetMove = -5; // in 5 seconds
    float timeTurn = 0.6f, timeRevoke = 1;
    FIELDS(BossSkill, rangeSpawnBullet, distancePerBullet, offsetMove, timeTurn, timeRevoke)

private:
    Routine Steps() override;
    void Lay(Vec2 place);
};

struct B06Waves {
    int dartCount = 12; // a quarter of them from each side
    float damagePercent = 1, bulletSpeed = 16;
    float attack1Time = 1.5f; // from their flight to the next wave
    RECORD(dartCount, damagePercent, bulletSpeed, attack1Time)
};
// While they grow at the edges they are harmless.
class B06RageAttackComponent : public BossSkill<HeldSkill<RotateFrontBullet>, B06Waves> {
public:
    int turns = 3;
    float timeWaitToFly = 1;
    float inside = 0.9f; // share of the screen that is between them
    FIELDS(BossSkill, turns, timeWaitToFly, inside)

private:
    Routine Steps() override;
    void Volley() override;
    void Place(Vec2 viewPoint, Vec2 way);
};
