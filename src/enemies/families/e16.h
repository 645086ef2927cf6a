#pragma once
#include "enemies/volley_attack.h"

// E16, the twin serpent: fires pairs of bullets that swing from side to side.
class E16Attack : public VolleyAttack {
public:
    float amplitudeRange = 1.5f; // how far the bullets swing
    float cycleRange = 1;        // number of swings a second
    float damagePercent = 1;     // a bullet's damage, as a share of the enemy's attack
    FIELDS(VolleyAttack, amplitudeRange, cycleRange, damagePercent)

private:
    void Volley() override;
};
