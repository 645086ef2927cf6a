#pragma once
#include "enemies/skills/beam_skill.h"

// Flies to the top. A cone shows where its bursts will fall, then they do, one after another.
class BurstSkill : public BeamSkill {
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

protected:
    virtual int AttackCount() const { return attackCount; }

private:
    Routine Steps() override;
    bool aims_ = false;
};
