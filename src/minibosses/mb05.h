#pragma once
#include "minibosses/miniboss_skill.h"

// MB05, the owl: throws blades that hunt the ship, or a stream that gains speed. Hurt, it hides behind a shield.
class MB05Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float bulletSpeed = 5, bulletAcceler = 8, bulletMinSpeed = 0;
    FIELDS(MinibossAttackComponent, bulletSpeed, bulletAcceler, bulletMinSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};
