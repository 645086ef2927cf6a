#pragma once
#include "enemies/skills/beam_skill.h"

// MB13, the shears: two beams that close.
class MB13Skill01AttackComponent : public BeamSkill {
public:
    Ref<Transform> leftBlade, rightBlade; // each with its beam and its warning
    float duration = 4, deltaShot = 0.4f,
          damagePercent = 0.8f;              // seconds between two hits; share of its attack
    float angleStart = 30, bulletSpeed = 10; // degrees, and so many a second
    FIELDS(BeamSkill, leftBlade, rightBlade, duration, deltaShot, damagePercent, angleStart, bulletSpeed)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Open(float angle);
    float angle_ = 0; // how far open
    bool closes_ = false;
};
