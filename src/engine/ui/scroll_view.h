#pragma once
#include "engine/tween/tween.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"

namespace engine {

// Moves `content` under the finger, with inertia and elastic ends. A drag that begins on a button scrolls and
// takes the click away. What is cut off needs a Mask on the viewport.
class ScrollView : public PointerTarget {
public:
    Ref<Rect> viewport, content; // without a viewport: its own rectangle
    bool horizontal = false, vertical = true;
    FIELDS(PointerTarget, viewport, content, horizontal, vertical)

    void Check() const override;
    Vec2 NormalizedPosition() const; // 0..1 from the lower left: y 1 shows the top
    void SetNormalizedPosition(Vec2 position);
    void ScrollTo(Vec2 position, float seconds); // until a finger or the wheel wants something else
    void OnLateFrame() override;

    // Called by the pointer; `by` in world units.
    bool CanScroll(bool sideways) const;
    bool Stop();             // whether it moved too fast for a finger to aim at what it shows
    void Drag(Vec2 by);      // in each frame until the finger leaves it
    void Turn(Vec2 notches); // the mouse's wheel

private:
    // All in the view's own units.
    struct Range {
        Vec2 now, least, most; // the place of the content's upper left corner
    };
    const Rect& View() const;
    Range Measure() const;
    void Move(Vec2 by);
    void MoveTo(Vec2 position); // as NormalizedPosition counts
    Vec2 Glide();               // its way in a frame when no finger holds it

    Vec2 velocity_, moved_; // units a second; units in this frame
    Vec2 owed_;             // what is left to scroll of the wheel's turns
    bool dragged_ = false;  // in this frame
    float pace_ = 0;        // units in the last frame
    Tween scrolling_;       // of ScrollTo
};

} // namespace engine
