#pragma once
#include "enemies/skills/beam_skill.h"

// MB16, the moon: takes its time to aim, then burns a long beam through everything.
class MB16Skill01AttackComponent : public BeamSkill {
public:
    float duration = 3, deltaShot = 0.4f; // seconds between two hits
    float damagePercent = 1;              // share of its attack
    FIELDS(BeamSkill, duration, deltaShot, damagePercent)

    void Updating() override;

private:
    Routine Steps() override;
};
