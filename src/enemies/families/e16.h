#pragma once
#include "enemies/volley_attack.h"

// E16, the twin serpent: fires pairs of bullets that weave through each other.
class E16Attack : public VolleyAttack {
public:
    float amplitudeRange = 1.5f; // how far they swing
    float cycleRange = 1;        // how often a second
    float damagePercent = 1;     // share of its attack
    FIELDS(VolleyAttack, amplitudeRange, cycleRange, damagePercent)

private:
    void Volley() override;
};
