/*
 * Draws from one shared generator, which starts from the system's random device until Seed is
 * called; an extra draw shifts the results after it.
 */
#include "engine/object/random.h"

namespace engine {

std::mt19937& Random::Generator() {
    static std::mt19937 generator(std::random_device{}());
    return generator;
}

void Random::Seed(uint64_t seed) {
    std::seed_seq both{uint32_t(seed), uint32_t(seed >> 32)};
    Generator().seed(both);
}

int Random::Range(int from, int below) {
    if (from == below)
        return from;
    int64_t span = int64_t(below) - from; // negative when the bounds are reversed
    // Scales a 32-bit draw to 0 up to |span| - 1: draw 2^31 with span 6 gives 3. Range(5, 2) has
    // span -3 and gives 5, 4 or 3.
    auto share = int64_t(uint64_t(Generator()()) * uint64_t(std::abs(span)) >> 32);
    return int(from + (span > 0 ? share : -share));
}

float Random::Range(float from, float to) {
    return std::lerp(from, to, float(double(Generator()()) / std::mt19937::max()));
}

Vec2 Random::InsideCircle(float radius) {
    // Without the square root, points would crowd at the centre.
    float angle = Range(0.0f, 360.0f), distance = radius * std::sqrt(Range(0.0f, 1.0f));
    return Rotated({0, distance}, angle);
}

} // namespace engine
