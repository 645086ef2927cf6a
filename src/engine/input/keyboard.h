#pragma once
#include <string_view>

namespace engine {

// Keys that went down in this frame, by name: "Escape", "G", "Down".
struct Keyboard {
    static bool Down(std::string_view key);
    static bool Back(); // Escape, or a phone's back key
};

} // namespace engine
