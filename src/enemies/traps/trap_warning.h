#pragma once
#include "foundation/range_value.h"

// A warning sign at the screen's edge, where a trap will come in. The sign grows while the trap comes nearer.
class TrapWarning : public Component {
public:
    Need<Transform> triangle, glow;
    RangeFloatValue sizeRange{0.5f, 1.2f}; // the sign's scale when the trap is far, and near
    float offset = 15;                     // at this distance or more, the sign is smallest
    FIELDS(Component, triangle, glow, sizeRange, offset)

    // Shows the sign where the trap will come in. Hides the sign when the trap is in view or flies past the
    // screen.
    void Follow(Vec2 position, Vec2 direction);
    // `normal` points from the edge to the outside. `distance` is the trap's distance to the edge, or 0 for a
    // laser wall.
    void Updating(Vec2 position, Vec2 normal, float distance);
};
