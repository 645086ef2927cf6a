/*
 * Calculates turns, steps towards a target, damped motion and colours. Callers pass degrees, which
 * are converted only around the trigonometric functions. Nothing is stored here: SmoothDamp's
 * velocity lives with its caller.
 */
#include "engine/object/maths.h"
#include <charconv>

namespace engine {

Vec2 Rotated(Vec2 v, float degrees) {
    float c = std::cos(degrees / kDegrees), s = std::sin(degrees / kDegrees);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

float SignedAngle(Vec2 from, Vec2 to) {
    // The cross product and the dot product are both scaled by the two lengths, so the vectors
    // needn't be normalized.
    return std::atan2(from.x * to.y - from.y * to.x, Dot(from, to)) * kDegrees;
}

float WrapAngle(float degrees) {
    if (degrees >= 0 && degrees < 360)
        return degrees;
    // For -90, floor gives -1, so the result is 270.
    float wrapped = degrees - 360 * std::floor(degrees / 360);
    return wrapped < 360 ? wrapped : 0; // a tiny negative angle rounds up to 360
}

float LerpAngle(float from, float to, float t) {
    // From 350 to 10 the difference -340 wraps to 20, so halfway gives 360: the result itself
    // isn't wrapped.
    float turn = WrapAngle(to - from);
    return from + (turn > 180 ? turn - 360 : turn) * Clamp01(t);
}

Vec2 MoveTowards(Vec2 from, Vec2 to, float atMost) {
    Vec2 way = to - from;
    float length = way.Length();
    // The test for zero prevents a division by zero when `atMost` is negative.
    return length <= atMost || length == 0 ? to : from + way * (atMost / length);
}

float MoveTowards(float from, float to, float atMost) {
    return std::abs(to - from) <= atMost ? to : from + std::copysign(atMost, to - from);
}

// A critically damped spring. It is stable for any time step.
Vec2 SmoothDamp(Vec2 from, Vec2 to, Vec2& velocity, float smoothTime, float maxSpeed, float seconds) {
    if (seconds <= 0)
        return from;
    float pull = 2 / std::max(smoothTime, 0.0001f), x = pull * seconds;
    // Approximates exp(-x) and stays between 0 and 1 for positive x. For x = 1 it is 1 / 2.715,
    // about 0.368.
    float fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    Vec2 way = from - to;
    float furthest = maxSpeed * smoothTime, length = way.Length();
    if (length > furthest)
        way = way * (furthest / length);
    // After the limit above, this goal lies nearer than `to`, so a far target can't cause a huge
    // step.
    Vec2 goal = from - way;
    Vec2 change = (velocity + way * pull) * seconds;
    velocity = (velocity - change * pull) * fade;
    Vec2 place = goal + (way + change) * fade;
    if (Dot(to - from, place - to) > 0) { // doesn't move beyond `to`
        place = to;
        velocity = {};
    }
    return place;
}

Color Lerp(Color a, Color b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

std::optional<Color> ParseColor(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#')
        return {};
    uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // Parsing must reach the end: "#12G456" stops at the G and is refused. Eight digits just fit
    // into 32 bits.
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end)
        return {};
    // Without alpha the colour is opaque: "#FF8000" becomes FF8000FF.
    if (text.size() == 7)
        bits = bits << 8 | 0xFF;
    auto part = [&](int shift) { return float(bits >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

} // namespace engine
