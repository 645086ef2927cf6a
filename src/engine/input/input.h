#pragma once
// What fingers, mouse and keys did in this frame, as plain facts. ui/pointer.h makes events for widgets of
// it, and application.h has the keys.
#include "engine/object/maths.h"
#include <span>
#include <string_view>

namespace engine {

// The mouse is a finger while its button is held. A touch lasts at least two frames: in one it goes down, in
// a later one up. One that is first seen in the middle begins as held.
struct Touch {
    enum Phase : uint8_t { Down, Held, Up } phase;
    int64_t finger;
    Vec2 place;        // pixels from the upper left of the game's part of the window
    bool lost = false; // the touch ended because the system cancelled it
};

struct Input {
    static constexpr int64_t kMouse = -1;

    static std::span<const Touch> Touches(); // the one that began first comes first
    static Vec2 Wheel();                     // notches; up and right are positive
    static Vec2 Mouse();                     // where it was seen last, also without a button
    static std::string_view Typed();         // in this frame, while text is wanted
    static void WantText(bool wanted);       // also shows a phone's keyboard

    // Reported by the system, a test or the pilot, and true from the next frame on.
    static void Press(Vec2 place, int64_t finger = kMouse);
    static void Move(Vec2 place, int64_t finger = kMouse);
    static void Continue(Vec2 place, int64_t finger = kMouse); // also one whose press went unseen
    static void Release(int64_t finger = kMouse);
    static void LoseAll(); // the window lost its focus, or has a new size
    static void Turn(Vec2 wheel);
    static void PressKey(std::string_view key);
    static void Type(std::string_view text);

    static void NextFrame(); // called by the frame loop
};

} // namespace engine
