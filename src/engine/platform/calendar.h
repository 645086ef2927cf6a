#pragma once
#include <cstdint>

namespace engine {

// The device's own clock and calendar, in local time. Tests and the pilot can change it.
struct Calendar {
    struct Date {
        int year, month, day, hour, minute, second;
        int dayOfWeek; // Sunday is 0
        int dayOfYear; // from 1
    };
    static Date Now();
    static int64_t UnixSeconds();
    // Seconds of local time since 1 January of the year 1.
    static double SecondsSinceYearOne();
    static void Shift(int64_t seconds);
    // From now on the date follows the game's frames and not the device's clock, so that a test or script
    // gives the same result on any day and at any speed.
    static void StartAt(int64_t unixSeconds);
};

} // namespace engine
