#pragma once
#include "foundation/range_value.h"
#include "minibosses/miniboss_skill.h"

// MB06, the blower: sprays bullets at the ship, or fires wide fans without turning.
class MB06Skill01AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    RangeFloatValue rangeSpreadAngle{-15, 15}; // degrees by which each shot misses the aim
    float bulletSpeed = 9, bulletAcceler = 0, bulletMinSpeed = 0;
    FIELDS(MinibossAttackComponent, rangeSpreadAngle, bulletSpeed, bulletAcceler, bulletMinSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

class MB06Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float speedBullet = 7;
    int numberBullet = 7;
    float spreadAngle = 12;
    FIELDS(MinibossAttackComponent, speedBullet, numberBullet, spreadAngle)

private:
    void Volley() override;
};
