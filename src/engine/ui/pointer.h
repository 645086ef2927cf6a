#pragma once
// A touch reaches the topmost graphic under it that belongs to a PointerTarget. Every other graphic is
// decoration, and the touch goes through it.
#include "engine/object/object.h"

namespace engine {

// Every object that can be touched has a component of a class derived from this. A plain PointerTarget is a
// shield: it only keeps touches from reaching the elements below it.
class PointerTarget : public Component {
public:
    FIELDS(Component)

    virtual void OnPointerDown(Vec2) {} // world units
    virtual void OnPointerUp(Vec2) {}   // wherever the finger was lifted, also if the touch was cancelled
    virtual void OnPointerClick() {}    // lifted on the same target; after OnPointerUp
    virtual bool Interactable() const { return true; } // false: catches the touch and does nothing

    // The nearest enabled target: on this object, or else on one above it.
    static Ref<PointerTarget> Above(const Object& object);

    double Since() const { return since_; } // when it was last switched on, in real time

protected:
    void Attach(bool) override { since_ = Clock::real; }

private:
    double since_ = 0;
};

// Each finger, and the mouse, presses controls and moves lists on its own. A finger that nothing in the
// interface wants is on the play field. If several are there, the one that moves steers the ship. These
// functions tell about that finger; their results don't change during a frame.
struct Pointer {
    static bool Held();   // whether a finger steers
    static bool Down();   // whether it began to steer in this frame, perhaps in place of another
    static Vec2 Place();  // screen pixels from the upper left; without a finger, the last place
    static bool Clicks(); // whether a control's OnPointerClick runs at this moment

    // Blocks all touches while the hold lasts, for screens that count or load. A touch in progress ends
    // without a click.
    static Hold Block(const Component& holder);
    static bool Enabled(); // false while touches are blocked

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
