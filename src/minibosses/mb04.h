#pragma once
#include "combat/bullets/homing_bullet.h"
#include "minibosses/miniboss_skill.h"

// MB04, the crab: throws hunting shots from both claws, or a stream that follows the ship.
class MB04Skill01AttackComponent : public MinibossAttackComponent<HomingBullet> {
public:
    int numberBullet = 4; // of both claws: an odd one out is left behind
    float bulletSpeed = 6, accelerBullet = 3;
    float delayHoming = 0.4f; // seconds of straight flight
    float spreadAngle = 25;
    FIELDS(MinibossAttackComponent, numberBullet, bulletSpeed, accelerBullet, delayHoming, spreadAngle)

private:
    void Volley() override;
};

class MB04Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float bulletSpeed = 9, accelerBullet = 0, minSpeedBullet = 0;
    FIELDS(MinibossAttackComponent, bulletSpeed, accelerBullet, minSpeedBullet)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};
