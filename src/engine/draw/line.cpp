#include "engine/draw/line.h"
#include "engine/draw/painter.h"

namespace engine {

COMPONENT(Line);
COMPONENT(Trail);

// A point of a ribbon.
struct Bead {
    Vec2 place;
    float width;
    Color color;
};

// Paints a ribbon through the points. Neighbouring pieces share their corners, so there is no gap at a turn.
static void PaintRibbon(Painter& painter, Picture picture, std::vector<Bead>& beads, Blend blend) {
    auto same = [](const Bead& a, const Bead& b) { return Distance(a.place, b.place) < 1e-4f; };
    beads.erase(std::unique(beads.begin(), beads.end(), same), beads.end());
    if (beads.size() < 2)
        return;
    float length = 0, passed = 0;
    for (size_t i = 1; i < beads.size(); ++i)
        length += Distance(beads[i - 1].place, beads[i].place);
    auto direction = [&](size_t i) { return (beads[i + 1].place - beads[i].place).Normalized(); };
    auto across = [&](size_t i) { // the vector from point i to the ribbon's right edge
        Vec2 before = direction(i ? i - 1 : 0), after = direction(std::min(i, beads.size() - 2));
        Vec2 middle = (before + after).Normalized();
        float longer = 1 / std::max(Dot(middle, after), 0.6f); // 0.6 prevents long spikes at sharp turns
        return Vec2{middle.y, -middle.x} * (beads[i].width / 2 * longer);
    };
    Vec2 side = across(0);
    for (size_t i = 0; i + 1 < beads.size(); ++i) {
        const Bead &from = beads[i], &to = beads[i + 1];
        Vec2 next = across(i + 1);
        float lower = 1 - passed / length;
        passed += Distance(from.place, to.place);
        float upper = 1 - passed / length;
        auto piece = [&](float inner, float outer) { // 0 is the left edge, 1 the right edge
            auto corner = [&](const Bead& bead, Vec2 half, float at, float along) {
                return Vertex{bead.place + half * (2 * at - 1), {at, along}, bead.color};
            };
            painter.Quad(picture,
                         {corner(from, side, inner, lower), corner(from, side, outer, lower),
                          corner(to, next, outer, upper), corner(to, next, inner, upper)},
                         blend);
        };
        if (from.width == to.width) {
            piece(0, 1);
        } else { // painted in two halves, because a whole picture would look bent where the width changes
            piece(0.5f, 0);
            piece(0.5f, 1);
        }
        side = next;
    }
}

void Line::Paint(Painter& painter) {
    static auto& beads = *new std::vector<Bead>;
    beads.clear();
    float last = float(std::max<size_t>(points.size(), 2) - 1);
    float end = endWidth < 0 ? startWidth : endWidth;
    for (size_t i = 0; i < points.size(); ++i) {
        float share = float(i) / last;
        beads.push_back({useWorldSpace ? points[i] : transform.ToWorld(points[i]),
                         Lerp(startWidth, end, share) * pictureWidth, Lerp(startColor, endColor, share)});
    }
    PaintRibbon(painter, picture, beads, blend);
}

void Trail::OnLateFrame() {
    Vec2 place = transform.Position();
    if (turns_.empty()) {
        turns_.assign(2, {place, Clock::now, {}});
        return;
    }
    Turn& newest = turns_.back();
    float seconds = float(Clock::now - newest.time);
    if (seconds <= 0)
        return;
    Vec2 pace = (place - newest.place) / seconds;
    constexpr float kSame = 0.5f; // units a second; a smaller change of the velocity is no turn
    if (Distance(pace, turns_[turns_.size() - 2].pace) > kSame) {
        newest.pace = pace;
        turns_.push_back({place, Clock::now, pace});
    } else {
        newest = {place, Clock::now, pace};
    }
    size_t old = 0;
    while (old + 2 < turns_.size() && turns_[old + 1].time < Clock::now - time)
        ++old;
    turns_.erase(turns_.begin(), turns_.begin() + long(old));
}

void Trail::Paint(Painter& painter) {
    if (time <= 0 || turns_.empty())
        return;
    static auto& beads = *new std::vector<Bead>;
    beads.clear();
    for (size_t i = turns_.size(); i-- > 0;) {
        const Turn& turn = turns_[i];
        float age = float(Clock::now - turn.time);
        Vec2 place = turn.place;
        if (age > time) { // the trail ends between this point and turns_[i + 1]
            place += turn.pace * (age - time);
            age = time;
        }
        float share = age / time;
        beads.push_back(
            {place, Lerp(width, endWidth, share) * widthMultiplier, Lerp(startColor, endColor, share)});
    }
    PaintRibbon(painter, picture, beads, blend);
}

} // namespace engine
