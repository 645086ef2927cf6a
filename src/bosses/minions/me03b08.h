#pragma once
#include "enemies/skills/beam_skill.h"
#include "foundation/range_value.h"

// ME03B08 fires a star of flickering beams, each at a random angle in its own sector.
class ME03B08AttackComponent : public BeamSkill {
public:
    std::vector<Ref<Transform>> arms; // each carries a beam and its warning line
    float warningTime = 1;
    float deltaShot = 0.4f;                // seconds between two hits
    float radius = 0.5f;                   // a beam's width
    RangeFloatValue randomRadius{0.6f, 1}; // a factor for the width, random at each hit
    FIELDS(BeamSkill, arms, warningTime, deltaShot, radius, randomRadius)

    void OnCreate() override;
    void Initialize() override;

private:
    Routine Steps() override;
    void OnBeamHit() override;
    std::vector<float> folded_; // the angles of the arms in flight
};
