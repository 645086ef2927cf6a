/*
 * Computes sizes and places for the children of an element. Arrange lets SizeChildren size them,
 * which also sets `cell_` and `columns_` for a grid, then fits the element around them and finally
 * walks through them again to place them. All these walks use EachArranged, so they count, size
 * and place the same children.
 */
#include "engine/ui/layout.h"

namespace engine {

COMPONENT(LayoutGroup);

template <class F> void LayoutGroup::EachArranged(Rect& rect, F call) {
    rect.object.EachChild([&](Object& child) {
        Rect* part = child.ActiveSelf() ? Rect::Of(child) : nullptr;
        if (part && !part->ignoreLayout)
            call(*part);
    });
}

// Sets the children's sizes first, then the element's size, and last the children's places.
void LayoutGroup::Arrange(Rect& rect) {
    if (!Enabled())
        return;
    const Vec2 frame{padding.left + padding.right, padding.top + padding.bottom};
    const Vec2 content = SizeChildren(rect, rect.resolved_ - frame);
    Grow(rect,
         {fitWidth ? content.x + frame.x : rect.resolved_.x,
          fitHeight ? content.y + frame.y : rect.resolved_.y},
         childAlignment);

    // Measured again, because Grow may have changed the element's size.
    const Vec2 room = rect.resolved_ - frame;
    // The alignment, measured from the upper left like all places in this function.
    const Vec2 share{childAlignment.x, 1 - childAlignment.y};
    const Vec2 start = Vec2{padding.left, padding.top} + (room - content) * share;
    Vec2 next = start;
    int place = 0, count = 0;
    EachArranged(rect, [&](Rect&) { ++count; });
    EachArranged(rect, [&](Rect& child) {
        const Vec2 size = child.resolved_;
        Vec2 corner = next;
        if (kind == Horizontal) {
            corner.y = padding.top + (room.y - size.y) * share.y;
            next.x += size.x + spacing.x;
        } else if (kind == Vertical) {
            corner.x = padding.left + (room.x - size.x) * share.x;
            next.y += size.y + spacing.y;
        } else {
            const int row = place / columns_, column = place % columns_;
            // With 5 children in 3 columns, the second row lacks one cell. If centred, it moves
            // right by half a cell.
            const int missing = std::max(0, (row + 1) * columns_ - count); // empty cells of the last row
            corner += (cell_ + spacing) * Vec2{float(column) + float(missing) * share.x, float(row)};
            ++place;
        }
        // Turns the corner into the pivot's place, with y pointing up. Size 100 x 40, a central
        // pivot and the corner {10, 20} give {60, -40}.
        child.position = {corner.x + size.x * child.pivot.x, size.y * (child.pivot.y - 1) - corner.y};
    });
}

// Returns how much room the children take together.
Vec2 LayoutGroup::SizeChildren(Rect& rect, Vec2 room) {
    int count = 0;
    EachArranged(rect, [&](Rect&) { ++count; });
    Vec2 each = room; // the room for each child
    if (kind == Grid) {
        // The width of a cell if all children shared one row: a room of 620, spacing 20 and 2
        // children give 300. With cells of 100 and `stretch` 2, they grow to 200.
        const float widest = (room.x + spacing.x) / float(std::max(count, 1)) - spacing.x;
        cell_ = each = cellSize * std::max(std::min(widest / cellSize.x, stretch), 1.0f);
        // The 0.01 keeps a rounding error from losing a column that fits exactly.
        columns_ = columns ? columns : int((room.x + spacing.x + 0.01f) / (cell_.x + spacing.x));
        columns_ = std::clamp(columns_, 1, std::max(count, 1));
    } else if (float& along = kind == Horizontal ? each.x : each.y; count) {
        // A room of 320 with 3 children and spacing 10 leaves 100 for each.
        const float gaps = (kind == Horizontal ? spacing.x : spacing.y) * float(count - 1);
        along = (along - gaps) / float(count);
    }

    Vec2 sum, most;
    EachArranged(rect, [&](Rect& child) {
        // Arrange measures places from the upper left corner, so the anchors must lie there.
        child.anchorMin = child.anchorMax = {0, 1};
        if (controlWidth || kind == Grid)
            child.size.x = each.x;
        if (controlHeight || kind == Grid)
            child.size.y = each.y;
        child.Resolve(&rect);
        // Adds a spacing after the last child too, which the results below take off again.
        sum += child.resolved_ + spacing;
        most = {std::max(most.x, child.resolved_.x), std::max(most.y, child.resolved_.y)};
    });
    if (!count)
        return {};
    if (kind == Grid) {
        const int rows = (count + columns_ - 1) / columns_;
        return (cell_ + spacing) * Vec2{float(columns_), float(rows)} - spacing;
    }
    return kind == Horizontal ? Vec2{sum.x - spacing.x, most.y} : Vec2{most.x, sum.y - spacing.y};
}

} // namespace engine
