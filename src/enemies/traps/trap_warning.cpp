#include "enemies/traps/trap_warning.h"
#include "combat/play_field.h"

COMPONENT(TrapWarning);

void TrapWarning::Follow(Vec2 position, Vec2 direction) {
    // Example: a trap flies down and to the right. It comes into view when it is past both the top edge and
    // the left edge.
    Vec2 half = Vec2{ConfigIngameData::borderW, ConfigIngameData::borderH} / 2;
    Vec2 facing{std::copysign(1.0f, -direction.x), std::copysign(1.0f, -direction.y)};
    auto way = [](float side, float from, float speed) { return speed ? (side - from) / speed : -1; };
    Vec2 ways{way(facing.x * half.x, position.x, direction.x),
              way(facing.y * half.y, position.y, direction.y)};
    float distance = std::max(ways.x, ways.y);
    Vec2 entry = position + direction * distance;
    bool comes = distance > 0 && !BorderHelper::IsOutBound(entry, 0.01f);
    object.SetActive(comes);
    if (comes)
        Updating(entry, ways.x > ways.y ? Vec2{facing.x, 0} : Vec2{0, facing.y}, distance);
}

void TrapWarning::Updating(Vec2 position, Vec2 normal, float distance) {
    transform.SetLocalScale(sizeRange.GetRatioValue(Clamp01(1 - distance / offset)));
    transform.SetRotation(0);
    transform.SetPosition(position);
    glow->SetLocalPosition(normal * 0.55f);
    // The triangle lies inside the edge and, near a corner, also inside the other edge.
    Vec2 scale = transform.Scale(), place = position - normal * 0.5f * scale;
    Vec2 room = Vec2{ConfigIngameData::borderW, ConfigIngameData::borderH} / 2 - 0.6f * scale;
    place = {std::clamp(place.x, -room.x, room.x), std::clamp(place.y, -room.y, room.y)};
    // The pause button covers the upper right corner. There, the sign moves along the edge, or along its laser
    // wall.
    const Vec2 button = room - Vec2{2.7f, 2.8f};
    const bool isWall = distance == 0, movesDown = (isWall ? normal.y : normal.x) > 0.5f;
    if (place.x > button.x && place.y > button.y)
        place = movesDown ? Vec2{place.x, button.y} : Vec2{button.x, place.y};
    triangle->SetPosition(place);
}
