#pragma once
#include "enemies/skills/beam_skill.h"

// MB16, the moon: takes its time to aim, then holds a beam still that burns through everything.
class MB16Skill01AttackComponent : public BeamSkill {
public:
    float duration = 3, deltaShot = 0.4f; // seconds of burning, and between two hits
    float damagePercent = 1;              // share of the miniboss's attack
    int laserLength = 5;
    float laserSize = 1; // the beam's width, before the miniboss's size stat
    FIELDS(BeamSkill, duration, deltaShot, damagePercent, laserLength, laserSize)

    void Updating() override;

private:
    Routine Steps() override;
};
