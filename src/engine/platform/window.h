#pragma once
// The program's window, for the engine's own modules. Tests and the pilot run without one.

#include <string>

namespace engine {

struct Window {
    static bool Open(); // false, with a line in the log, when there is no screen
    static void Close();
    static void Tell(const std::string& problem); // in a box, also without a window; waits for the player
    // Whether to try again; the other button says what happens otherwise. False also without a window.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static void Minimise();
    static void HearSystem(); // passes on the system's events since the last call
    static bool HasFocus();
    static void Show(); // draws and presents the present frame
};

} // namespace engine
