#pragma once
#include "pointer.h"
#include "rect.h"

namespace engine {

// Cuts off what lies outside its own rectangle, for the eye and for touches.
class Mask : public Component {
public:
    FIELDS(Component)
};

// Moves `content` under the finger. A drag that begins on a button scrolls and takes the click away.
class ScrollView : public PointerTarget {
public:
    Ref<Rect> viewport, content;
    bool horizontal = false, vertical = true;
    FIELDS(PointerTarget, viewport, content, horizontal, vertical)

    Vec2 NormalizedPosition() const; // 0..1 from the lower left: y 1 shows the top
    void SetNormalizedPosition(Vec2 position);
    void OnLateFrame() override;

private:
    friend struct Pointer;
    void Drag(Vec2 by);
    Vec2 velocity_;
    bool dragged_ = false;
};

} // namespace engine
