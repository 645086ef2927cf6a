#pragma once
#include "combat/play_field.h"
#include <algorithm>

inline bool IsFree(Vec2 place, const std::vector<Vec2>& taken, float distance) {
    return std::ranges::none_of(taken, [&](Vec2 other) { return Distance(place, other) < distance; });
}

// Returns a random place in `area` that is at least `distance` from all places in `taken`. After `draws`
// tries, it returns any place in `area`.
inline Vec2 FreePlace(const Area& area, const std::vector<Vec2>& taken, float distance, int draws) {
    Vec2 place;
    do
        place = BorderHelper::GetWorldPointInsideArea(area);
    while (--draws > 0 && !IsFree(place, taken, distance));
    return place;
}
