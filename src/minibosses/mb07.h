#pragma once
#include "foundation/range_value.h"
#include "minibosses/miniboss_skill.h"

// MB07, the lion: fires rings of bullets. Its other skill is HuntingBladeSkill.
class MB07Skill01AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float delayAfterAttack = 0.5f;
    RangeIntValue randomAngle{0, 25}; // degrees by which each ring is turned
    int numberBullet = 14;
    float bulletSpeed = 6, bulletAcceler = 0;
    FIELDS(MinibossAttackComponent, delayAfterAttack, randomAngle, numberBullet, bulletSpeed, bulletAcceler)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
};
