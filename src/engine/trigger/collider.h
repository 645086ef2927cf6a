#pragma once
// What overlaps what. Nothing here pushes anything: a collider reports whatever it begins to overlap, still
// overlaps and no longer overlaps, to all components on its own object and on the other's. Which layers meet
// is the project's choice. Parts of one creature never do: a collider meets nothing on its own object, nor on
// those above and below it.
//
// Switching a collider on, or its object, makes everything inside enter again: pulses are made of that. One
// that is on for a single frame is looked at once.
#include "engine/object/object.h"

namespace engine {

class Collider : public Component {
public:
    enum Shape : uint8_t { Circle, Box, Edge, Polygon } shape = Circle;
    float radius = 0.5f;      // Circle
    Vec2 size{1, 1};          // Box
    Vec2 offset;              // of Circle and Box, in the object's own units
    Vec2 from, to;            // Edge
    float edgeRadius = 0;     // half an Edge's thickness
    std::vector<Vec2> points; // Polygon: convex, 3 to 8, counter-clockwise
    FIELDS(Component, shape, radius, size, offset, from, to, edgeRadius, points)

    void Check() const override;

private:
    friend class Triggers;
    void Attach(bool on) override;
    uint32_t number_ = 0; // a new number each time it is switched on; 0 while off
    uint32_t index_ = 0;  // in the list of its layer
    uint8_t list_ = 0;
};

// Moves its object in each step. The place itself is the transform's: whoever writes that moves the body.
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
    float distance = 0; // 0 for what the cast starts in
};

// What a cast found, nearest first; colliders that the cast starts in are ordered by their middles. The hits
// stay valid when the caller casts again while iterating. It allocates nothing.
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

// `direction` has length 1. A box lies across it. Casts see things where they are now; what has changed its
// layer is seen there from the next step on.
Hits CastCircle(Vec2 from, float radius, Vec2 direction, float distance, LayerMask layers);
Hits CastBox(Vec2 from, Vec2 size, Vec2 direction, float distance, LayerMask layers);
Hits CastRay(Vec2 from, Vec2 direction, float distance, LayerMask layers);
Hits OverlapCircle(Vec2 middle, float radius, LayerMask layers);

} // namespace engine
