#pragma once
#include "engine/object/maths.h"
#include <random>

namespace engine {

// The game's random numbers. The same seed gives the same game.
struct Random {
    static void Seed(uint64_t seed);
    static int Range(int from, int below);    // never returns `below`; the bounds may be in any order
    static float Range(float from, float to); // can return both bounds
    static Vec2 InsideCircle(float radius = 1);

    // For std::shuffle and similar functions.
    static std::mt19937& Generator();
};

} // namespace engine
