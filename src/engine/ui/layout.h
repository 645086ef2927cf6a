#pragma once
// Arranges the active children in a row, a column or a grid.
#include "engine/ui/rect.h"

namespace engine {

class LayoutGroup : public Component, public Layout {
public:
    enum Kind : uint8_t { Horizontal, Vertical, Grid } kind = Vertical;
    Sides padding;
    Vec2 spacing;
    // {0.5, 1} aligns the children to the middle of the upper edge. When the element grows, this point stays
    // in its place.
    Vec2 childAlignment{0.5f, 1};
    Vec2 cellSize{100, 100}; // only for a Grid
    // Only for a Grid: if there is a single row, its cells grow until they fill the width, but at most to so
    // many times `cellSize`.
    float stretch = 1;
    int columns = 0;                                  // only for a Grid; 0: as many as fit
    bool controlWidth = false, controlHeight = false; // children fill the room; neighbours share it equally
    bool fitWidth = false, fitHeight = false;         // the element takes the size of its children
    FIELDS(Component, kind, padding, spacing, childAlignment, cellSize, stretch, columns, controlWidth,
           controlHeight, fitWidth, fitHeight)

    void Check() const override { RequireRect(*this); }
    void Arrange() { Due(*this); } // call it after changing one of these fields

private:
    void Attach(bool) override { Arrange(); }
    void Arrange(Rect& rect) override;
    bool FollowsChildren() const override { return fitWidth || fitHeight; }
    template <class F> static void EachArranged(Rect& rect, F call);
    Vec2 SizeChildren(Rect& rect, Vec2 room);
    int columns_ = 1;
    Vec2 cell_; // `cellSize`, stretched
};

} // namespace engine
