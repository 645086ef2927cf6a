#pragma once
// The program's window, for the engine's own modules. Tests and the pilot run without one.

namespace engine {

struct Window {
    static bool Open(); // false, with a line in the log, when there is no screen
    static void Close();
    static void Minimise();
    static void HearSystem(); // hands on what was reported since the last time
    static bool HasFocus();
    static void Show(); // what there is now
};

} // namespace engine
