#pragma once
#include "engine/object/object.h"

namespace engine {

// Converts points from an element's own units to world units.
struct Sheet {
    // `origin` is the element's point (0, 0) in the world. From there, `right` leads to its point (1, 0), and
    // `up` leads to (0, 1).
    Vec2 origin, right, up;
    Vec2 At(float x, float y) const { return origin + right * x + up * y; }

    Sheet(const Transform& transform, Vec2 from)
        : origin(transform.ToWorld(from)),
          right(transform.Right() * transform.Scale().x),
          up(transform.Up() * transform.Scale().y) {}
};

} // namespace engine
