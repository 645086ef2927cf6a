#pragma once
#include <cstdint>

namespace engine {

// One frame is 1/60 s, and so is one physics step. `scale` 0 stands for a paused game.
struct Clock {
    static constexpr float kStep = 1.0f / 60;
    static constexpr double kSlack = 1e-6; // sums of frames miss a round number by a hair

    static inline double now = 0,
                         real = 0; // seconds since start: of the game, which pauses, and of the player
    static inline float scale = 1;
    static inline float delta = 0; // this frame's share of `now`
    static inline uint64_t frame = 0;
};

} // namespace engine
