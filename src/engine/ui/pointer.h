#pragma once
// Touches reach the topmost graphic under them, and from there the nearest object above it that listens.
#include "../object/object.h"

namespace engine {

// Put a class of this kind on whatever can be touched.
class PointerTarget : public Component {
public:
    FIELDS(Component)

    virtual void OnPointerDown(Vec2) {} // world units
    virtual void OnPointerUp(Vec2) {}   // wherever it was let go, also when the touch was taken away
    virtual void OnPointerClick() {}    // let go on the same target; after OnPointerUp
    virtual bool Interactable() const { return true; } // off: catches the touch and does nothing

    // The nearest one above that is switched on, itself first.
    static Ref<PointerTarget> Above(const Object& object);
};

// The first finger, or the mouse; when it is let go, the next one counts as newly pressed. Constant during a
// frame.
struct Pointer {
    static bool Down(); // went down in this frame
    static bool Held();
    static bool Up(); // let go in this frame
    static int TouchCount();
    static Vec2 Place();         // screen pixels from the upper left; of the last touch when there is none
    static bool OverInterface(); // began on, or is over, something that catches touches

    // Switched off, no touch reaches anything: for screens that count or load.
    static bool Enabled();
    static void SetEnabled(bool enabled); // takes a touch in progress away from its target, without a click

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
