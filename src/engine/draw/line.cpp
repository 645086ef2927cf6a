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

static float LengthOf(const std::vector<Bead>& beads) {
    float length = 0;
    for (size_t i = 1; i < beads.size(); ++i)
        length += Distance(beads[i - 1].place, beads[i].place);
    return length;
}

// Paints a ribbon through the points. Neighbouring pieces share their corners, so there is no gap at a turn.
static void PaintRibbon(Painter& painter, Picture picture, std::vector<Bead>& beads, Blend blend) {
    auto same = [](const Bead& a, const Bead& b) { return Distance(a.place, b.place) < 1e-4f; };
    beads.erase(std::unique(beads.begin(), beads.end(), same), beads.end());
    if (beads.size() < 2)
        return;
    const float length = LengthOf(beads);
    float passed = 0;
    auto direction = [&](size_t i) { return (beads[i + 1].place - beads[i].place).Normalized(); };
    auto toRightEdge = [&](size_t i) {
        Vec2 before = direction(i ? i - 1 : 0), after = direction(std::min(i, beads.size() - 2));
        Vec2 middle = (before + after).Normalized();
        // The full corner of a very sharp turn would be a long spike, so the ribbon gets narrower there.
        constexpr float kSharpest = 0.45f;
        return Vec2{middle.y, -middle.x} * (beads[i].width / 2 / std::max(Dot(middle, after), kSharpest));
    };
    for (size_t i = 0; i + 1 < beads.size(); ++i) {
        const Bead &from = beads[i], &to = beads[i + 1];
        Vec2 side = toRightEdge(i), next = toRightEdge(i + 1);
        float lower = 1 - passed / length;
        passed += Distance(from.place, to.place);
        float upper = 1 - passed / length;
        auto corner = [&](float along, float at) { // at the left edge, `at` is 0; at the right edge, it is 1
            return Vertex{Lerp(from.place, to.place, along) + Lerp(side, next, along) * (2 * at - 1),
                          {at, Lerp(lower, upper, along)},
                          Lerp(from.color, to.color, along)};
        };
        auto paint = [&](float begin, float end, float inner, float outer) {
            painter.Quad(picture,
                         {corner(begin, inner), corner(begin, outer), corner(end, outer), corner(end, inner)},
                         blend);
        };
        if (from.width == to.width) {
            paint(0, 1, 0, 1);
            continue;
        }
        // Paints the piece in four parts, because a whole picture would look bent where the width changes.
        for (float edge : {0.0f, 1.0f}) {
            paint(0, 0.5f, 0.5f, edge);
            paint(0.5f, 1, 0.5f, edge);
        }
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
    if (tip > 0 && beads.size() > 1) {
        Bead neck = beads.front();
        neck.place = MoveTowards(neck.place, beads[1].place, tip * startWidth);
        beads.front().width /= 4;
        beads.insert(beads.begin() + 1, neck);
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
    const Vec2 lastPace = turns_[turns_.size() - 2].pace;
    constexpr float kSame = 0.5f; // units a second; a smaller change of the velocity is no turn
    if (Dot(pace, lastPace) < 0) {
        newest.isLast = true;
        turns_.insert(turns_.end(), 2, {place, Clock::now, pace});
    } else if (Distance(pace, lastPace) > kSame) {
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

// Makes a ribbon narrower and fainter, evenly along its length. If this depended on the age of its points, the ribbon
// would end in a cut edge when it has just begun, or when its object gets faster. A ribbon is never wider than
// long, because that would be a flat mark across its object's way.
static void Taper(std::vector<Bead>& beads) {
    const float length = LengthOf(beads);
    float left = length;
    for (size_t i = 0; i < beads.size() && length > 0; ++i) {
        if (i > 0)
            left -= Distance(beads[i - 1].place, beads[i].place);
        beads[i].width = std::min(beads[i].width, length) * left / length;
        beads[i].color.a *= left / length;
    }
}

void Trail::Paint(Painter& painter) {
    if (time <= 0)
        return;
    static auto& beads = *new std::vector<Bead>;
    beads.clear();
    Color color;
    for (size_t i = turns_.size(); i-- > 0;) {
        const Turn& turn = turns_[i];
        const float age = float(Clock::now - turn.time);
        if (beads.empty()) // a ribbon begins here. If the object has already left it, the whole ribbon fades
            color = startColor.WithAlpha(startColor.a * std::max(1 - age / time, 0.0f));
        const float tooOld = std::max(age - time, 0.0f);
        Vec2 place = turn.place + turn.pace * tooOld; // the trail can end between this point and the next
        beads.push_back({place, width * widthMultiplier, color});
        if (i == 0 || turns_[i - 1].isLast) {
            Taper(beads);
            PaintRibbon(painter, picture, beads, blend);
            beads.clear();
        }
    }
}

} // namespace engine
