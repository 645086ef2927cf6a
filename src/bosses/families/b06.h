#pragma once
// B06, the peacock, throws the feathers of its tail as darts: in a stream at the ship, in a wheel around
// itself, or all over the field. In its rage the darts come from every side.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"
#include "enemies/skills/tracked_shot_skill.h"
#include "foundation/range_value.h"

struct B06Stream {
    RangeFloatValue rangeSpreadAngle{-12, 12};
    float duration = 2.5f, deltaShot = 0.15f, damagePercent = 0.8f, bulletSpeed = 9, acceleration = 0;
    RECORD(rangeSpreadAngle, duration, deltaShot, damagePercent, bulletSpeed, acceleration)
};
// When the skill ends, its darts fly on. When a rage or the boss's death interrupts it, they disappear.
class B06Skill1AttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Stream> {
public:
    FIELDS(BossSkill)
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
};

struct B06Wheel {
    int dartCount = 8;
    float damagePercent = 1; // factor on the boss's attack; only its whole part counts: 1.5 acts like 1
    float radiusRoundSize = 4;
    // Despite its name, the seconds that the darts take to reach the ring.
    float bulletSpeed = 0.6f;
    float attack1Time = 1, attack2Time = 4; // seconds in which the ring unfolds, and in which it spins
    float timeRotation = 1.6f;              // seconds for half a turn
    RECORD(dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time, attack2Time, timeRotation)
};
// The boss flies to the middle of the screen, unfolds a ring of darts, spins it and pulls it back.
class B06Skill2AttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Wheel> {
public:
    float timeRevoke = 1; // seconds in which the darts are pulled back
    FIELDS(BossSkill, timeRevoke)

    void Updating() override;

private:
    Routine Steps() override;
    void Unfold();
    Routine Spin();
    bool hasArrived_ = false;
    Vec2 centre_;
};

struct B06Sown {
    int dartCount = 8;
    float damagePercent = 1;  // factor on the boss's attack; only its whole part counts: 1.5 acts like 1
    float deltaShot = 0.35f;  // seconds from one dart to the next
    float bulletSpeed = 0.6f; // despite its name, the seconds that a dart takes to reach its place
    float attack1Time = 4.5f; // seconds from the first dart to the pull-back
    RECORD(dartCount, damagePercent, deltaShot, bulletSpeed, attack1Time)
};
// The boss lays darts one by one on random places, where they sink slowly. Then it pulls them all back.
class B06Skill3AttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Sown> {
public:
    Area rangeSpawnBullet{{0.9f, 0.7f}, {0.1f, 0.25f}};
    float distancePerBullet = 1;
    Curve bulletMoveCurve; // used for a dart's flight and for its drift
    float offsetMove = -5; // how far a dart drifts in 5 seconds after its flight; negative: down
    float timeRevoke = 1;  // seconds in which the darts are pulled back
    FIELDS(BossSkill, rangeSpawnBullet, distancePerBullet, bulletMoveCurve, offsetMove, timeRevoke)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    Routine Sow();
    void Lay(Vec2 place);
};

struct B06Waves {
    int dartCount = 12;      // a quarter of them from each side
    float damagePercent = 1; // factor on the boss's attack; only its whole part counts: 1.5 acts like 1
    float bulletSpeed = 16;
    // Seconds from one wave to the next. In this time the darts appear, wait and cross the screen.
    float attack1Time = 4;
    RECORD(dartCount, damagePercent, bulletSpeed, attack1Time)
};
// Waves of darts appear along the four edges, wait, and cross the screen. Each wave replaces the last one.
class B06RageAttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Waves> {
public:
    int turns = 3;
    float timeWaitToFly = 1;
    // The darts appear on the sides of this rectangle. 0 is the screen's left or lower edge, 1 the right or
    // upper one.
    float minBottomPos = 0.1f, minLeftPos = 0.1f, maxTopPos = 0.9f, maxRightPos = 0.9f;
    Need<Particles> warningEffect; // shows each dart's place before the dart appears
    FIELDS(BossSkill, turns, timeWaitToFly, minBottomPos, minLeftPos, maxTopPos, maxRightPos, warningEffect)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }

private:
    struct Post {
        Vec2 place, way;
    };
    Routine Steps() override;
    Routine Wave();
    Post PostOf(int dart) const;
};
