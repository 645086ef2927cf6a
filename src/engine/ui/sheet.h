#pragma once
#include "engine/object/object.h"

namespace engine {

// Converts points from an element's own units to world units.
struct Sheet {
    // In world units: the point (0, 0), and the vectors from there to (1, 0) and (0, 1).
    Vec2 origin, right, up;
    Vec2 At(float x, float y) const { return origin + right * x + up * y; }

    Sheet(const Transform& transform, Vec2 from)
        : origin(transform.ToWorld(from)),
          right(transform.Right() * transform.Scale().x),
          up(transform.Up() * transform.Scale().y) {}
};

} // namespace engine
