#pragma once
// The program's window, for the engine's own modules. Tests and the pilot run without one.

#include <string>

namespace engine {

struct Window {
    static bool Open(); // false, with an error in the log, if there is no screen
    static void Close();
    static void Tell(const std::string& problem); // shows a box, also without a window; waits for the player
    // Asks in a box whether to try again. `otherwise` is the other button's text. Returns false also without
    // a window.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static void Minimise();
    static void HandleSystemEvents(); // passes on the system's events since the last call
    static bool HasFocus();
    static void Show(); // draws the current frame and shows it
};

} // namespace engine
