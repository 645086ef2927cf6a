#pragma once
#include "enemies/beam_attack.h"

// E15, the harpoon: dives to a place above the ship, shows a warning line, and fires a beam that hits once.
class E15Attack : public BeamAttack {
public:
    int bulletLength = 12; // the beam's length, and how far above the ship the harpoon stops to fire
    float attackSpeed = 5; // a dive lasts 5 / attackSpeed seconds
    Curve attackMoveCurve;
    // After this share of its time, the warning line blinks and narrows.
    float timeOffWarningLaserPercent = 0.5f;
    FIELDS(BeamAttack, bulletLength, attackSpeed, attackMoveCurve, timeOffWarningLaserPercent)

    void Attacking() override { StartRoutine(Lunge()); }
    void Check() const override;

protected:
    void StartWarning(Laser& warning) override;

private:
    Routine Lunge();
};
