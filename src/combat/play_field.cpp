/*
 * Computes places on and around the playing field: spawn edges, random points, bounds checks and
 * the borders that catch bullets. Everything is measured from the world's origin through
 * HalfField, so the results follow borderH when the camera changes it.
 */
#include "combat/play_field.h"
#include "foundation/random_helper.h"

COMPONENT(FitBorder);

// Half the field's width and height, each enlarged by `offset`. With a height of 25 and an offset
// of 1, this gives 11.25 and 13.5.
static Vec2 HalfField(float offset) {
    return Vec2{ConfigIngameData::borderW, ConfigIngameData::borderH} / 2 + Vec2{offset, offset};
}

// The fraction of the side edges, measured from the top, that belongs to the area. Types that use
// only the top edge get 0.
static float ShareOfSides(AreaType type) {
    switch (type) {
    case AreaType::All:
        return 1;
    case AreaType::OneHalf:
        return 0.5f;
    case AreaType::OneThirds:
        return 0.33f;
    case AreaType::TwoThirds:
        return 0.66f;
    case AreaType::OneQuarter:
        return 0.25f;
    case AreaType::ThreeQuarter:
        return 0.75f;
    default:
        return 0;
    }
}

std::vector<EdgeBorder> BorderHelper::GetListEdgeBorderSpawn(AreaType type, float offset) {
    auto [w, h] = HalfField(offset);
    std::vector<EdgeBorder> edges{{{-w, h}, {w, h}}};
    if (type == AreaType::RandomTop)
        return edges;
    if (type == AreaType::All)
        edges.push_back({{-w, -h}, {w, -h}});
    // The sides run from the top down to this height. With h = 12.5, OneQuarter ends at 12.5 - 25
    // * 0.25 = 6.25, OneHalf at 0, and All at -12.5, the bottom corner.
    float sidesEnd = h - 2 * h * ShareOfSides(type);
    edges.push_back({{-w, h}, {-w, sidesEnd}});
    edges.push_back({{w, h}, {w, sidesEnd}});
    return edges;
}

EdgeBorder BorderHelper::GetRandomEdge(AreaType type, float offset) {
    return RandomHelper::RandomInCollection(GetListEdgeBorderSpawn(type, offset));
}

Vec2 BorderHelper::GetPointMinArea(AreaType type) {
    // With a height of 25, OneQuarter begins at 12.5 - 6.25 = 6.25.
    return {-HalfField(0).x, HalfField(0).y - ConfigIngameData::borderH * ShareOfSides(type)};
}
Vec2 BorderHelper::GetPointMaxArea() { return HalfField(0) + kDown; }
Vec2 BorderHelper::GetPoinRandomInArea(AreaType type) {
    const Vec2 least = GetPointMinArea(type), most = GetPointMaxArea();
    return {Random::Range(least.x, most.x), Random::Range(least.y, most.y)};
}

Vec2 BorderHelper::GetRandomPositionBorder(AreaType type, float offset) {
    // A fixed point, so it is handled before a random edge is chosen.
    if (type == AreaType::CenterTop)
        return {0, HalfField(offset).y};
    return GetRandomEdge(type, offset).GetRandomMidPoint();
}

bool BorderHelper::IsOutBound(Vec2 position, float offset) {
    Vec2 half = HalfField(offset);
    // A position exactly on the limit still counts as inside. With the default offset of 5, the
    // limit for x is 10.25 + 5 = 15.25.
    return std::abs(position.x) > half.x || std::abs(position.y) > half.y;
}

Vec2 BorderHelper::GetRandomViewPointInsideArea(const Area& area) {
    return {Random::Range(area.pointBotLeft.x, area.pointTopRight.x),
            Random::Range(area.pointBotLeft.y, area.pointTopRight.y)};
}

Vec2 BorderHelper::GetWorldPointInsideArea(const Area& area) {
    return GetWorldPointInsideArea(GetRandomViewPointInsideArea(area));
}

Vec2 BorderHelper::GetWorldPointInsideArea(Vec2 viewPoint) {
    return Camera::Main()->ViewportToWorld(viewPoint);
}

bool BorderHelper::IsInsideView(Vec2 position) {
    Vec2 point = Camera::Main()->WorldToViewport(position);
    return point.x > 0 && point.x < 1 && point.y > 0 && point.y < 1;
}

Vec2 GamePlayHelper::RotateDirection(Vec2 direction, float angle) {
    // Catches directions within 2 degrees of straight down, on either side. The replacement
    // happens before the turn, so even an angle of 0 changes such a direction.
    if (std::abs(SignedAngle(direction, kDown)) < 2)
        direction = kAlmostDown;
    return Rotated(direction, -angle).Normalized();
}

void FitBorder::OnStart() {
    // A collider's position is its centre, so half its thickness is added to put its inner face
    // `offset` outside the field. The sizes of `left` and `top` also serve for `right` and `bot`,
    // so opposite boxes must be equally thick.
    Vec2 place = HalfField(offset) + Vec2{left->size.x, top->size.y} / 2;
    top->transform.SetPosition({0, place.y});
    bot->transform.SetPosition({0, -place.y});
    right->transform.SetPosition({place.x, 0});
    left->transform.SetPosition({-place.x, 0});
    // The distance between two opposite corners of the view, in world units.
    if (cameraBox)
        cameraBox->size = Camera::Main()->ViewportToWorld({1, 1}) - Camera::Main()->ViewportToWorld({0, 0});
}
