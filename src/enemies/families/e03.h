#pragma once
#include "enemies/volley_attack.h"

// E03, the gunner: turns its barrel toward the ship and fires a straight burst, again and again.
class E03Attack : public VolleyAttack {
public:
    float atkSpeed = 0.5f; // after a burst, it waits 1 / atkSpeed seconds before it aims again
    FIELDS(VolleyAttack, atkSpeed)

    void AimTarget() override;
    void Check() const override;

private:
    Routine Shoting() override;
    void Volley() override;
    enum { Waits, Aims, Fires } does_ = Waits;
};
