/*
 * Checks the order in which a stat applies its modifiers, and that Excutor can start routines and
 * hand a value to a task.
 */
#include "engine/platform/frame.h"
#include "foundation/excutor.h"
#include "foundation/stat.h"
#include <gtest/gtest.h>

namespace small_components_test {

TEST(StatOrder, AppliesModifiersByOrderAndRemovesThemBySource) {
    FloatStat stat = 10;
    int giver = 0;
    // Added out of order on purpose. By order they are +50 percent, +10 and +50 percent.
    for (int order : {2, 0, 1}) {
        StatModifier modifier =
            order == 1 ? StatModifier(10, StatModType::Flat) : StatModifier(0.5f, StatModType::PercentAdd);
        modifier.Order = order;
        modifier.Source = order == 1 ? &giver : nullptr;
        stat.AddModifier(modifier);
    }
    // Here each percentage is taken from the base of 10, which gives 30.
    EXPECT_EQ(FloatStat(stat).Value1(), 10 + 5 + 5 + 10);
    EXPECT_EQ(FloatStat(stat).Value2(), 10 * 1.5f * 1.5f + 10);
    // By order, this is 10 * 1.5 = 15, then 25, then 37.5.
    EXPECT_EQ(stat.Value(), (10 * 1.5f + 10) * 1.5f);
    EXPECT_TRUE(stat.RemoveAllModifiersFromSource(&giver));
    EXPECT_FALSE(stat.RemoveAllModifiersFromSource(&giver));
    // Without the flat modifier between them, the two percentages are added up before they are
    // applied: 10 * (1 + 0.5 + 0.5) = 20, not 22.5.
    EXPECT_EQ(stat.Value(), 20);
}

Routine CountFrames(int* frames) {
    for (;; co_await NextFrame())
        ++*frames;
}

TEST(Excutor, StartsRoutinesAndPassesValues) {
    Excutor::Instance();
    // Static because the routine never ends by itself and keeps the pointer to frames.
    static int frames = 0, value = 0;
    Excutor::ScheduleRoutine([] { return CountFrames(&frames); });
    Excutor::Schedule<int>([](int given) { value = given; }, 7);
    AdvanceFrames(3);
    EXPECT_EQ(frames, 3);
    EXPECT_EQ(value, 7);
}

} // namespace small_components_test
