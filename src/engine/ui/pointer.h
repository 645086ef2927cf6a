#pragma once
// A touch reaches the topmost graphic under it that belongs to a PointerTarget. Every other graphic is decoration,
// and the touch goes through it.
#include "../object/object.h"

namespace engine {

// Put a class of this kind on whatever can be touched. A plain one is a shield: it only catches the touch.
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

// The first finger, or the mouse, until another one comes down on something that catches touches. When it is let go,
// the next one counts as newly pressed, but presses nothing that has come to lie under it. Constant during a frame.
struct Pointer {
    static bool Down(); // went down in this frame
    static bool Held();
    static bool Up(); // let go in this frame
    static int TouchCount();
    static Vec2 Place();         // screen pixels from the upper left; of the last touch when there is none
    static bool OverInterface(); // began on, or is over, something that catches touches

    // No touch reaches anything while the hold lasts: for screens that count or load. A touch in progress is
    // taken away from its target, without a click.
    static Hold Block(const Component& holder);
    static bool Enabled(); // nobody blocks it

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
