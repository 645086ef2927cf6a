#pragma once
#include "enemies/beam_attack.h"

// E09, the follower: stands still while it warns, but its beam turns after the ship.
class E09Attack : public BeamAttack {
public:
    float aimRotateSpeed = 0.8f; // share of the way that is left, a second
    FIELDS(BeamAttack, aimRotateSpeed)

    void AimTarget() override;

private:
    float held_ = 0; // seconds that the beam has burnt
};
