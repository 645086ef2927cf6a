#pragma once
#include "combat/bullets/rotate_bullets.h"
#include "minibosses/miniboss_skill.h"

// MB08, the mantis: throws large blades that fly through everything. Its other skill is PincerSkill.
class MB08Skill02AttackComponent : public MinibossAttackComponent<RotateFrontBullet> {
public:
    float deltaAttack = 0.4f; // seconds between two hits of a blade
    float bulletSpeed = 7, bulletSize = 2;
    float rotateSpeed = 540, rotateAcceler = 0; // a blade's spin in degrees a second, and its acceleration
    FIELDS(MinibossAttackComponent, deltaAttack, bulletSpeed, bulletSize, rotateSpeed, rotateAcceler)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};
