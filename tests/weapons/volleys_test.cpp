/*
 * Checks the shots that each kind of pattern row puts into a Volley, without a ship or a field.
 * Fire makes a row with its default values, lets the caller change it, fills a volley and reduces
 * each shot to a Flight. The first test compares whole lists, so the number and the order of the
 * shots count as well as their directions. The second looks at the waves of weaving bullets, which
 * a Flight leaves out.
 */
#include "weapons/patterns/pattern_data.h"
#include <gtest/gtest.h>

namespace {

// A bullet: where it starts, its angle in degrees, and the `side` of its Shot.
struct Flight {
    float x, angle;
    int side = 0;
    // Compares floats exactly. That works because Fire rounds the angles to whole degrees, while x
    // must match the written number to the last bit.
    friend bool operator==(const Flight&, const Flight&) = default;
    friend std::ostream& operator<<(std::ostream& out, const Flight& f) {
        return out << f.x << "/" << f.angle << "/" << f.side;
    }
};
using Flights = std::vector<Flight>;

// Angles are measured from the shot to straight up, so shots to the left have negative ones.
template <class Row> Flights Fire(auto change, bool homing = false) {
    Row row;
    change(row);
    Volley volley{kUp, homing, {}};
    row.Fill(volley);
    Flights flights;
    for (const Shot& shot : volley.shots)
        flights.push_back({shot.offset.x, std::round(SignedAngle(shot.direction, kUp)), shot.side});
    return flights;
}

TEST(Volleys, HaveTheShapeOfTheirPattern) {
    struct {
        const char* what;
        Flights fired, wanted;
    } cases[] = {
        {"one ahead", Fire<ShotBasicPatternInfo>([](auto&) {}), {{0, 0}}},
        {"pairs, without the odd one",
         Fire<ShotDoublePatternInfo>([](auto& row) { row.numberBullet = 5; }),
         {{-0.5f, 0, -1}, {0.5f, 0, 1}, {-0.7f, 0, -1}, {0.7f, 0, 1}}},
        {"an even fan, whose homing bullets cross over",
         Fire<ShotSplitterPatternInfo>([](auto& row) { row.numberBullet = 4; }),
         {{0, 0}, {0, 9, -1}, {0, -9, 1}, {0, 18, -1}, {0, -18, 1}}},
        {"a stream",
         Fire<ShotGatlingPatternInfo>([](auto& row) {
             row.numberBullet = 3;
             row.spreadAngle = 0;
         }),
         {{0, 0}, {0, 0}, {0, 0}}},
        {"a ragged fan, left side first",
         Fire<ShotGunPatternInfo>([](auto& row) {
             // Both ends of the range are equal, which leaves nothing to chance: the steps are 5
             // degrees each.
             row.distance = {5, 5};
         }),
         {{0, 0}, {0, -5}, {0, -10}, {0, 5}, {0, 10}}},
        {"homing bullets, without an extra one in the middle",
         Fire<ShotGunPatternInfo>([](auto& row) { row.spreadAngle = 0; }, true),
         {{0, 0}, {0, 0}, {0, 0}, {0, 0}}},
        {"four arms",
         Fire<ShotXPatternInfo>([](auto& row) {
             // Three bullets an arm make 12 shots. Neighbouring arms meet, so 0, 90, -90 and 180
             // degrees each appear twice.
             row.numberBullet = 3;
             row.angleDistance = 45;
         }),
         {{0, 0},
          {0, 45},
          {0, 90},
          {0, 0},
          {0, -45},
          {0, -90},
          {0, 180},
          {0, 135},
          {0, 90},
          {0, 180},
          {0, -135},
          {0, -90}}},
        {"weaving pairs", Fire<ShotTwistedPlasmaPatternInfo>([](auto&) {}), {{-0.5f, 0, -1}, {0.5f, 0, 1}}},
    };
    for (const auto& [what, fired, wanted] : cases)
        EXPECT_EQ(fired, wanted) << what;
}

TEST(Volleys, GiveARandomWaveToAllButTheFirstPair) {
    ShotTwistedPlasmaPatternInfo row;
    // Two pairs: shots 0 and 1 keep the base values, shots 2 and 3 draw theirs from the ranges.
    row.numberBullet = 4;
    row.amplitudeRange = row.cycleRange = {2, 3};
    Volley volley;
    row.Fill(volley);
    EXPECT_EQ(volley.shots[0].amplitude, row.amplitudeBase);
    EXPECT_EQ(volley.shots[1].cycles, row.cycleBase);
    // Each bullet of the second pair draws its own amplitude; they don't share one.
    EXPECT_NE(volley.shots[2].amplitude, volley.shots[3].amplitude);
    EXPECT_GE(volley.shots[2].cycles, 2);
}

} // namespace
