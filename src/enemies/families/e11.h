#pragma once
#include "enemies/volley_attack.h"
#include "foundation/range_value.h"

// E11, the ring: fires rings of bullets all round, each turned a little against the last.
class E11Attack : public VolleyAttack {
public:
    int numberBullet = 10;            // in a ring
    RangeIntValue randomAngle{0, 35}; // degrees
    FIELDS(VolleyAttack, numberBullet, randomAngle)

    void AimTarget() override; // it stands upright

private:
    Routine Shoting() override;
    void Volley() override;
};
