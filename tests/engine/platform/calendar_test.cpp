/*
 * Checks the calendar around New Year in a fixed time zone, first as time passes and then after a
 * shift.
 */
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace calendar_test {

TEST(Calendar, ShowsTheLocalDateAndCanBeShifted) {
    // In this notation the sign is reversed: -2 means east of UTC.
    setenv("TZ", "XYZ-2", 1);          // two hours ahead of UTC
    Calendar::StartAt(1735682400 - 5); // 2024-12-31 23:59:55 in this time zone
    Calendar::Date date = Calendar::Now();
    EXPECT_EQ(std::tuple(date.year, date.month, date.day, date.hour, date.minute, date.second),
              std::tuple(2024, 12, 31, 23, 59, 55));
    // 2024 is a leap year, so its last day is number 366. It was a Tuesday.
    EXPECT_EQ(date.dayOfYear, 366);
    EXPECT_EQ(date.dayOfWeek, 2);

    AdvanceSeconds(5);
    EXPECT_EQ(Calendar::Now().dayOfYear, 1);
    EXPECT_EQ(Calendar::SecondsSinceYearOne(), 739251.0 * 86400); // 2025-01-01

    // An hour back from midnight leads into the old year again, and UnixSeconds() must follow.
    Calendar::Shift(-3600);
    EXPECT_EQ(Calendar::Now().year, 2024);
    EXPECT_EQ(Calendar::UnixSeconds(), 1735682400 - 3600);
}

} // namespace calendar_test
