#pragma once
#include "enemies/volley_attack.h"
#include "foundation/range_value.h"

// E11, the ring: fires rings of bullets in all directions. Each ring is turned by a random angle.
class E11Attack : public VolleyAttack {
public:
    int numberBullet = 10;            // bullets in one ring
    RangeIntValue randomAngle{0, 35}; // each ring is turned by a random angle, in degrees
    FIELDS(VolleyAttack, numberBullet, randomAngle)

    void AimTarget() override; // it always faces down

private:
    Routine Shoting() override;
    void Volley() override;
};
