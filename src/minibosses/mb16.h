#pragma once
#include "enemies/skills/beam_skill.h"

// MB16, the moon: aims for a long time, then fires a beam that burns through everything and doesn't turn.
class MB16Skill01AttackComponent : public BeamSkill {
public:
    float duration = 3, deltaShot = 0.4f; // seconds of burning, and between two hits
    float damagePercent = 1;              // share of the miniboss's attack
    int laserLength = 5;
    float laserSize = 1; // the beam's width for a miniboss of size 1
    FIELDS(BeamSkill, duration, deltaShot, damagePercent, laserLength, laserSize)

    void Updating() override;

private:
    Routine Steps() override;
};
