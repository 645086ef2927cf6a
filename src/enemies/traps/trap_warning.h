#pragma once
#include "foundation/range_value.h"

// A sign at the edge of the screen, where a trap will come in. It grows as the trap comes nearer.
class TrapWarning : public Component {
public:
    Need<Transform> triangle, glow;
    RangeFloatValue sizeRange{0.5f, 1.2f}; // the sign's scale when the trap is far, and near
    float offset = 15;                     // at this distance or more, the sign is smallest
    FIELDS(Component, triangle, glow, sizeRange, offset)

    // Shows the sign where a trap at `position` will cross the edge, or hides it if the trap won't cross it.
    void Follow(Vec2 position, Vec2 direction);
    void Updating(Vec2 position, Vec2 normal, float distance); // `normal` points from the edge to the outside
};
