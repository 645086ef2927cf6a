#pragma once
#include "engine/ui/pointer.h"
#include "ui/frames/layers.h"

// Taps on the screens at home as a patient player does. Each call plays frames until the screen has answered
// and is at rest again. If a control can't be reached, the pilot's script fails.
struct Hand {
    // Thrown when a lesson has begun, because then only the control that the lesson points at can be tapped.
    struct Interrupted {};

    static bool ScreenAtRest(); // no screen moves, and touches are on
    static void Settle();       // waits until the screen is at rest and no film runs

    static void Tap(std::string_view control);          // `control` is a name: see FindControl
    static void Tap(const Ref<PointerTarget>& control); // first scrolls the list to the control
    static bool TapIfThere(std::string_view control);

    // These two functions return without playing a frame.
    static void TapToContinue(); // taps low on the screen, where "Tap to continue" stands
    static void Dismiss();       // closes the top screen by its button, a tap beside it or the back key

    static Ref<Frame> TopScreen(); // the top popup, or the top panel if no popup is open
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
