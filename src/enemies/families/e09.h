#pragma once
#include "enemies/beam_attack.h"

// E09, the follower: turns slowly to the ship while its beam burns. If it has several beams, only the first
// beam hurts.
class E09Attack : public BeamAttack {
public:
    float aimRotateSpeed = 0.8f; // turning speed = aimRotateSpeed * remaining angle
    FIELDS(BeamAttack, aimRotateSpeed)

    void AimTarget() override;

protected:
    // The warning line keeps the width of its template.
    void StartWarning(Laser& warning) override { warning.SetAlphaLaser(1); }
    bool Hurts(const Laser& laser) const override { return &laser == lasers.front().Find(); }

private:
    float held_ = 0; // seconds since the beam was switched on
};
