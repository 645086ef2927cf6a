#pragma once
#include "enemies/volley_attack.h"

// E06, the hunter: its shots follow the ship for a while.
class E06Attack : public VolleyAttack {
public:
    float size = 1;        // the bullets' size
    float atkSpeed = 0.4f; // it waits 1 / atkSpeed seconds after a series, but only 0.5 after the first
    FIELDS(VolleyAttack, size, atkSpeed)

    void Check() const override;

private:
    Routine Shoting() override;
    void Volley() override;
    float pause_ = 0;
};
