#pragma once
// A skill that burns: lines show where its beams will be, then they are there.
//
//     Routine Steps() override {
//         co_await Warn(1);
//         co_await Burn(2, 0.3f);
//     }
//
// One that also charges starts that beside the warning: StartRoutine(Charge()).
// Beams and lines are objects below the creature, switched off: see templates/lasers. They look along their upper side;
// whoever wants them to sweep turns them in Updating.
#include "combat/effects/laser.h"
#include "enemies/skills/charged_skill.h"

class BeamSkill : public ChargedSkill {
public:
    std::vector<Ref<Laser>> warningLines, lasers;
    float timeOffLaserPercent = 1; // of its time: then a beam grows thin
    FIELDS(ChargedSkill, warningLines, lasers, timeOffLaserPercent)

    void StopAttack() override;

protected:
    bool Warns() const { return warns_; } // most take aim until it is over
    Routine Warn(float seconds);
    // They hurt every so many seconds, the first time after as many.
    Routine Burn(float seconds, float deltaDamage, float damagePercent = 1);

private:
    bool warns_ = false;
};
