/*
 * Checks the arithmetic of stats, how modifiers are recognized when they are removed, and how
 * stats are read from data. The same modifiers go into an IntStat and a FloatStat, which differ in
 * rounding: the first rounds up to a whole number, the second to four decimals.
 */
#include "foundation/stat.h"
#include <gtest/gtest.h>

namespace stat_test {

using enum StatModType;

TEST(Stat, Rounds) {
    struct Case {
        float base;
        std::vector<StatModifier> modifiers;
        // Rounding goes up, not away from zero: 22.5 becomes 23 and -2.5 becomes -2. A result too
        // large for an int becomes the largest int.
        int rounded;
        float exact;
    };
    // Flat values come first, then the sum of PercentAdd, then each PercentMult by itself. So (10
    // + 10) * 1.5 * 1.5 = 45, and 0.1 with 0.2 gives 130 when added but 132 when multiplied.
    for (const Case& c : std::vector<Case>{
             {10, {{5, Flat}, {0.5f, PercentAdd}}, 23, 22.5f},
             {100, {{0.1f, PercentAdd}, {0.2f, PercentAdd}}, 130, 130},
             // in 64-bit floats, the result would be slightly above 132, and rounded up to 133
             {100, {{0.1f, PercentMult}, {0.2f, PercentMult}}, 132, 132},
             // 0.2 is stored as slightly more than a fifth, so the result is rounded up
             {100, {{0.2f, PercentAdd}}, 121, 120},
             // the order in which they are added doesn't matter
             {10, {{0.5f, PercentMult}, {10, Flat}, {0.5f, PercentAdd}}, 45, 45},
             {-5, {{-0.5f, PercentAdd}}, -2, -2.5f},
             {7, {{-1, PercentMult}}, 0, 0},
             {1, {{4e9f, Flat}}, std::numeric_limits<int>::max(), 4e9f},
         }) {
        IntStat rounded(int(c.base));
        FloatStat exact(c.base);
        for (const StatModifier& m : c.modifiers) {
            rounded.AddModifier(m);
            exact.AddModifier(m);
        }
        EXPECT_EQ(rounded.Value(), c.rounded);
        EXPECT_EQ(exact.Value(), c.exact);
    }
    EXPECT_EQ(FloatStat(0.123456f).Value(), 0.1235f);
    EXPECT_EQ(FloatStat(0.03125f).Value(), 0.0312f) << "a half is rounded to the even digit";
}

TEST(Stat, RemovesOnlyTheModifierThatWasAdded) {
    IntStat stat(10);
    // The ring has the same values as the sword but is another modifier, while a copy of the sword
    // still counts as the sword.
    const StatModifier sword(5, Flat), ring(5, Flat), copyOfSword = sword;
    stat.AddModifier(sword);
    stat.AddModifier(sword);
    EXPECT_EQ(stat.Value(), 20);
    EXPECT_FALSE(stat.RemoveModifier(ring));
    // The sword was added twice, and one call removes one of them: 20 becomes 15.
    EXPECT_TRUE(stat.RemoveModifier(copyOfSword));
    EXPECT_EQ(stat.Value(), 15);
    stat.SetBaseValue(20);
    EXPECT_EQ(stat.Value(), 25);
    // With true, the modifiers are dropped along with the old base. Without it, they stay, as in
    // 20 + 5 above.
    stat.SetBaseValue(20, true);
    EXPECT_EQ(stat.Value(), 20);
}

struct Ship {
    IntStat atk;
    // The file below has no speed, so reading must leave this default alone.
    FloatStat speed = 2;
    std::vector<StatModifier> levels;
    RECORD(atk, speed, levels)
};

TEST(Stat, IsReadFromDataFiles) {
    auto file = Document::FromText(
        R"({"atk": 100, "levels": [{"Value": 0.25, "Type": 1}, {"Value": 0.25, "Type": 1}]})", "ship");
    Ship ship;
    Read(file->Root(), ship);
    ship.atk.AddModifier(ship.levels[0]);
    // Both levels have equal values in the file, but each gets an identity of its own when read,
    // so one can't remove the other.
    EXPECT_FALSE(ship.atk.RemoveModifier(ship.levels[1]));
    EXPECT_EQ(ship.atk.Value(), 125);
    EXPECT_EQ(ship.speed.Value(), 2);
}

} // namespace stat_test
