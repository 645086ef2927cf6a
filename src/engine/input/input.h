#pragma once
// The input of this frame from fingers, mouse and keys. Controls get their touches from ui/pointer.h. The
// game reads keys through keyboard.h.
#include "engine/object/maths.h"
#include <span>
#include <string_view>

namespace engine {

// A finger on the screen, or the mouse while its button is held. A touch lasts at least two frames: it is
// Down in the first and Up in the last. If the system hasn't reported the press, the touch begins as Held.
struct Touch {
    enum Phase : uint8_t { Down, Held, Up } phase;
    int64_t finger;
    Vec2 place;        // pixels from the upper left of the game's part of the window
    bool lost = false; // the touch ended because the system cancelled it
};

struct Input {
    static constexpr int64_t kMouse = -1;

    static std::span<const Touch> Touches(); // the oldest first
    static Vec2 Wheel();                     // notches; up and right are positive
    static Vec2 Mouse();                     // the mouse's last known place, also while no button is held
    static std::string_view Typed();         // the text typed in this frame, after WantText(true)
    static void WantText(bool wanted);       // also shows a phone's keyboard

    // The system, tests and the pilot report input with these functions. The input takes effect in the next
    // frame.
    static void Press(Vec2 place, int64_t finger = kMouse);
    static void Move(Vec2 place, int64_t finger = kMouse);
    // Like Move, but begins a touch if this finger has none.
    static void Continue(Vec2 place, int64_t finger = kMouse);
    static void Release(int64_t finger = kMouse);
    static void LoseAll(); // cancels all touches, after a change of the window's focus or size
    static void Turn(Vec2 wheel);
    static void PressKey(std::string_view key);
    static void Type(std::string_view text);

    static void NextFrame(); // called by the frame loop
};

} // namespace engine
