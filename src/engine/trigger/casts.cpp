// A cast checks all colliders on its layers. Usually there are only a few.
#include "engine/trigger/outline.h"
#include "engine/trigger/triggers.h"

namespace engine {

// ---- hits, whose memory is reused

static auto& spare = *new std::vector<std::vector<Hit>>;

// Each living Hits has a vector of its own, so a cast made while going through other hits doesn't
// disturb them. Old hits are cleared here, on reuse.
Hits::Hits() {
    if (spare.empty())
        return;
    hits_ = std::move(spare.back());
    hits_.clear();
    spare.pop_back();
}
Hits::~Hits() {
    // A Hits that was moved from, or never held a hit, has no memory to give back.
    if (hits_.capacity() > 0)
        spare.push_back(std::move(hits_));
}

// ---- one collider

static Vec2 ToVec2(b2Vec2 v) { return {v.x, v.y}; }

// For a cast that begins inside the target. The point is where the cast's middle is nearest to the
// target, or the middle itself if the target covers it. With a target circle of radius 2 whose
// centre is 4 away, the factor 2 / 4 puts the point on the rim. `hit.distance` stays 0.
static void HitAtStart(const Outline& target, Vec2 from, Vec2 direction, Hit& hit) {
    auto [core, away] = NearestPoint(target, Outline(from, 0));
    hit.point = away > target.radius ? core + (from - core) * (target.radius / away) : from;
    hit.normal = -direction;
}

// Finds the first distance at which the two centres are `reach` apart, by a quadratic equation
// that needs a `direction` of length 1. With `start` (-5, 0), `direction` (1, 0) and `reach` 2,
// `along` is -5 and `inside` is 4, so the distance is 5 - 2 = 3 and the normal (-1, 0).
static bool HitRound(const Outline& target, const Outline& moving, Vec2 direction, float distance, Hit& hit) {
    Vec2 middle = ToVec2(target.corners[0]), start = ToVec2(moving.corners[0]) - middle;
    float reach = target.radius + moving.radius, along = Dot(start, direction);
    float inside = along * along - Dot(start, start) + reach * reach;
    hit.distance = -along - std::sqrt(std::max(inside, 0.0f));
    // A negative `inside` means that the path passes by; a negative distance means that the target
    // lies behind.
    if (inside < 0 || hit.distance < 0 || hit.distance > distance)
        return false;
    hit.normal = (start + direction * hit.distance) / reach;
    hit.point = middle + hit.normal * target.radius;
    return true;
}

static bool HitOnTheWay(const Outline& target, const Outline& moving, Vec2 direction, float distance,
                        Hit& hit) {
    if (target.count == 1 && moving.count == 1)
        return HitRound(target, moving, direction, distance, hit);
    b2ShapeCastInput input;
    input.proxyA.Set(target.corners, target.count, target.radius);
    input.proxyB.Set(moving.corners, moving.count, moving.radius);
    // The corners are already in world coordinates.
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.translationB = {direction.x * distance, direction.y * distance};
    b2ShapeCastOutput found;
    if (!b2ShapeCast(&found, &input))
        return false;
    hit.point = ToVec2(found.point);
    hit.normal = ToVec2(found.normal);
    // `lambda` is a fraction of the way: 0.25 of a distance of 8 is 2.
    hit.distance = found.lambda * distance;
    return true;
}

// ---- all colliders

struct Caster {
    static Hits Cast(const Outline& moving, Vec2 from, Vec2 direction, float distance, LayerMask layers) {
        Hits found;
        // A box around the whole way, for a cheap test before the exact ones. A circle of radius 1
        // that goes 6 to the right from (0, 0) gives the middle (3, 0) and the half size (4, 1),
        // so x runs from -1 to 7.
        Bounds way = BoundsOf(moving);
        Vec2 half = direction * (distance / 2);
        way.middle += half;
        way.half += {std::abs(half.x), std::abs(half.y)};
        for (int layer = 0; layer < Layer::kMost; ++layer) {
            if (!layers.Has(layer))
                continue;
            for (Collider* collider : Triggers::OnLayer(layer)) {
                if (!way.Overlaps(BoundsOf(*collider)))
                    continue;
                Outline target(*collider);
                Hit hit{collider};
                if (Overlap(target, moving)) // HitOnTheWay would miss a hit at the start of the way
                    HitAtStart(target, from, direction, hit);
                else if (!HitOnTheWay(target, moving, direction, distance, hit))
                    continue;
                found.hits_.push_back(hit);
            }
        }
        std::sort(found.hits_.begin(), found.hits_.end(), [from](const Hit& a, const Hit& b) {
            if (a.distance != b.distance)
                return a.distance < b.distance;
            // Hits at the start all have distance 0, so the nearer centre decides between them.
            return Distance(BoundsOf(*a.collider).middle, from) <
                   Distance(BoundsOf(*b.collider).middle, from);
        });
        return found;
    }
};

Hits CastCircle(Vec2 from, float radius, Vec2 direction, float distance, LayerMask layers) {
    return Caster::Cast(Outline(from, radius), from, direction, distance, layers);
}
Hits CastRay(Vec2 from, Vec2 direction, float distance, LayerMask layers) {
    return CastCircle(from, 0, direction, distance, layers);
}
Hits OverlapCircle(Vec2 middle, float radius, LayerMask layers) {
    // The way has no length, so every hit has distance 0 and the centres alone set the order.
    return CastCircle(middle, radius, {}, 0, layers);
}

Hits CastBox(Vec2 from, Vec2 size, Vec2 direction, float distance, LayerMask layers) {
    // `across` is `direction` turned clockwise by 90 degrees. For `direction` (0, 1) and size (2,
    // 4) the corners are (-1, -2), (1, -2), (1, 2) and (-1, 2). A zero `direction` would shrink
    // the box to a point.
    Vec2 along = direction * (size.y / 2), across = Vec2{direction.y, -direction.x} * (size.x / 2);
    Outline box(from - across - along, 0);
    box.Add(from + across - along);
    box.Add(from + across + along);
    box.Add(from - across + along);
    return Caster::Cast(box, from, direction, distance, layers);
}

} // namespace engine
