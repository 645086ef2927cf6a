#pragma once
#include "foundation/range_value.h"

// A sign at the edge of the screen, where a trap will come in. It grows as the trap comes nearer.
class TrapWarning : public Component {
public:
    Ref<Transform> triangle, glow;
    RangeFloatValue sizeRange{0.5f, 1.2f}; // far, near
    float offset = 15;                     // from here on it is far
    FIELDS(Component, triangle, glow, sizeRange, offset)

    // Where something that flies this way from outside meets the edge; hidden when it doesn't.
    void Follow(Vec2 position, Vec2 direction);
    void Updating(Vec2 position, Vec2 normal, float distance); // of the edge, outward
};
