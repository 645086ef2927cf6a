#pragma once
// The directions of bullets that are fired together:
//
//     for (Vec2 way : Fan(firePoint->Up(), 5, 12))
//         Shoot(bullet, way);
#include "combat/play_field.h"
#include <ranges>

// 0, 1, -1, 2, -2 ... for the places 0, 1, 2, 3, 4 ...
inline float Alternating(int place) {
    const float distance = float((place + 1) / 2);
    return place % 2 ? distance : -distance;
}

// Returns `number` values: 1, -1, 2, -2 ... An odd `number` gives one value fewer.
inline auto Pairs(int number) {
    return std::views::iota(1, 1 + number / 2 * 2) | std::views::transform(Alternating);
}

// One direction along `aim` and pairs beside it, `spreadAngle` apart. An even `number` gives one direction
// more.
inline auto Fan(Vec2 aim, int number, float spreadAngle) {
    return std::views::iota(0, 1 + number / 2 * 2) | std::views::transform([=](int i) {
               return i ? GamePlayHelper::RotateDirection(aim, Alternating(i) * spreadAngle) : aim;
           });
}

// Angles to both sides of `middle`, `betweenAngle` apart. An even `number` leaves the middle free.
inline auto Ways(float middle, int number, float betweenAngle) {
    float first = number % 2 ? middle : middle - betweenAngle / 2;
    return std::views::iota(0, number) |
           std::views::transform([=](int i) { return first + Alternating(i) * betweenAngle; });
}

// Places in a row: 0 in the middle, and `besides` places at 1, -1, 2, -2 ... An odd `besides` gives one place
// more.
inline auto Abreast(int besides) {
    return std::views::iota(0, 1 + (besides + 1) / 2 * 2) | std::views::transform(Alternating);
}

// Directions `step` degrees apart, clockwise from `first`.
inline auto Ring(Vec2 first, int number, float step) {
    return std::views::iota(0, std::max(number, 0)) | std::views::transform([=](int i) {
               return GamePlayHelper::RotateDirection(first, step * float(i));
           });
}

// Directions spread evenly over the whole circle.
inline auto Ring(Vec2 first, int number) { return Ring(first, number, 360 / float(std::max(number, 1))); }

// The angle between two bullets of a ring, in whole degrees. For 7 bullets it is 51, so one gap is wider.
inline float WholeDegrees(int number) { return number > 0 ? float(360 / number) : 0; }
