#pragma once
#include "enemies/volley_attack.h"

// E05, the fan: fires fans of bullets at the ship and flies to another place.
class E05Attack : public VolleyAttack {
public:
    int numberBullet = 3;   // an even number gives one bullet more: 4 gives 5
    float spreadAngle = 15; // degrees between two bullets
    FIELDS(VolleyAttack, numberBullet, spreadAngle)

private:
    Routine Shoting() override;
    void Volley() override;
};
