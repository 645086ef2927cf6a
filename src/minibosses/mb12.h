#pragma once
#include "combat/bullets/rotate_bullets.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_skill.h"

// MB12, the spider: sprays spinning darts, or sits down in the middle and lets a ring of them whirl around it.
class MB12Skill01AttackComponent : public ShotSkill<RotateFrontBullet> {
public:
    float duration = 2.5f, deltaShot = 0.12f;  // seconds of the stream, and between two darts
    float damagePercent = 1;                   // share of the spider's attack
    RangeFloatValue rangeSpreadAngle{-25, 25}; // degrees by which each dart misses the aim
    float bulletSpeed = 8, acceleration = 0;
    FIELDS(ShotSkill, duration, deltaShot, damagePercent, rangeSpreadAngle, bulletSpeed, acceleration)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
    int Damage() const override { return int(damagePercent * float(ShotSkill::Damage())); }
};

// Each timeRotation the ring turns by the short way from where its last spin ended to the half turn. The first spin is
// therefore clockwise, and a later one is slower unless the spins end near whole turns.
class MB12Skill02AttackComponent : public ShotSkillBase {
public:
    Need<RotateFrontBullet> dartTemplate;
    int dartCount = 6;
    float damagePercent = 1;                // cut to a whole number
    float radiusRoundSize = 4;              // of the ring
    float bulletSpeed = 0.5f;               // seconds of the throw out to the ring
    float attack1Time = 1, attack2Time = 3; // seconds from the throw to the spin, and of the spin
    float timeRevoke = 1;                   // seconds of the return
    float timeRotation = 1;                 // seconds of half a turn, in the first spin
    FIELDS(ShotSkillBase, dartTemplate, dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time,
           attack2Time, timeRevoke, timeRotation)

    void PreloadIngame() override { Preload(dartTemplate); }
    void Updating() override;
    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
    void Throw();
    void Spread(float radius, float seconds);

    std::vector<Ref<RotateFrontBullet>> darts_;
    float radius_ = 0;
    float angle_ = 0, holderAngle_ = 0; // degrees turned in this use, and in all earlier ones together
    float spinSpeed_ = 0;               // degrees a second
    bool hasArrived_ = false;
    Tween spread_;
};
