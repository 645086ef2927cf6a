#pragma once
// The shape of a collider in world units: the hull of its corners, and a radius around it. A circle is one
// corner with a radius, a line has two corners.
#include "engine/trigger/collider.h"
#include <box2d/b2_distance.h>
#include <box2d/box2d.h>

namespace engine {

// An axis-aligned bounding box.
struct Bounds {
    Vec2 middle, half;

    bool Overlaps(const Bounds& other) const { // a NaN position overlaps nothing
        return std::abs(middle.x - other.middle.x) <= half.x + other.half.x &&
               std::abs(middle.y - other.middle.y) <= half.y + other.half.y;
    }
};

struct Outline {
    b2Vec2 corners[8];
    int count = 0;
    float radius = 0;

    Outline(Vec2 middle, float radius) : radius(radius) { Add(middle); }
    explicit Outline(const Collider& collider);
    void Add(Vec2 corner) { corners[count++] = {corner.x, corner.y}; }
};

Bounds BoundsOf(const Outline& outline);
inline float LongerSide(Vec2 scale) { return std::max(std::abs(scale.x), std::abs(scale.y)); }
inline Bounds BoundsOf(const Collider& collider) {
    if (collider.shape != Collider::Circle)
        return BoundsOf(Outline(collider));
    const Place& place = collider.transform.World();
    float radius = collider.radius * LongerSide(place.scale);
    return {place.ToOutside(collider.offset), {radius, radius}};
}

// The point of one hull that is nearest to another hull, and the distance between the hulls: 0 when they
// overlap. The radii around the hulls are ignored.
struct Approach {
    Vec2 point;
    float distance;
};
Approach NearestPoint(const Outline& on, const Outline& to);

inline bool Overlap(const Outline& a, const Outline& b) {
    return NearestPoint(a, b).distance <= a.radius + b.radius;
}

} // namespace engine
