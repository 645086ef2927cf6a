#pragma once
#include "engine/ui/pointer.h"
#include "ui/frames/layers.h"

// Taps on the game's menus. After a tap, the game runs until the screen's animations have ended. If a control
// can't be tapped, the pilot's script fails.
struct Hand {
    // Thrown when a lesson has begun. A lesson allows only taps on its own control.
    struct Interrupted {};

    static bool ScreenAtRest(); // no screen is animated, and the game accepts touches
    static void Settle();       // waits until no screen is animated and no video is playing

    static void Tap(std::string_view control);          // `control` is a name: see FindControl
    static void Tap(const Ref<PointerTarget>& control); // first scrolls the list to the control
    static bool TapIfThere(std::string_view control);

    // These two functions don't wait after the tap.
    static void TapToContinue(); // taps low on the screen, where "Tap to continue" stands
    static void Dismiss();       // closes the top screen by its button, a tap beside it or the back key

    static Ref<Frame> TopScreen(); // the top popup, or the top panel if no popup is open
    static void BackTo(Ref<Frame> screen);

    // Taps `control` and returns the screen that opens. Fails if another screen opens.
    template <class Screen> static Ref<Screen> Open(const auto& control) {
        Tap(control);
        Ref<Screen> screen = TopScreen()->Get<Screen>();
        return screen ? screen : throw Unexpected(ClassName(&typeKey<Screen>));
    }

private:
    static std::runtime_error Unexpected(std::string_view wanted);
};
