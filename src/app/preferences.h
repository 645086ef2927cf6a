#pragma once
#include "foundation/prelude.h"

// Settings of this device. They aren't part of the player's progress.
struct GamePrefData {
    static bool GetBool(std::string_view key, bool otherwise) {
        return Preferences::GetInt(key, otherwise) != 0;
    }
    static void SetBool(std::string_view key, bool value) { Preferences::SetInt(key, value); }

    // If true, the ship flies to the finger. Otherwise it moves as far as the finger drags.
    static bool MoveFocus() { return GetBool("moveType", false); }
    static void SetMoveFocus(bool focus) { SetBool("moveType", focus); }
};
