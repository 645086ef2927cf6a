#pragma once
#include "combat/bullets/homing_bullet.h"
#include "minibosses/miniboss_skill.h"

// MB04, the crab, and MB08, the mantis, throw hunting shots to both sides, and none ahead.
class MB04Skill01AttackComponent : public MinibossAttackComponent<HomingBullet> {
public:
    int numberBullet = 4; // of both sides together; an odd number fires one fewer
    float aside = 1;      // from the fire point to where each side's shots begin
    float bulletSpeed = 6, accelerBullet = 3;
    float delayHoming = 0.4f; // seconds of straight flight
    float spreadAngle = 25;
    FIELDS(MinibossAttackComponent, numberBullet, aside, bulletSpeed, accelerBullet, delayHoming, spreadAngle)

private:
    void Volley() override;
};
