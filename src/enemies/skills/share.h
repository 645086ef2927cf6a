#pragma once
// Computes damage from a creature's attack. There are three rules of rounding:
//
//     Fire(RoundedUp(1.5f)); // an attack of 101 deals 152
//     Fire(Truncated(1.5f)); // 151
//     Fire(WholeTimes(1.5f)); // 101
#include <cmath>

struct Share {
    float percent = 1; // 1.5 is 150 % of the attack
    bool roundsUp = false;

    int Of(int attack) const;
};

inline Share RoundedUp(float percent) { return {percent, true}; }
inline Share Truncated(float percent) { return {percent, false}; }
inline Share WholeTimes(float percent) { return {std::trunc(percent), false}; }
