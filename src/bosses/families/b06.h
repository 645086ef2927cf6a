#pragma once
// B06, the peacock, throws the feathers of its tail: as a stream that bends after the ship, as a wheel around itself,
// or all over the field, from where it calls them home. In its rage they come from every side.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"
#include "enemies/skills/tracked_shot_skill.h"
#include "foundation/range_value.h"

struct B06Stream {
    RangeFloatValue rangeSpreadAngle{-12, 12};
    float duration = 2.5f, deltaShot = 0.15f, damagePercent = 0.8f, bulletSpeed = 9, acceleration = 0;
    RECORD(rangeSpreadAngle, duration, deltaShot, damagePercent, bulletSpeed, acceleration)
};
// The darts fly on when the stream ends, but go when a rage or death stops it.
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
    float damagePercent = 1; // only its whole part counts
    float radiusRoundSize = 4;
    float bulletSpeed = 0.6f;               // seconds that the darts take to reach the ring
    float attack1Time = 1, attack2Time = 4; // seconds of unfolding, and of spinning
    float timeRotation = 1.6f;              // seconds for half a turn
    RECORD(dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time, attack2Time, timeRotation)
};
// The boss flies to the middle of the screen, unfolds a ring of darts, spins it and pulls it back.
class B06Skill2AttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Wheel> {
public:
    float timeRevoke = 1; // seconds of pulling back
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
    float damagePercent = 1;  // only its whole part counts
    float deltaShot = 0.35f;  // seconds from one dart to the next
    float bulletSpeed = 0.6f; // seconds that a dart takes to reach its place
    float attack1Time = 4.5f; // seconds from the first dart to the pull-back
    RECORD(dartCount, damagePercent, deltaShot, bulletSpeed, attack1Time)
};
// Darts are laid one by one on random places, sink slowly, and are all pulled back to the boss.
class B06Skill3AttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Sown> {
public:
    Area rangeSpawnBullet{{0.9f, 0.7f}, {0.1f, 0.25f}};
    float distancePerBullet = 1;
    Curve bulletMoveCurve; // of a dart's flight and of its drift
    float offsetMove = -5; // how far up a laid dart drifts in 5 seconds
    float timeRevoke = 1;  // seconds of pulling back
    FIELDS(BossSkill, rangeSpawnBullet, distancePerBullet, bulletMoveCurve, offsetMove, timeRevoke)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    Routine Sow();
    void Lay(Vec2 place);
};

struct B06Waves {
    int dartCount = 12;      // a quarter of them from each side
    float damagePercent = 1; // only its whole part counts
    float bulletSpeed = 16;
    float attack1Time = 4; // seconds from wave to wave: enough to appear, stand and cross the screen
    RECORD(dartCount, damagePercent, bulletSpeed, attack1Time)
};
// Waves of darts stand along the four edges, then cross the screen. Each wave replaces the one before it.
class B06RageAttackComponent : public BossSkill<TrackedShotSkill<RotateFrontBullet>, B06Waves> {
public:
    int turns = 3;
    float timeWaitToFly = 1;
    // Where the rows and columns stand, in shares of the screen.
    float minBottomPos = 0.1f, minLeftPos = 0.1f, maxTopPos = 0.9f, maxRightPos = 0.9f;
    Need<Particles> warningEffect; // marks each dart's place, since a dart hurts as soon as it is there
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
