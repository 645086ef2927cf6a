#pragma once
// A touch reaches the topmost graphic under it that belongs to a PointerTarget. Every other graphic is
// decoration, and the touch goes through it.
#include "engine/object/object.h"

namespace engine {

// Every object that can be touched has a component of a class derived from this. A plain PointerTarget is a
// shield: it only keeps touches from reaching the elements behind it.
class PointerTarget : public Component {
public:
    FIELDS(Component)

    virtual void OnPointerDown(Vec2) {} // the place is in world units
    virtual void OnPointerUp(Vec2) {} // called wherever the finger is lifted, also if the touch was cancelled
    virtual void OnPointerClick() {}  // called after OnPointerUp if the finger is lifted on the same control
    virtual bool Interactable() const { return true; } // false: catches the touch and does nothing

    // Returns the nearest enabled PointerTarget: on this object, or else on one of its parents.
    static Ref<PointerTarget> Above(const Object& object);

    double Since() const { return since_; } // when it was last switched on, in real time

protected:
    void Attach(bool) override { since_ = Clock::real; }

private:
    double since_ = 0;
};

// Each finger, and the mouse, presses controls and moves lists on its own. A finger that touches nothing of
// the interface is on the play field. If several fingers are there, the one that moves steers the ship. Held,
// Down and Place describe the finger that steers; their results don't change during a frame.
struct Pointer {
    static bool Held();   // whether a finger steers the ship
    static bool Down();   // whether a finger began to steer in this frame, also if another one steered before
    static Vec2 Place();  // screen pixels from the upper left; without a finger, the last place
    static bool Clicks(); // whether a control's OnPointerClick runs at this moment

    // Blocks all touches until the hold ends, for example while a scene loads. A touch in progress ends
    // without a click.
    static Hold Block(const Component& holder);
    static bool Enabled(); // false while touches are blocked

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
