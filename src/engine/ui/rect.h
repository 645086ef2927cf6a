#pragma once
// Where an interface element lies. Its object's transform holds the place of its pivot; this adds a size and
// how both follow the parent's. All numbers are canvas units, 1080 across the screen. What code reads is
// always up to date.
#include "../object/object.h"

namespace engine {

class Rect : public Component {
public:
    // Both 0..1 of the parent, from the lower left. Apart, the element stretches with the parent.
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 position; // as loaded: see AnchoredPosition
    Vec2 size;     // as loaded: see SizeDelta
    FIELDS(Component, anchorMin, anchorMax, pivot, position, size)

    Vec2 AnchoredPosition() const; // of the pivot, from the anchors' own pivot point
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const; // how much larger than the anchors' distance
    void SetSizeDelta(Vec2 size);

    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    Vec2 Size() const;
    void SetWidth(float width); // keeps the anchors
    void SetHeight(float height);
    void SetPivot(Vec2 pivot); // keeps the place
    void SetAnchors(Vec2 min, Vec2 max);

    // The corners in the object's own units, and in the world.
    struct Box {
        Vec2 min, max;
        Vec2 Middle() const { return (min + max) * 0.5f; }
        bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    };
    Box LocalBox() const;
    Box WorldBox() const;

private:
    void Attach(bool on) override;
    void Settle() const; // follows the parent if that has changed since
    mutable Vec2 size_, parentSize_;
    mutable bool settled_ = false;
};

// Lays out everything that waits for it now. Reading a Rect does so by itself for the element and those above
// it.
void LayoutNow();

} // namespace engine
