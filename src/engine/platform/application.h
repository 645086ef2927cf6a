#pragma once
// The program as the system sees it: a window, its focus and its end.
#include "engine/object/action.h"
#include <optional>
#include <string>
#include <utility>

namespace engine {

struct Application {
    // Heard by whoever must save. Closing the window, Ctrl-C and the system's signals all come here. Without
    // focus the game stands still, as on a phone that shows something else.
    static Event<bool> onFocus; // true: gained
    static Event<> onQuit;      // sent before anything is torn down

    static inline bool runInBackground = false; // frames go on without the focus

    static void Quit();             // after this frame
    static void Fail();             // the same, with 1: the player reads the log's newest error first
    static bool Quitting();         // from the quit notice on
    static void SendToBackground(); // minimises the window
    // At the end, whether the player wants to try again what has failed; the other button says what happens otherwise.
    // False also when nobody can answer: without a window, or while the system shuts down.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static inline bool (*pretendedAnswer)() = nullptr; // for tests
    static std::string Version();
    static bool IsAndroid();
    static void Vibrate(); // briefly, where the device can

    // Opens the window, loads the first scene and runs until the end. Returns the program's exit code.
    static int Run(int argc, char** argv);
};

// What a developer can ask for at the start: "--dev cheats", or "--dev scene=Test", whose text is "Test". Each stands
// in the file that reads it; the program refuses a name that none of them has.
class DeveloperOption {
public:
    explicit DeveloperOption(const char* usage) : usage_(usage), next_(std::exchange(first_, this)) {}
    std::optional<std::string> Asked() const;

    static bool Exists(std::string_view name);
    static std::string All(); // what each is used like, as in "scene=Test"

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
    static bool Reachable();                     // some network, not only this device itself
    static inline std::optional<bool> pretended; // the answer that tests and the pilot get, on any machine
};

} // namespace engine
