#pragma once
#include "engine/tween/tween.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"

namespace engine {

// Moves `content` with the finger, with inertia and elastic ends. A drag that begins on a button scrolls, and
// the button isn't clicked. Put a Mask on the viewport, so that only the content inside it is visible.
class ScrollView : public PointerTarget {
public:
    Ref<Rect> viewport, content; // if `viewport` isn't set: the list's own rectangle
    bool horizontal = false, vertical = true;
    FIELDS(PointerTarget, viewport, content, horizontal, vertical)

    void Check() const override;
    Vec2 NormalizedPosition() const; // 0..1 from the lower left: y 1 shows the top
    void SetNormalizedPosition(Vec2 position);
    void ScrollTo(Vec2 position, float seconds); // a finger or the wheel stops it
    void OnLateFrame() override;

    // The pointer calls these four functions.
    bool CanScroll(bool sideways) const;
    bool Stop();             // returns whether the list moved too fast for a finger to aim at its controls
    void Drag(Vec2 by);      // called in each frame while the finger drags the list; `by` is in world units
    void Turn(Vec2 notches); // scrolls with the mouse's wheel

private:
    // Where the content is, and between which limits it can move. In canvas units.
    struct Range {
        Vec2 now, least, most; // the place of the content's upper left corner, and its limits
    };
    const Rect& View() const;
    Range Measure() const;
    void Move(Vec2 by);
    void MoveTo(Vec2 position); // 0..1, as in NormalizedPosition
    Vec2 Glide();               // how far the list moves in a frame while no finger drags it

    Vec2 velocity_, moved_; // velocity_: canvas units a second; moved_: canvas units in this frame
    Vec2 owed_;             // how far the list still has to scroll after a turn of the wheel
    bool dragged_ = false;  // whether a finger has dragged the list in this frame
    float pace_ = 0;        // how many canvas units the list moved in the last frame
    Tween scrolling_;       // the movement that ScrollTo has started
};

} // namespace engine
