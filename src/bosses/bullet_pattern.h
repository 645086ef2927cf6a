#pragma once
// Dense patterns of bullets. One goes on, whatever its boss does meanwhile, until the next one begins or the boss rages. A new one
// says in which order its bullets leave:
//
//     // A star that turns.
//     class StarPattern : public BulletPattern {
//     public:
//         FIELDS(BulletPattern)
//
//     private:
//         Routine Pattern() override {
//             for (int i = 0; i < row.numberBullet; ++i) {
//                 Launch(76 * float(i));
//                 co_await Seconds(0.05f);
//             }
//         }
//     };
#include "bosses/boss_attack.h"

struct PatternRow {
    int numberBullet = 60; // of the whole pattern
    float damagePercent = 1;
    float bulletSpeed = 6, accelerationSpeed = 0;
    float minSpeed = FrontBullet::kNoMinimum, maxSpeed = std::numeric_limits<float>::max();
    float accelerationTurn = 0;          // degrees a second, to the left
    float pauseTime = 0, resumeTime = 0; // seconds of its life: between them a bullet stands still
    float autoReleaseTime = 8;           // and then it is gone
    RECORD(numberBullet, damagePercent, bulletSpeed, accelerationSpeed, minSpeed, maxSpeed, accelerationTurn,
           pauseTime, resumeTime, autoReleaseTime)
};

class PatternBullet : public FrontBullet {
public:
    FIELDS(FrontBullet)

    void Launch(const PatternRow& row, Vec2 way);
    void OnStep() override;

private:
    PatternRow flight_;
    float time_ = 0;
};

class BulletPattern : public BossSkill<ShotSkill<PatternBullet>, PatternRow> {
public:
    float duration = 5;      // seconds that the attack lasts
    float afterDelay = 0.5f; // before the pattern begins anew
    float radius = 0;        // around the fire point: there its bullets begin
    Ref<Body> wheel;         // what they come from
    float wheelSpin = 0;     // degrees a second, also while it charges: that tells which pattern will come
    FIELDS(BossSkill, duration, afterDelay, radius, wheel, wheelSpin)

    void StartAttack() override;

protected:
    PatternRow row; // of the phase in which it began
    virtual Routine Pattern() = 0;
    void Launch(float angle) const; // 0 is ahead

private:
    Routine Steps() override;
    Routine GoOn();
};

// One after another, each so much further round.
class SpiralPattern : public BulletPattern {
public:
    float shiftAngle = 13, betweenDelay = 0.06f;
    FIELDS(BulletPattern, shiftAngle, betweenDelay)

private:
    Routine Pattern() override;
};

// Line after line, each a fan whose middle may sway.
class NwayPattern : public BulletPattern {
public:
    int wayNum = 5;
    float betweenAngle = 10, nextLineDelay = 0.35f;
    float waveRangeSize = 0; // degrees from side to side
    float waveTime = 2;      // seconds there and back
    FIELDS(BulletPattern, wayNum, betweenAngle, nextLineDelay, waveRangeSize, waveTime)

private:
    Routine Pattern() override;
};
