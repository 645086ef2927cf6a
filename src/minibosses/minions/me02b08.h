#pragma once
#include "enemies/skills/beam_skill.h"

// ME02B08: turns upright, and spins with four beams.
class ME02B08AttackComponent : public BeamSkill {
public:
    float delayShot = 0.6f; // of turning upright
    float deltaShot = 0.3f; // between two hits
    FIELDS(BeamSkill, delayShot, deltaShot)

    float rotateSpeed = 60; // degrees a second, clockwise: the boss says

    void Updating() override;

private:
    Routine Steps() override;
};
