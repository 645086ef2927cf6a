#pragma once
#include "enemies/volley_attack.h"

// E06, the hunter: its shots follow the ship for a while.
class E06Attack : public VolleyAttack {
public:
    float size = 1;        // of its bullets
    float atkSpeed = 0.4f; // series a second, without the time that they take
    FIELDS(VolleyAttack, size, atkSpeed)

private:
    Routine Shoting() override;
    void Volley() override;
    float pause_ = 0;
};
