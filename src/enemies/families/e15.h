#pragma once
#include "enemies/beam_attack.h"

// E15, the harpoon: dives to a place above the ship, shows a warning line, and hits everything on it once.
class E15Attack : public BeamAttack {
public:
    int bulletLength = 12; // how far above the ship it stops, and the length of its beam
    float attackSpeed = 5; // a dive lasts 5 / attackSpeed seconds
    Curve attackMoveCurve;
    float timeOffWarningLaserPercent = 0.5f; // after this share of its time, the line blinks and narrows
    FIELDS(BeamAttack, bulletLength, attackSpeed, attackMoveCurve, timeOffWarningLaserPercent)

    void Attacking() override { StartRoutine(Lunge()); }
    void AimTarget() override; // turns to the ship only while it warns
    void Check() const override;

protected:
    void StartWarning(Laser& warning) override;

private:
    Routine Lunge();
};
