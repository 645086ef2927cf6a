#pragma once
#include "minibosses/miniboss_base.h"
#include "minibosses/miniboss_skill.h"

// MB02, the cobra: fires a stream that follows the ship, or fans of bullets. It is the first miniboss that a
// player meets.
class MB02Base : public MinibossBase {
public:
    FIELDS(MinibossBase)
    void Die() override;
};

// Fires fans of bullets.
class MB02Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float bulletSpeed = 7, accelerBullet = 0, minSpeedBullet = 0;
    float spreadAngle = 12;
    int numberBullet = 5;
    FIELDS(MinibossAttackComponent, bulletSpeed, accelerBullet, minSpeedBullet, spreadAngle, numberBullet)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};
