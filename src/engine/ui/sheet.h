#pragma once
#include "engine/object/object.h"

namespace engine {

// Converts points of an element to world units. The points are measured from its corner `from`, in its own
// units.
struct Sheet {
    // The corner in the world, and the steps that lead one unit to the right and one unit up from there.
    Vec2 origin, right, up;
    Vec2 At(float x, float y) const { return origin + right * x + up * y; }

    Sheet(const Transform& transform, Vec2 from)
        : origin(transform.ToWorld(from)),
          right(transform.Right() * transform.Scale().x),
          up(transform.Up() * transform.Scale().y) {}
};

} // namespace engine
