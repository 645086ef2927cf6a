#pragma once
// The directions of bullets that are fired together:
//
//     for (Vec2 way : Fan(firePoint->Up(), 5, 12))
//         Shoot(bullet, way);
#include "combat/play_field.h"
#include <ranges>

// Turns 0, 1, 2, 3, 4 into 0, 1, -1, 2, -2.
inline float Alternating(int place) {
    const float distance = float((place + 1) / 2);
    return place % 2 ? distance : -distance;
}

// Pairs(4) and Pairs(5): 1, -1, 2, -2.
inline auto Pairs(int number) {
    return std::views::iota(1, 1 + number / 2 * 2) | std::views::transform(Alternating);
}

// Directions around `aim`. An even `number` gives one more: Fan(aim, 4, 10) and Fan(aim, 5, 10) both return
// 0, 10, -10, 20, -20 degrees from `aim`.
inline auto Fan(Vec2 aim, int number, float spreadAngle) {
    return std::views::iota(0, 1 + number / 2 * 2) | std::views::transform([=](int i) {
               return i ? GamePlayHelper::RotateDirection(aim, Alternating(i) * spreadAngle) : aim;
           });
}

// Angles around `middle`. Ways(0, 3, 6): 0, 6, -6 degrees. Ways(0, 4, 6): -3, 3, -9, 9 degrees.
inline auto Ways(float middle, int number, float betweenAngle) {
    float first = number % 2 ? middle : middle - betweenAngle / 2;
    return std::views::iota(0, number) |
           std::views::transform([=](int i) { return first + Alternating(i) * betweenAngle; });
}

// Places in a row: the middle, and `besides` places beside it. An odd number gives one more: Abreast(3) and
// Abreast(4) both return 0, 1, -1, 2, -2.
inline auto Abreast(int besides) {
    return std::views::iota(0, 1 + (besides + 1) / 2 * 2) | std::views::transform(Alternating);
}

// Directions `step` degrees apart, clockwise from `first`.
inline auto Ring(Vec2 first, int number, float step) {
    return std::views::iota(0, std::max(number, 0)) | std::views::transform([=](int i) {
               return GamePlayHelper::RotateDirection(first, step * float(i));
           });
}

// `number` directions, with equal angles between them.
inline auto Ring(Vec2 first, int number) { return Ring(first, number, 360 / float(std::max(number, 1))); }

// The angle between two bullets of a ring, rounded down to whole degrees. 7 bullets: 51 degrees.
inline float WholeDegrees(int number) { return number > 0 ? float(360 / number) : 0; }
