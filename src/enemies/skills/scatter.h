#pragma once
#include "combat/play_field.h"
#include <algorithm>

// Random places in `area`, at least `distance` apart as long as there is room.
inline std::vector<Vec2> Scatter(const Area& area, int number, float distance) {
    std::vector<Vec2> places;
    while (int(places.size()) < number) {
        Vec2 place;
        int draws = 0;
        do
            place = BorderHelper::GetWorldPointInsideArea(area);
        while (++draws < 100 &&
               std::ranges::any_of(places, [&](Vec2 other) { return Distance(place, other) < distance; }));
        places.push_back(place);
    }
    return places;
}
