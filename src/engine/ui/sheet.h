#pragma once
#include "engine/object/object.h"

namespace engine {

// Converts places in an element's own units to places in the world.
struct Sheet {
    Vec2 origin, right, up; // one unit along each side
    Vec2 At(float x, float y) const { return origin + right * x + up * y; }

    Sheet(const Transform& transform, Vec2 from)
        : origin(transform.ToWorld(from)),
          right(transform.Right() * transform.Scale().x),
          up(transform.Up() * transform.Scale().y) {}
};

} // namespace engine
