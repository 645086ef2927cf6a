#pragma once
#include "enemies/beam_attack.h"

// E09, the follower: doesn't turn while it warns, but follows the ship while its beam burns. If it has
// several beams, only the first one hurts.
class E09Attack : public BeamAttack {
public:
    float aimRotateSpeed = 0.8f; // turning speed = aimRotateSpeed * remaining angle
    FIELDS(BeamAttack, aimRotateSpeed)

    void AimTarget() override;

protected:
    // Unlike BeamAttack, doesn't change the line's width.
    void StartWarning(Laser& warning) override { SetAlpha(warning, 1); }
    bool Hurts(const Laser& laser) const override { return &laser == lasers.front().Find(); }

private:
    float held_ = 0; // seconds that the beam has burnt
};
