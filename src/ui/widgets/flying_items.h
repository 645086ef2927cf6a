#pragma once
#include "foundation/prelude.h"

// Small pictures that burst out, hang for a moment, and rush to where they are counted, over everything. Each
// tells `onArrive`.
struct FlyingItems {
    static constexpr int most = 8; // pictures, whatever the count
    static void Fly(Picture picture, int count, Object& parent, Vec2 from, Vec2 to, const Action<>& onArrive);
};
