#pragma once
// Finds the controls that a player can press, by their text or name. For tutorials, the mouse's wheel, the
// pilot and tests.
#include "engine/ui/pointer.h"
#include <string>

namespace engine {

struct Control {
    Ref<PointerTarget> target;
    Vec2 pixel;          // where a finger presses it
    std::string problem; // why a finger can't press it: absent, switched off, outside the screen, or covered
    explicit operator bool() const { return problem.empty(); }
};
// `wanted` is a text that the control shows, its object's name, or the name of the field that refers to it.
// If several controls match, the result is the first that a finger can press.
Control FindControl(std::string_view wanted);
Control ReachControl(const Ref<PointerTarget>& target); // whether and where a finger can press `target`

// All controls on the screen, from back to front. They include shields (see PointerTarget), and controls that
// are covered or disabled.
std::vector<Control> SeenControls();
std::string PathOf(const Object& object); // "popup/PausePopup/panel/quit"

// Whether any text on the screen contains `part`. Texts that are hidden or cut off by a list don't count.
bool ShowsText(std::string_view part);

} // namespace engine
