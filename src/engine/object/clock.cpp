/*
 * Advances both clocks by one frame, game time at the slowest hold's pace.
 */
#include "engine/object/clock.h"

namespace engine {

static auto& slowings = *new Holds;

Hold Clock::Slow(const Component& holder, float pace) { return slowings.Add(holder, pace); }

void Clock::Tick() {
    static float held = 1;
    // A directly set scale survives until the slowest pace changes.
    if (float slowest = slowings.Least(1); slowest != held)
        scale = held = slowest;
    ++frame;
    delta = kStep * scale;
    now += scale / 60.0;
    real += 1 / 60.0;
}

} // namespace engine
