#pragma once
// What overlaps what. Nothing here pushes anything: a collider reports whatever it begins to overlap, still
// overlaps and no longer overlaps, to all components on its own object and on the other's.
//
// Switching a collider on, or its object, makes everything inside enter again: pulses are made of that. One
// that is on for a single frame is looked at once.
#include "../object/object.h"
#include <span>

namespace engine {

class Collider : public Component {
public:
    enum Shape : uint8_t { Circle, Box, Edge, Polygon } shape = Circle;
    float radius = 0.5f;      // Circle; an Edge may have one too
    Vec2 size{1, 1};          // Box
    Vec2 offset;              // of Circle and Box, in the object's own units
    Vec2 from, to;            // Edge
    std::vector<Vec2> points; // Polygon: convex, 3 to 8, counter-clockwise
    FIELDS(Component, shape, radius, size, offset, from, to, points)

    void Check() const override;

private:
    friend class Triggers;
    void Attach(bool on) override;
    uint32_t index_ = 0;
    uint32_t number_ = 0; // another one at each switching on; 0 while off
    Layer layer_;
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
    Vec2 point;
    float distance = 0; // 0 for what the cast starts in
};
// Nearest first; valid until the next cast. `direction` has length 1; a box lies across it.
std::span<const Hit> CastCircle(Vec2 from, float radius, Vec2 direction, float distance, LayerMask layers);
std::span<const Hit> CastBox(Vec2 from, Vec2 size, Vec2 direction, float distance, LayerMask layers);
std::span<const Hit> CastRay(Vec2 from, Vec2 direction, float distance, LayerMask layers);
std::span<const Hit> OverlapCircle(Vec2 middle, float radius, LayerMask layers);

} // namespace engine
