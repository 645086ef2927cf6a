#pragma once
#include "engine/object/hold.h"
#include <cstdint>

namespace engine {

// One frame is 1/60 s, and so is one physics step. `scale` 0 stands for a paused game.
struct Clock {
    static constexpr float kStep = 1.0f / 60;
    static constexpr double kSlack = 1e-6; // tolerance for the rounding errors of summed frames

    // Seconds since the start, counted in frames. In a pause, `now` (game time) stops, and `real` (real time)
    // goes on.
    static inline double now = 0, real = 0;
    static inline float scale = 1; // set through Slow; only tests set it directly
    static inline float delta = 0; // by how much `now` grew in this frame
    static inline uint64_t frame = 0;

    // From the next frame on, the game runs at `pace`; 0 stops it. If there are several holds, the slowest
    // counts.
    static Hold Slow(const Component& holder, float pace);

private:
    friend void AdvanceFrame();
    static void Tick();
};

} // namespace engine
