#pragma once
// Skills that several minibosses have.
#include "combat/bullets/homing_bullet.h"
#include "combat/bullets/rotate_bullets.h"
#include "enemies/skills/lightning_skill.h"
#include "minibosses/miniboss_skill.h"

// Fires a stream of single bullets that gain speed.
class StreamSkill : public MinibossAttackComponent<FrontBullet> {
public:
    float bulletSpeed = 7, accelerBullet = 6, minSpeedBullet = 0;
    FIELDS(MinibossAttackComponent, bulletSpeed, accelerBullet, minSpeedBullet)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

// Fires homing bullets to both sides, but none straight ahead. The first muzzle fires those that fly to the
// left, and the last muzzle the others.
class PincerSkill : public MinibossAttackComponent<HomingBullet> {
public:
    int numberBullet = 4; // bullets of both sides together, rounded down to an even number
    float bulletSpeed = 6, accelerBullet = 3;
    float delayHoming = 0.4f; // seconds of straight flight
    float spreadAngle = 25;
    FIELDS(MinibossAttackComponent, numberBullet, bulletSpeed, accelerBullet, delayHoming, spreadAngle)

private:
    void Volley() override;
};

// Fires blades that hunt the ship.
class HuntingBladeSkill : public MinibossAttackComponent<RotateHomingBullet> {
public:
    float deltaAttack = 0.5f; // seconds between two hits of a blade
    float timeHoming = 1.5f;
    float bulletSpeed = 6;
    FIELDS(MinibossAttackComponent, deltaAttack, timeHoming, bulletSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

class MinibossLightningSkill : public LightningSkill {
public:
    int numberShot = 3;
    float deltaShot = 0.8f;
    float damageCirclePercent = 0.8f, damageLinePercent = 0.6f; // shares of the miniboss's attack
    FIELDS(LightningSkill, numberShot, deltaShot, damageCirclePercent, damageLinePercent)

private:
    Routine Steps() override;
    void Volley() override { Throw(damageCirclePercent, damageLinePercent); }
};
