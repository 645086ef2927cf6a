#pragma once
// The program's start and end, its options, and the focus of its window.
#include "engine/object/action.h"
#include <optional>
#include <string>
#include <utility>

namespace engine {

struct Application {
    static Event<bool> onFocus; // true: the window has got the focus; false: it has lost the focus
    // Sent when the program ends, before anything is destroyed. Also sent after the window was closed, after
    // Ctrl-C and after a signal from the system.
    static Event<> onQuit;

    // If false, the game stands still while the window has no focus.
    static inline bool runInBackground = false;

    static void Quit();             // ends the program after this frame
    static void Fail();             // ends the program with exit code 1; a box shows the log's newest error
    static bool Quitting();         // true while onQuit is sent, and afterwards
    static void SendToBackground(); // minimises the window
    // Only for a failure while the game closes. Shows `problem` in a box with two buttons: "Try again" and
    // `otherwise`. Returns true if the player presses "Try again" or closes the box.
    static bool AskToRetry(const std::string& problem, const char* otherwise);
    static inline bool (*pretendedAnswer)() = nullptr; // for tests: answers the question of AskToRetry
    static std::string Version();
    static bool IsAndroid();
    static void Vibrate(); // vibrates briefly, if the device can

    // Opens the window, loads the first scene and runs until the end. Returns the program's exit code.
    static int Run(int argc, char** argv);
};

// An option for developers, such as `--dev cheats`. For `--dev scene=Test`, Asked returns "Test". Each of
// these options is defined in the file that uses it.
class DeveloperOption {
public:
    explicit DeveloperOption(const char* usage) : usage_(usage), next_(std::exchange(first_, this)) {}
    std::optional<std::string> Asked() const;

    static bool Exists(std::string_view name);
    static std::string All(); // all options in a list: "cheats, scene=Test"

private:
    static inline constinit const DeveloperOption* first_ = nullptr;
    const char* usage_;
    const DeveloperOption* next_;
};

struct Network {
    static bool Reachable();                     // whether the device is connected to any network
    static inline std::optional<bool> pretended; // if set, Reachable returns this; for tests and the pilot
};

} // namespace engine
