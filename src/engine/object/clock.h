#pragma once
#include "engine/object/hold.h"
#include <cstdint>

namespace engine {

// One frame is 1/60 s, and so is one physics step. `scale` 0 stands for a paused game.
struct Clock {
    static constexpr float kStep = 1.0f / 60;
    static constexpr double kSlack = 1e-6; // sums of frames miss a round number by a hair

    static inline double now = 0,
                         real = 0; // seconds since the start: game time, which pauses, and real time
    static inline float scale = 1; // follows Slow; only tests set it
    static inline float delta = 0; // this frame's share of `now`
    static inline uint64_t frame = 0;

    // From the next frame on, the game runs at `pace`; at 0 it stands still. Of several holds the slowest counts.
    static Hold Slow(const Component& holder, float pace);

private:
    friend void AdvanceFrame();
    static void Tick();
};

} // namespace engine
