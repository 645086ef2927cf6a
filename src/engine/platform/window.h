#pragma once
// The program's window, for the engine's own modules. Tests and the pilot run without one.

#include <string>

namespace engine {

struct Window {
    static bool Open(); // false, with an error in the log, if there is no screen
    static void Close();
    static void Tell(const std::string& problem); // shows a box, and waits until the player closes it
    // Shows a box with two buttons: "Try again" and `otherwise`. Returns true if the player presses "Try
    // again" or closes the box.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static void Minimise();
    static void HandleSystemEvents(); // handles all events that the system has sent since the last call
    static bool HasFocus();
    static void Show(); // draws the current frame and shows it
};

} // namespace engine
