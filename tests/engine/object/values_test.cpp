/*
 * Checks the engine's small helpers for values: formatted text, the log of errors, random numbers,
 * angles and steps towards a target. Several tests are tables of calls and expected results. The
 * random ones draw so often that a correct generator practically can't fail them by chance.
 */
#include "checks.h"
#include "engine/engine.h"
#include <climits>
#include <gtest/gtest.h>
#include <set>
using namespace engine;

namespace values_test {

// The digits after D are a minimum that leaves out the sign, so -42 with D3 becomes -042.
// Placeholders without a matching value stay as they are, and inserted text isn't searched for
// placeholders again.
TEST(Format, PutsValuesInTheirPlaces) {
    std::pair<std::string, const char*> cases[] = {
        {Format("{1} of {0}", 7, "three"), "three of 7"},
        {Format("{0:D2}:{1:D2}", 5, 12), "05:12"},
        {Format("{0:D3} {0:D1}", -42), "-042 -42"},
        {Format("{0}", INT64_MIN), "-9223372036854775808"},
        {Format("{0}%", 0.1f * 3), "0.3%"},
        {Format("{0} {1} {2}", 2.50f, 1.0 / 3, 100.0f), "2.5 0.3333333 100"},
        {Format("{1} {x} {} {0", 1), "{1} {x} {} {0"},
        {Format("{0}{0}", "{0}"), "{0}{0}"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text, expected);
}

TEST(Log, WritesEveryKindOfErrorEvenAfterManyOfOneKind) {
    testing::internal::CaptureStderr();
    for (int i = 0; i < 1000; ++i)
        Guarded("frame", nullptr, [] { throw std::runtime_error("the same again"); });
    // An int isn't a std::exception, so there is no message to write, and this counts as another
    // kind of error.
    Guarded("frame", nullptr, [] { throw 5; });
    std::string log = testing::internal::GetCapturedStderr();
    // 1001 errors must give fewer than 10 lines, so repeated ones are left out. ExpectErrors()
    // below still counts them all.
    EXPECT_LT(std::count(log.begin(), log.end(), '\n'), 10);
    EXPECT_TRUE(log.ends_with("error: frame: unknown exception\n"));
    ExpectErrors(1001);
}

// The second bound is excluded, even if it is the lower one: from 3 to 0 gives 3, 2 and 1. With
// equal bounds the result is that number.
TEST(Random, DrawsEveryNumberOfItsRange) {
    struct {
        int from, below;
        std::set<int> expected;
    } cases[] = {{0, 3, {0, 1, 2}}, {-2, 1, {-2, -1, 0}}, {4, 4, {4}}, {3, 0, {3, 2, 1}}};
    for (const auto& c : cases) {
        std::set<int> drawn;
        for (int i = 0; i < 200; ++i)
            drawn.insert(Random::Range(c.from, c.below));
        EXPECT_EQ(drawn, c.expected) << c.from << " to " << c.below;
    }
    int above = 0;
    for (int i = 0; i < 1000; ++i) {
        // The width of this range doesn't fit into an int. About half of the numbers must be
        // positive; the standard deviation is about 16, so a tolerance of 100 is ample.
        above += Random::Range(INT_MIN, INT_MAX) > 0;
        float share = Random::Range(0.1f, 0.3f);
        EXPECT_TRUE(share >= 0.1f && share <= 0.3f);
        EXPECT_LE(Random::InsideCircle(3).Length(), 3.00001f);
    }
    EXPECT_NEAR(above, 500, 100);
}

TEST(Random, RepeatsItselfWithTheSameSeed) {
    auto draw = [](uint64_t seed) {
        Random::Seed(seed);
        return std::tuple(Random::Range(0, 1000), Random::Range(0.0f, 1.0f), Random::InsideCircle());
    };
    EXPECT_EQ(draw(7), draw(7));
    // These seeds differ only in bit 40, so the upper half of the seed must count as well.
    EXPECT_NE(draw(7), draw(7 + (uint64_t(1) << 40)));
}

// LerpAngle() takes the shorter way and doesn't wrap its result: from 350 to 20 it is 30 degrees,
// and half of that leads to 365. A share above 1 ends at the target.
TEST(Maths, AnglesTurnCounterClockwiseFromUp) {
    struct {
        const char* what;
        float got, expected;
    } cases[] = {
        {"up", AngleOf(kUp), 0},
        {"left", AngleOf(kLeft), 90},
        {"right", AngleOf(kRight), -90},
        {"there and back", AngleOf(DirectionOf(-130)), -130},
        {"from right to up", SignedAngle(kRight, kUp), 90},
        {"wrapped", WrapAngle(-90), 270},
        {"wrapped often", WrapAngle(3 * 360 + 5), 5},
        {"slightly below 0", WrapAngle(-1e-9f), 0}, // must not be rounded to 360
        {"over the top", LerpAngle(350, 20, 0.5f), 365},
        {"over the top backwards", LerpAngle(20, 350, 0.5f), 5},
        {"behind its end", LerpAngle(0, 90, 2), 90},
    };
    for (const auto& c : cases)
        EXPECT_NEAR(c.got, c.expected, 1e-4f) << c.what;
}

TEST(Maths, MovesEndExactlyAtTheirTarget) {
    EXPECT_EQ(MoveTowards({0, 0}, {3, 4}, 10), (Vec2{3, 4}));
    // The distance is 0 here, so the direction must not be found by dividing by it. The same holds
    // for Normalized() of a zero vector below.
    EXPECT_EQ(MoveTowards({3, 4}, {3, 4}, 0), (Vec2{3, 4}));
    EXPECT_LT(Distance(MoveTowards({0, 0}, {3, 4}, 2.5f), {1.5f, 2}), 1e-6f);
    EXPECT_EQ(MoveTowards(5.0f, -5.0f, 3), 2);
    EXPECT_EQ(Vec2{}.Normalized(), Vec2{});

    Vec2 place, velocity, goal{10, 0};
    for (int frame = 0; frame < 120; ++frame) {
        Vec2 before = place;
        EXPECT_EQ(SmoothDamp(place, goal, velocity, 0.3f, 1000, 0), before) << "a pause moves nothing";
        place = SmoothDamp(place, goal, velocity, 0.3f, 1000, 1 / 60.0f);
        EXPECT_TRUE(place.x >= before.x && place.x <= goal.x) << frame;
        // Frame 17 is the 18th step, and 18 / 60 is 0.3 seconds, the smoothing time passed above.
        EXPECT_TRUE(frame != 17 || std::abs(place.x - 6) < 1) << "about 60% of the way after 0.3 seconds";
    }
    EXPECT_NEAR(place.x, goal.x, 0.01f);
}

} // namespace values_test
