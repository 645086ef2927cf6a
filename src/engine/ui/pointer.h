#pragma once
// A touch reaches the topmost graphic under it that belongs to a PointerTarget. Every other graphic is decoration,
// and the touch goes through it.
#include "engine/object/object.h"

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

    double Since() const { return since_; } // when it was last switched on, in real time

protected:
    void Attach(bool) override { since_ = Clock::real; }

private:
    double since_ = 0;
};

// Every finger, and the mouse, presses controls and moves lists by itself. One that nothing in the interface wants has
// the field; of several there, the one that moves steers. Constant during a frame.
struct Pointer {
    static bool Held();   // a finger steers
    static bool Down();   // it takes hold in this frame, perhaps in place of another
    static Vec2 Place();  // screen pixels from the upper left; where the last one was when there is none
    static bool Clicks(); // a control hears OnPointerClick at this moment

    // No touch reaches anything while the hold lasts: for screens that count or load. A touch in progress is
    // taken away from its target, without a click.
    static Hold Block(const Component& holder);
    static bool Enabled(); // nobody blocks it

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
