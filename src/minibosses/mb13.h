#pragma once
#include "enemies/skills/beam_skill.h"

// MB13, the shears: two beams that close, or short bursts anywhere in a cone.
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

class MB13Skill02AttackComponent : public BeamSkill {
public:
    Ref<Object> waring;                            // shows the cone
    Ref<Transform> bursts;                         // turns the beam and its warning
    int attackCount = 2, stackPerAttack = 5;       // series, and bursts in each
    float timePerAttack = 1.2f;                    // of warning before a series
    float timePerShot = 0.4f, timeLife = 0.25f;    // of warning before a burst, and of that
    int startAnglePoint = -30, endAnglePoint = 30; // of the cone
    float damagePercent = 0.8f;
    FIELDS(BeamSkill, waring, bursts, attackCount, stackPerAttack, timePerAttack, timePerShot, timeLife,
           startAnglePoint, endAnglePoint, damagePercent)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    bool aims_ = false;
};
