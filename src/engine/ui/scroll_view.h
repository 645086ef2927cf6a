#pragma once
#include "engine/tween/tween.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"

namespace engine {

// Moves `content` with the finger, with inertia and elastic ends. A drag that begins on a button scrolls, and
// the button isn't clicked. Put a Mask on the viewport, so that only the content inside it is visible.
class ScrollView : public PointerTarget {
public:
    Ref<Rect> viewport, content; // without a viewport: its own rectangle
    bool horizontal = false, vertical = true;
    FIELDS(PointerTarget, viewport, content, horizontal, vertical)

    void Check() const override;
    Vec2 NormalizedPosition() const; // 0..1 from the lower left: y 1 shows the top
    void SetNormalizedPosition(Vec2 position);
    void ScrollTo(Vec2 position, float seconds); // a finger or the wheel stops it
    void OnLateFrame() override;

    // Called by the pointer; `by` in world units.
    bool CanScroll(bool sideways) const;
    bool Stop();             // returns whether it moved too fast for a finger to aim at its controls
    void Drag(Vec2 by);      // in each frame while the finger drags it
    void Turn(Vec2 notches); // the mouse's wheel

private:
    // All in the view's own units.
    struct Range {
        Vec2 now, least, most; // the place of the content's upper left corner
    };
    const Rect& View() const;
    Range Measure() const;
    void Move(Vec2 by);
    void MoveTo(Vec2 position); // 0..1, as in NormalizedPosition
    Vec2 Glide();               // how far it moves in a frame while no finger drags it

    Vec2 velocity_, moved_; // units a second; units in this frame
    Vec2 owed_;             // the part of the wheel's turns that is still to be scrolled
    bool dragged_ = false;  // in this frame
    float pace_ = 0;        // units in the last frame
    Tween scrolling_;       // of ScrollTo
};

} // namespace engine
