#pragma once
// A touch reaches the topmost graphic under it that belongs to a PointerTarget. Every other graphic is
// decoration, and the touch goes through it.
#include "engine/object/object.h"

namespace engine {

// Catches the touches on its object. Buttons and lists are derived from this class. A plain PointerTarget is
// a shield: it only keeps touches from reaching the elements behind it.
class PointerTarget : public Component {
public:
    bool sells = false; // quick taps on one spot buy only once, and never what has just appeared there
    FIELDS(Component, sells)

    virtual void OnPointerDown(Vec2) {} // the place is in world units
    virtual void OnPointerUp(Vec2) {} // called when the finger lifts or moves away, or the touch is cancelled
    virtual void OnPointerClick() {}  // called after OnPointerUp if the finger is lifted on the same control
    virtual bool Interactable() const { return true; } // false: catches the touch and does nothing

    // Returns the nearest enabled PointerTarget: on this object, or else on one of its parents.
    static Ref<PointerTarget> Above(const Object& object);

    bool FillsCanvas() const;               // true for the dimmed background of a popup, for example
    double Since() const { return since_; } // the real time at which it was last enabled

protected:
    void Attach(bool) override { since_ = Clock::real; }

private:
    double since_ = 0;
};

// Describes the finger that steers the ship: a finger that touches nothing of the interface. If there are
// several, the one that moves steers.
struct Pointer {
    static bool Held();   // whether a finger steers the ship; stays true while touches are blocked
    static bool Down();   // true in the frame in which a finger starts to steer the ship
    static Vec2 Place();  // screen pixels from the upper left; without a finger, the last place
    static bool Clicks(); // whether a control's OnPointerClick runs at this moment

    // Set this in each frame in which the mouse's arrow must not be seen.
    static inline bool hidesArrow = false;

    // Blocks all touches until the hold ends, for example while a scene loads. A touch in progress ends
    // without a click.
    static Hold Block(const Component& holder);
    static bool Enabled(); // false while touches are blocked
    // Call this when a loading screen has gone: only now does the player see the controls that it covered, so
    // quick taps don't press them yet.
    static void Uncover();

private:
    friend void AdvanceFrame();
    static void Dispatch();
};

} // namespace engine
