#pragma once
#include "combat/bullets/boom_front_bullet.h"
#include "enemies/skills/charged_skill.h"

// MB17, the toad: throws several bombs at once, each to a random place. A bomb explodes some time after it
// has landed.
class MB17Skill01AttackComponent : public ChargedSkill {
public:
    Need<BoomFrontBullet> bullet;
    int numberBullet = 6;
    Area rangeSpawnBullet{{0.95f, 0.6f}, {0.05f, 0.05f}}; // where the bombs land, in view coordinates
    float warningTime = 1;                                // seconds from landing to the explosion
    float attackSpeed = 14, acceleration = 0, boomRadius = 2.5f;
    FIELDS(ChargedSkill, bullet, numberBullet, rangeSpawnBullet, warningTime, attackSpeed, acceleration,
           boomRadius)

    void PreloadIngame() override;
    void Updating() override;

private:
    Routine Steps() override;
    void Throw();
    bool aims_ = false;
};
