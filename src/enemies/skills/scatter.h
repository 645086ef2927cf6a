#pragma once
#include "combat/play_field.h"
#include <algorithm>

inline bool IsFree(Vec2 place, const std::vector<Vec2>& taken, float distance) {
    return std::ranges::none_of(taken, [&](Vec2 other) { return Distance(place, other) < distance; });
}

// A random place in `area`, at least `distance` from all places in `taken`. Tries up to `draws` random
// places; if none is free, it returns the last one.
inline Vec2 FreePlace(const Area& area, const std::vector<Vec2>& taken, float distance, int draws) {
    Vec2 place;
    do
        place = BorderHelper::GetWorldPointInsideArea(area);
    while (--draws > 0 && !IsFree(place, taken, distance));
    return place;
}
