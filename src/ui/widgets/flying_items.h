#pragma once
#include "foundation/prelude.h"

// Small pictures that burst out, stop for a moment, and fly to their counter, above everything else.
// `onArrive` is called for each.
struct FlyingItems {
    static constexpr int most = 8; // the highest number of pictures, also for larger amounts
    static void Fly(Picture picture, int count, Object& parent, Vec2 from, Vec2 to, const Action<>& onArrive);
};
