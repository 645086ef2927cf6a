#pragma once
// Finds what a player could press, by what it says. For lessons, the pilot and tests.
#include "engine/ui/pointer.h"
#include <string>

namespace engine {

struct Control {
    Ref<PointerTarget> target;
    Vec2 pixel;          // its middle, where a finger presses it
    std::string problem; // why that fails: absent, switched off, outside the screen, or what covers it
    explicit operator bool() const { return problem.empty(); }
};
// `wanted` is a text that the control shows, its object's name, or the name of the field that holds it on its
// screen. Among several, the first that a finger reaches.
Control FindControl(std::string_view wanted);
Control ReachControl(const Ref<PointerTarget>& target); // the same for one that is known

// Every control and shield that shows something, from back to front; also those that are covered or switched off.
std::vector<Control> SeenControls();
std::string PathOf(const Object& object); // "popups/PausePopup/panel/quit"

// Some label on the screen contains this, not hidden and not cut off by a list.
bool ShowsText(std::string_view part);

} // namespace engine
