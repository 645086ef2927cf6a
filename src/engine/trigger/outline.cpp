/*
 * Turns a collider into corners in world coordinates with a radius around them, the common form
 * that casts work on. BoundsOf and NearestPoint then measure such outlines.
 */
#include "engine/trigger/outline.h"

namespace engine {

Outline::Outline(const Collider& c) {
    const Place& place = c.transform.World();
    switch (c.shape) {
    case Collider::Circle:
        // One number scales the radius, so a circle stays round even if its object is stretched
        // unevenly.
        radius = c.radius * LongerSide(place.scale);
        Add(place.ToOutside(c.offset));
        break;
    case Collider::Box:
        for (Vec2 corner : {Vec2{-0.5f, -0.5f}, Vec2{0.5f, -0.5f}, Vec2{0.5f, 0.5f}, Vec2{-0.5f, 0.5f}})
            Add(place.ToOutside(c.offset + corner * c.size));
        break;
    case Collider::Edge:
        radius = c.edgeRadius * LongerSide(place.scale);
        Add(place.ToOutside(c.from));
        Add(place.ToOutside(c.to));
        break;
    case Collider::Polygon:
        for (Vec2 corner : c.points)
            Add(place.ToOutside(corner));
        break;
    }
}

Bounds BoundsOf(const Outline& outline) {
    // Needs at least one corner. Corners (0, 0) and (4, 2) with radius 0.5 give the middle (2, 1)
    // and the half size (2.5, 1.5).
    Vec2 low{outline.corners[0].x, outline.corners[0].y}, high = low;
    for (int i = 1; i < outline.count; ++i) {
        low = {std::min(low.x, outline.corners[i].x), std::min(low.y, outline.corners[i].y)};
        high = {std::max(high.x, outline.corners[i].x), std::max(high.y, outline.corners[i].y)};
    }
    return {(low + high) / 2, (high - low) / 2 + Vec2{outline.radius, outline.radius}};
}

// Leaves both radii out, so the distance runs to the bare corners and sides; HitAtStart compares
// it with the radius itself.
Approach NearestPoint(const Outline& on, const Outline& to) {
    b2DistanceInput input;
    input.proxyA.Set(on.corners, on.count, 0);
    input.proxyB.Set(to.corners, to.count, 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    // Tells Box2D that there is no earlier result to start from.
    cache.count = 0;
    b2DistanceOutput found;
    b2Distance(&found, &cache, &input);
    return {{found.pointA.x, found.pointA.y}, found.distance};
}

} // namespace engine
