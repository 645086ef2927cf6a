#pragma once
#include "engine/ui/pointer.h"
#include "ui/frames/layers.h"

// A patient player's hand on the screens at home. Each call plays frames until the screen has answered and is at
// rest again. A control that can't be reached ends the pilot's script.
struct Hand {
    // Thrown instead, when the reason is that a lesson has begun.
    struct Interrupted {};

    static bool ScreenAtRest(); // no screen moves, and touches are on
    static void Settle();       // also sits through a film

    static void Tap(std::string_view control);          // see FindControl
    static void Tap(const Ref<PointerTarget>& control); // scrolls its list to it first
    static bool TapIfThere(std::string_view control);

    // These two play no frame.
    static void TapToContinue(); // low on the screen, where those words stand
    static void Dismiss();       // the top screen: by its button, by a tap beside it, or by the back key

    static Ref<Frame> TopScreen(); // the top popup, else the top panel
    static void BackTo(Ref<Frame> screen);

    // Taps `control`, and returns the screen that this must open.
    template <class Screen> static Ref<Screen> Open(const auto& control) {
        Tap(control);
        Ref<Screen> screen = TopScreen()->Get<Screen>();
        return screen ? screen : throw Unexpected(ClassName(&typeKey<Screen>));
    }

private:
    static std::runtime_error Unexpected(std::string_view wanted);
};
