#pragma once
#include "combat/bullets/rotate_bullets.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_skill.h"

// MB12, the spider: sprays spinning darts, or flies to the middle of the screen and spins a ring of darts
// around itself.
class MB12Skill01AttackComponent : public ShotSkill<RotateFrontBullet> {
public:
    float duration = 2.5f, deltaShot = 0.12f;  // seconds of the stream, and between two darts
    float damagePercent = 1;                   // factor on the spider's attack; applied twice
    RangeFloatValue rangeSpreadAngle{-25, 25}; // degrees by which each dart misses the aim
    float bulletSpeed = 8, acceleration = 0;
    FIELDS(ShotSkill, duration, deltaShot, damagePercent, rangeSpreadAngle, bulletSpeed, acceleration)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
    int Damage() const override { return int(damagePercent * float(ShotSkill::Damage())); }
};

// Spins a ring of darts. Its speed and direction depend on how far the ring has turned in the spider's
// earlier attacks (holderAngle_).
class MB12Skill02AttackComponent : public ShotSkillBase {
public:
    Need<RotateFrontBullet> dartTemplate;
    int dartCount = 6;
    float damagePercent = 1;   // factor on the miniboss's attack; 1.5 is rounded down to 1
    float radiusRoundSize = 4; // radius of the ring
    // Despite its name, the seconds that the darts take to reach the ring.
    float bulletSpeed = 0.5f;
    // The ring begins to spin attack1Time seconds after the throw. attack2Time seconds later, the darts begin
    // to fly back.
    float attack1Time = 1, attack2Time = 3;
    float timeRevoke = 1;   // seconds in which the darts fly back
    float timeRotation = 1; // seconds for half a turn in the first spin
    FIELDS(ShotSkillBase, dartTemplate, dartCount, damagePercent, radiusRoundSize, bulletSpeed, attack1Time,
           attack2Time, timeRevoke, timeRotation)

    void PreloadIngame() override { Preload(dartTemplate); }
    void Initialize() override { holderAngle_ = 0; }
    void Updating() override;
    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
    void Throw();
    void Spread(float radius, float seconds);

    std::vector<Ref<RotateFrontBullet>> darts_;
    float radius_ = 0;
    float angle_ = 0, holderAngle_ = 0; // degrees turned in this attack, and in the earlier ones together
    float spinSpeed_ = 0;               // degrees a second
    bool hasArrived_ = false;
    Tween spread_;
};
