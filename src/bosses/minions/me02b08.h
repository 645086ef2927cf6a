#pragma once
#include "enemies/skills/beam_skill.h"

// ME02B08 turns upright, then fires the beams of its guns while it spins at the rate that its boss gave it.
class ME02B08AttackComponent : public BeamSkill {
public:
    float delayShot = 0.6f; // seconds before the beams; the minion turns upright and shows warning lines
    float deltaShot = 0.3f; // seconds between two hits
    FIELDS(BeamSkill, delayShot, deltaShot)

    void Updating() override;

private:
    Routine Steps() override;
};
