#pragma once
#include "enemies/skills/beam_skill.h"

// MB13, the shears: two beams that close.
class MB13Skill01AttackComponent : public BeamSkill {
public:
    Ref<Transform> leftBlade, rightBlade;    // each with its beam and its warning
    float angleStart = 30, bulletSpeed = 10; // degrees, and so many a second
    float duration = 4, deltaShot = 0.4f;    // seconds between two hits
    float damagePercent = 0.8f;              // share of its attack
    FIELDS(BeamSkill, leftBlade, rightBlade, angleStart, bulletSpeed, duration, deltaShot, damagePercent)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Open(float angle);
    float angle_ = 0; // how far open
};
