#pragma once
#include "foundation/prelude.h"

// The cards of a gained level.
struct ChooseModPopup {
    static void Open(Action<> onComplete) { onComplete(); } // there are none yet
};
