#pragma once
// Throws pairs of sparks at the ship. Lightning connects the two sparks of a pair.
#include "combat/bullets/line_lightning_bullet.h"
#include "enemies/skills/shot_skill.h"

class LightningSkill : public ShotSkill<LineLightningBullet> {
public:
    float bulletSpeed = 7;
    FIELDS(ShotSkill, bulletSpeed)

    void Updating() override { LookAtShip(); }

protected:
    void Throw(float damageCirclePercent, float damageLinePercent) const; // shares of the creature's attack
};
