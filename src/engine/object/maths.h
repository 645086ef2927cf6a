#pragma once
// Points, angles and colours. Angles are degrees, counter-clockwise; 0 points up. All results are 32-bit
// floats.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

inline constexpr float kPi = 3.14159265f;
inline constexpr float kDegrees = 180 / kPi;

struct Vec2 {
    float x = 0, y = 0;

    float Length() const { return std::sqrt(x * x + y * y); }
    Vec2 Normalized() const { // a zero vector stays zero
        float length = Length();
        return length > 1e-5f ? Vec2{x / length, y / length} : Vec2{};
    }
    Vec2& operator+=(Vec2 by) { return *this = {x + by.x, y + by.y}; }
    Vec2& operator-=(Vec2 by) { return *this = {x - by.x, y - by.y}; }
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend Vec2 operator*(float f, Vec2 a) { return a * f; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
    friend Vec2 operator/(Vec2 a, Vec2 b) { return {a.x / b.x, a.y / b.y}; }
    friend bool operator==(Vec2, Vec2) = default;
};

inline constexpr Vec2 kUp{0, 1}, kDown{0, -1}, kLeft{-1, 0}, kRight{1, 0};

inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
inline float Clamp01(float t) { return std::clamp(t, 0.0f, 1.0f); }
inline float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * Clamp01(t); }

// Turns counter-clockwise.
Vec2 Rotated(Vec2 v, float degrees);
// How far `to` is turned from `from`, -180 to 180, counter-clockwise positive.
float SignedAngle(Vec2 from, Vec2 to);
// The rotation of something whose upper side looks along `direction`.
inline float AngleOf(Vec2 direction) { return std::atan2(-direction.x, direction.y) * kDegrees; }
inline Vec2 DirectionOf(float degrees) { return Rotated(kUp, degrees); }
// The same angle from 0 up to 360.
float WrapAngle(float degrees);
// Turns the short way round.
float LerpAngle(float from, float to, float t);
Vec2 MoveTowards(Vec2 from, Vec2 to, float atMost);
float MoveTowards(float from, float to, float atMost);
// Follows a moving target smoothly, about `smoothTime` seconds behind it. The caller keeps `velocity` between
// the calls.
Vec2 SmoothDamp(Vec2 from, Vec2 to, Vec2& velocity, float smoothTime, float maxSpeed, float seconds);

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    friend bool operator==(Color, Color) = default;
};
Color Lerp(Color a, Color b, float t);
// Reads "#RRGGBB" or "#RRGGBBAA". Returns nothing for any other text.
std::optional<Color> ParseColor(std::string_view text);

// Position, rotation and scale at one level of the transform tree.
struct Place {
    Vec2 position;
    float rotation = 0, cos = 1, sin = 0;
    Vec2 scale{1, 1};

    void Turn(float degrees) {
        if (degrees == rotation)
            return;
        rotation = WrapAngle(degrees);
        cos = std::cos(rotation / kDegrees);
        sin = std::sin(rotation / kDegrees);
    }
    Vec2 ToOutside(Vec2 inside) const {
        Vec2 p = inside * scale;
        return {position.x + p.x * cos - p.y * sin, position.y + p.x * sin + p.y * cos};
    }
    Vec2 ToInside(Vec2 outside) const {
        Vec2 d = outside - position;
        Vec2 p{d.x * cos + d.y * sin, d.y * cos - d.x * sin};
        return {scale.x ? p.x / scale.x : 0, scale.y ? p.y / scale.y : 0};
    }
};

} // namespace engine
