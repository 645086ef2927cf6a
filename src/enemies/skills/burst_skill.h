#pragma once
#include "enemies/skills/beam_skill.h"

// Flies to the top of the screen and fires short laser bursts at random angles. A cone warns of each series
// of bursts, and a line warns of each burst. A burst hits only in its first frame.
class BurstSkill : public BeamSkill {
public:
    Need<Object> waring;                           // the warning cone
    Need<Transform> bursts;                        // turns the beam and its warning line
    float delayTime = 0.5f;                        // pause between the arrival and the first series of bursts
    int attackCount = 2, stackPerAttack = 5;       // number of series, and of bursts in each series
    float timePerAttack = 2;                       // seconds of warning before a series
    float timeLife = 0.4f, timePerShot = 1;        // seconds of a burst, and of the pause after it
    int startAnglePoint = -30, endAnglePoint = 30; // range of the bursts' angles, in degrees from the front
    float damagePercent = 1;
    float radius = 0.9f;       // a burst's full width
    bool aimsInFlight = false; // the creature faces the ship while it flies to the top of the screen
    FIELDS(BeamSkill, waring, bursts, delayTime, attackCount, stackPerAttack, timePerAttack, timeLife,
           timePerShot, startAnglePoint, endAnglePoint, damagePercent, radius, aimsInFlight)

    void Updating() override;
    void StopAttack() override;

protected:
    virtual int AttackCount() const { return attackCount; }

private:
    Routine Steps() override;
    Routine Series();
    Routine Announce(float seconds); // chooses the next burst's angle at random, and warns of the burst
    Routine Burst();
    bool flies_ = false;
};
