#pragma once
#include "enemies/skills/beam_skill.h"

// Flies to the top centre and fires series of short laser bursts at random angles. A cone warns of each series, and
// the warning line shows the next burst during the pause before it. A burst hits once, in its first frame.
class BurstSkill : public BeamSkill {
public:
    Need<Object> waring;                           // the cone
    Need<Transform> bursts;                        // turns the beam and its warning line
    float delayTime = 0.5f;                        // pause between the arrival and the first series
    int attackCount = 2, stackPerAttack = 5;       // series, and bursts in each
    float timePerAttack = 2;                       // seconds of warning before a series
    float timeLife = 0.4f, timePerShot = 1;        // seconds that a burst shows, and the pause after it
    int startAnglePoint = -30, endAnglePoint = 30; // degrees from where it faces, without the end
    float damagePercent = 1;
    float radius = 0.9f;       // a burst's width
    bool aimsInFlight = false; // turns to the ship on its way to the top, not straight down
    FIELDS(BeamSkill, waring, bursts, delayTime, attackCount, stackPerAttack, timePerAttack, timeLife,
           timePerShot, startAnglePoint, endAnglePoint, damagePercent, radius, aimsInFlight)

    void Updating() override;
    void StopAttack() override;

protected:
    virtual int AttackCount() const { return attackCount; }

private:
    Routine Steps() override;
    Routine Series();
    Routine Announce(float seconds); // draws the next burst's angle and warns of it
    Routine Burst();
    bool flies_ = false;
};
