#pragma once
// Colliders report overlaps; they never push anything. When an overlap begins, goes on or ends, all
// components of both objects are told. assets/project.json says which layers collide. A collider never
// collides with others on its own object, its parents or its children, so an enemy doesn't hit its own parts.
//
// A collider that is switched off and on sends OnEnter again for everything inside. Effects use this to hit
// the same enemy repeatedly. A collider that is on for only one frame reports its overlaps, too.
#include "engine/object/object.h"

namespace engine {

class Collider : public Component {
public:
    enum Shape : uint8_t { Circle, Box, Edge, Polygon } shape = Circle;
    float radius = 0.5f;      // only for Circle
    Vec2 size{1, 1};          // only for Box
    Vec2 offset;              // for Circle and Box, in the object's own units
    Vec2 from, to;            // only for Edge
    float edgeRadius = 0;     // half an Edge's thickness
    std::vector<Vec2> points; // only for Polygon: 3 to 8 corners, convex, counter-clockwise
    FIELDS(Component, shape, radius, size, offset, from, to, edgeRadius, points)

    void Check() const override;

private:
    friend class Triggers;
    void Attach(bool on) override;
    uint32_t number_ = 0; // a new number each time the collider is switched on; 0 while it is off
    uint32_t index_ = 0;  // in the list of its layer
    uint8_t list_ = 0;
};

// Moves and turns its object in each step. To put the object elsewhere, set the position of its transform.
class Body : public Component {
public:
    Vec2 velocity;  // units a second
    float spin = 0; // degrees a second
    FIELDS(Component, velocity, spin)

private:
    friend struct Bodies;
    void Attach(bool on) override;
    uint32_t index_ = 0;
};

struct Hit {
    Ref<Collider> collider;
    Vec2 point{}, normal{};
    float distance = 0; // 0 if the cast starts inside the collider
};

// The colliders that a cast has hit, the nearest first. If the cast starts inside several colliders, the one
// with the nearest centre is first. The caller may cast again while it goes through the hits.
class Hits {
public:
    Hits();
    Hits(Hits&&) = default;
    ~Hits();

    bool empty() const { return hits_.empty(); }
    size_t size() const { return hits_.size(); }
    const Hit& operator[](size_t i) const { return hits_[i]; }
    const Hit& front() const { return hits_.front(); }
    const Hit* begin() const { return hits_.data(); }
    const Hit* end() const { return hits_.data() + hits_.size(); }

private:
    friend struct Caster;
    std::vector<Hit> hits_;
};

// `direction` has length 1. CastBox turns its box so that `size.y` lies along `direction`. Casts use the
// present positions of colliders, but notice a changed layer only from the next step on.
Hits CastCircle(Vec2 from, float radius, Vec2 direction, float distance, LayerMask layers);
Hits CastBox(Vec2 from, Vec2 size, Vec2 direction, float distance, LayerMask layers);
Hits CastRay(Vec2 from, Vec2 direction, float distance, LayerMask layers);
Hits OverlapCircle(Vec2 middle, float radius, LayerMask layers);

} // namespace engine
