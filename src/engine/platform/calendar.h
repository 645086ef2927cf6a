#pragma once
#include <cstdint>

namespace engine {

// The device's own clock and calendar, in local time. Tests and the pilot move it.
struct Calendar {
    struct Date {
        int year, month, day, hour, minute, second;
        int dayOfWeek; // Sunday is 0
        int dayOfYear; // from 1
    };
    static Date Now();
    static int64_t UnixSeconds();
    // Since 1 January of year 1, as the clock on the wall shows it.
    static double SecondsSinceYearOne();
    static void Shift(int64_t seconds);
    // From here on the date follows the frames, not the device: the same game on any day, at any speed.
    static void StartAt(int64_t unixSeconds);
};

} // namespace engine
