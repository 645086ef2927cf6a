#pragma once
// Arranges the active children one after another, or in a grid; the element can grow to hold them.
#include "rect.h"

namespace engine {

struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;
    RECORD(left, right, top, bottom)
};

class LayoutGroup : public Component {
public:
    enum Kind : uint8_t { Horizontal, Vertical, Grid } kind = Vertical;
    Padding padding;
    Vec2 spacing;
    Vec2 childAlignment{0.5f, 1};                     // 0..1 from the lower left
    Vec2 cellSize{100, 100};                          // Grid
    int columns = 0;                                  // Grid; 0: as many as fit
    bool controlWidth = false, controlHeight = false; // children take the width or height that is there
    bool fitWidth = false, fitHeight = false;         // the element takes its children's
    FIELDS(Component, kind, padding, spacing, childAlignment, cellSize, columns, controlWidth, controlHeight,
           fitWidth, fitHeight)

    void Arrange();

private:
    void Attach(bool on) override;
};

// Takes no part in its parent's layout.
class IgnoreLayout : public Component {
public:
    FIELDS(Component)
};

} // namespace engine
