#pragma once
#include "combat/play_field.h"
#include <algorithm>

inline bool IsFree(Vec2 place, const std::vector<Vec2>& taken, float distance) {
    return std::ranges::none_of(taken, [&](Vec2 other) { return Distance(place, other) < distance; });
}

// A random place in `area`, at least `distance` from all `taken` ones. The last of `draws` is used wherever it is.
inline Vec2 FreePlace(const Area& area, const std::vector<Vec2>& taken, float distance, int draws) {
    Vec2 place;
    do
        place = BorderHelper::GetWorldPointInsideArea(area);
    while (--draws > 0 && !IsFree(place, taken, distance));
    return place;
}

// Random places in `area`, at least `distance` apart as long as there is room.
inline std::vector<Vec2> Scatter(const Area& area, int number, float distance) {
    std::vector<Vec2> places;
    while (int(places.size()) < number)
        places.push_back(FreePlace(area, places, distance, 100));
    return places;
}
