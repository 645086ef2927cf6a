#pragma once
// The program as the system sees it: a window, its focus and its end.
#include "engine/object/action.h"
#include <optional>
#include <string>
#include <utility>

namespace engine {

struct Application {
    // Listen to these to save. Closing the window, Ctrl-C and the system's signals all send onQuit. Without
    // the focus the game stands still, as on a phone that shows another app.
    static Event<bool> onFocus; // true: gained
    static Event<> onQuit;      // sent while the whole game still exists

    static inline bool runInBackground = false; // whether frames go on without the focus

    static void Quit();             // ends the program after this frame
    static void Fail();             // ends it with exit code 1; a box shows the log's newest error
    static bool Quitting();         // true from onQuit on
    static void SendToBackground(); // minimises the window
    // Asks the player at the end whether to try again what has failed. `otherwise` is the other button's
    // text. Returns false also when nobody can answer: without a window, or while the system shuts down.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static inline bool (*pretendedAnswer)() = nullptr; // answers in place of the player, for tests
    static std::string Version();
    static bool IsAndroid();
    static void Vibrate(); // briefly, where the device can

    // Opens the window, loads the first scene and runs until the end. Returns the program's exit code.
    static int Run(int argc, char** argv);
};

// A value of the program's option --dev: "cheats", or "scene=Test", for which Asked returns "Test". Each is
// defined in the file that uses it, and the program refuses all others.
class DeveloperOption {
public:
    explicit DeveloperOption(const char* usage) : usage_(usage), next_(std::exchange(first_, this)) {}
    std::optional<std::string> Asked() const;

    static bool Exists(std::string_view name);
    static std::string All(); // a list of them: "cheats, scene=Test"

private:
    static inline constinit const DeveloperOption* first_ = nullptr;
    const char* usage_;
    const DeveloperOption* next_;
};

// Keys that went down in this frame, by name: "Escape", "G", "Down".
struct Keyboard {
    static bool Down(std::string_view key);
    static bool Back(); // Escape, or a phone's back key
};

struct Network {
    static bool Reachable();                     // whether the device is in any network
    static inline std::optional<bool> pretended; // the answer for tests and the pilot, on any machine
};

} // namespace engine
