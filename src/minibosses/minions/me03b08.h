#pragma once
#include "enemies/skills/beam_skill.h"

// ME03B08: a star of beams, each somewhere in its own sector.
class ME03B08AttackComponent : public BeamSkill {
public:
    std::vector<Ref<Transform>> arms; // each with a beam and its warning
    float warningTime = 1;
    float deltaShot = 0.4f; // between two hits
    FIELDS(BeamSkill, arms, warningTime, deltaShot)

private:
    Routine Steps() override;
};
