#pragma once
#include "enemies/beam_attack.h"

// E15, the harpoon: dives to a place above the ship, shows its line, and pierces everything on it at once.
class E15Attack : public BeamAttack {
public:
    int bulletLength = 12; // how far above; its beam is as long
    float attackSpeed = 5; // dives in 5 / attackSpeed seconds
    Curve attackMoveCurve;
    FIELDS(BeamAttack, bulletLength, attackSpeed, attackMoveCurve)

    void Attacking() override { StartRoutine(Lunge()); }

private:
    Routine Lunge();
};
