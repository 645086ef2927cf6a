#pragma once
#include "enemies/volley_attack.h"

// E05, the fan: fires fans of bullets whose middle one is aimed at the ship, then flies to another place.
class E05Attack : public VolleyAttack {
public:
    int numberBullet = 3;   // an even number is rounded up to the next odd one
    float spreadAngle = 15; // degrees between two bullets
    FIELDS(VolleyAttack, numberBullet, spreadAngle)

private:
    Routine Shoting() override;
    void Volley() override;
};
