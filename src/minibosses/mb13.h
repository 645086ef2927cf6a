#pragma once
#include "enemies/skills/beam_skill.h"

// MB13, the shears: two beams that close like scissors in front of it. Its other skill is BurstSkill.
class MB13Skill01AttackComponent : public BeamSkill {
public:
    Need<Transform> leftBlade, rightBlade; // each carries a beam and its warning line
    // Where the beams start, in degrees; how fast they close, in degrees a second.
    float angleStart = 30, bulletSpeed = 10;
    float duration = 4, deltaShot = 0.4f; // seconds of burning, and between two hits
    float damagePercent = 0.8f;           // share of the miniboss's attack
    float radius = 0.5f;                  // a beam's width
    FIELDS(BeamSkill, leftBlade, rightBlade, angleStart, bulletSpeed, duration, deltaShot, damagePercent,
           radius)

    void Initialize() override { Open(angleStart); }
    void Updating() override;
    void StopAttack() override; // the blades glide open again

private:
    Routine Steps() override;
    void Open(float angle);
    float angle_ = 0; // degrees between each beam and the miniboss's front
};
