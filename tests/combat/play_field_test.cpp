/*
 * Tests the geometry of the field: its spawn edges, random points and the turning of shots. The
 * height of the field is a shared static value, so the tests that need it set it to 40 first.
 */
#include "combat/play_field.h"
#include <gtest/gtest.h>

namespace {

TEST(PlayField, KnowsItsBorders) {
    ConfigIngameData::borderH = 40;
    auto sidesEnd = [](AreaType type) {
        // A margin of 5 around the half sizes 10.25 and 20 gives 15.25 and 25. The top edge comes
        // first, and the last edge goes down the right side from its end, to the middle or to the
        // bottom depending on the area.
        auto edges = BorderHelper::GetListEdgeBorderSpawn(type, 5);
        EXPECT_EQ(edges[0].begin, (Vec2{-15.25f, 25}));
        EXPECT_EQ(edges[0].end, (Vec2{15.25f, 25}));
        EXPECT_EQ(edges.back().begin, edges[0].end);
        return edges.back().end;
    };
    EXPECT_EQ(sidesEnd(AreaType::OneHalf), (Vec2{15.25f, 0}));
    EXPECT_EQ(sidesEnd(AreaType::All), (Vec2{15.25f, -25}));
    EXPECT_EQ(BorderHelper::GetRandomPositionBorder(AreaType::CenterTop, 5), (Vec2{0, 25}));
    // A point exactly on the border still counts as inside.
    EXPECT_FALSE(BorderHelper::IsOutBound({15.25f, 25}));
    EXPECT_TRUE(BorderHelper::IsOutBound({15.26f, 0}));
}

TEST(PlayField, DrawsPointsAllOverItsUpperPart) {
    ConfigIngameData::borderH = 40;
    Vec2 least{0, 10}, most = least;
    for (int draw = 0; draw < 1000; ++draw) {
        Vec2 point = BorderHelper::GetPoinRandomInArea(AreaType::OneHalf);
        least = {std::min(least.x, point.x), std::min(least.y, point.y)};
        most = {std::max(most.x, point.x), std::max(most.y, point.y)};
    }
    // The extremes must come close to the corners without passing them by much. If the draws are
    // even, the typical gap after 1000 is about 0.02 units, so 0.4 leaves plenty of room.
    EXPECT_LT(Distance(least, {-10.25f, 0}), 0.4f);
    EXPECT_LT(Distance(most, {10.25f, 19}), 0.4f);
}

TEST(PlayField, TurnsShotsClockwise) {
    Vec2 right = GamePlayHelper::RotateDirection(kUp, 90);
    EXPECT_NEAR(right.x, 1, 1e-6);
    Vec2 left = GamePlayHelper::RotateDirection(kDown, 90);
    EXPECT_NEAR(left.x, -0.99952f, 1e-5) << "straight down is replaced by kAlmostDown first";
    EXPECT_NEAR(left.y, -0.03091f, 1e-5);
}

} // namespace
