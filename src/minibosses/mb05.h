#pragma once
#include "minibosses/miniboss_skill.h"

// MB05, the owl: throws blades that hunt the ship, or fires a stream of bullets that gain speed. When it has
// lost enough hit points, a shield protects it for a while.
class MB05Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float bulletSpeed = 5, bulletAcceler = 8, bulletMinSpeed = 0;
    FIELDS(MinibossAttackComponent, bulletSpeed, bulletAcceler, bulletMinSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};
