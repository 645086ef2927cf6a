#pragma once
// The ways in which bullets leave together:
//
//     for (Vec2 way : Fan(firePoint->Up(), 5, 12))
//         Shoot(bullet, way);
#include "combat/play_field.h"
#include <ranges>

// 1, -1, 2, -2 ...: an odd one out is left behind.
inline auto Pairs(int number) {
    return std::views::iota(0, number / 2 * 2) |
           std::views::transform([](int i) { return float(i % 2 ? -1 : 1) * float(i / 2 + 1); });
}

// One ahead and pairs beside it, so many degrees apart. An even number gives one more.
inline auto Fan(Vec2 aim, int number, float spreadAngle) {
    return std::views::iota(0, 1 + number / 2 * 2) | std::views::transform([=](int i) {
               float turn = float(i % 2 ? 1 : -1) * float((i + 1) / 2) * spreadAngle;
               return i ? GamePlayHelper::RotateDirection(aim, turn) : aim;
           });
}

// Angles to both sides of a middle, so many degrees apart. An even number leaves the middle free.
inline auto Ways(float middle, int number, float betweenAngle) {
    float first = number % 2 ? middle : middle - betweenAngle / 2;
    return std::views::iota(0, number) | std::views::transform([=](int i) {
               return first + float(i % 2 ? 1 : -1) * float((i + 1) / 2) * betweenAngle;
           });
}

// Places in a row: 0 and so many beside it, 1, -1, 2, -2 ... An odd number gives one more.
inline auto Abreast(int besides) {
    return std::views::iota(0, 1 + (besides + 1) / 2 * 2) |
           std::views::transform([](int i) { return float(i % 2 ? 1 : -1) * float((i + 1) / 2); });
}

// All round.
inline auto Ring(Vec2 first, int number) {
    return std::views::iota(0, number) | std::views::transform([=](int i) {
               return GamePlayHelper::RotateDirection(first, 360.0f * float(i) / float(number));
           });
}
