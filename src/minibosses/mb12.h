#pragma once
#include "combat/bullets/rotate_bullets.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_skill.h"

// MB12, the spider: sprays spinning darts, or sits down in the middle and lets a ring of them whirl around it.
class MB12Skill01AttackComponent : public ShotSkill<RotateFrontBullet> {
public:
    float duration = 2.5f, deltaShot = 0.12f;
    float damagePercent = 1;                   // share of its attack
    RangeFloatValue rangeSpreadAngle{-25, 25}; // how far each shot goes astray
    float bulletSpeed = 8, acceleration = 0;
    FIELDS(ShotSkill, duration, deltaShot, damagePercent, rangeSpreadAngle, bulletSpeed, acceleration)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
    int Damage() const override { return int(damagePercent * float(ShotSkill::Damage())); }
};

class MB12Skill02AttackComponent : public ShotSkill<RotateFrontBullet> {
public:
    int dartCount = 6;
    float damagePercent = 1;                                // its whole part counts
    float radiusRoundSize = 4;                              // of the ring
    float bulletSpeed = 0.5f;                               // seconds until they are there
    float attack1Time = 1, attack2Time = 3, timeRevoke = 1; // they stand, whirl and come home
    float timeRotation = 1;                                 // of half a turn
    FIELDS(ShotSkill, dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time, attack2Time,
           timeRevoke, timeRotation)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Spread(float radius, float seconds);
    int Damage() const override { return int(damagePercent) * ShotSkill::Damage(); }

    std::vector<Ref<RotateFrontBullet>> darts_;
    float radius_ = 0, angle_ = 0;
    bool whirls_ = false;
    Tween spread_;
};
