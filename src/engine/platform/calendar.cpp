/*
 * Turns the current time into dates and seconds. The answers go through UnixNow, which adds
 * `shift` to the system's clock or, after StartAt, to the game's Clock::real.
 */
#include "engine/platform/calendar.h"
#include "engine/object/clock.h"
#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {

static double shift = 0;
static bool ownClock = false;

static double UnixNow() {
    using namespace std::chrono;
    return shift +
           (ownClock ? Clock::real : duration<double>(system_clock::now().time_since_epoch()).count());
}

static std::tm Local(int64_t seconds) {
    std::time_t time = seconds;
    std::tm local{};
    localtime_r(&time, &local);
    return local;
}

int64_t Calendar::UnixSeconds() { return int64_t(std::floor(UnixNow())); }

Calendar::Date Calendar::Now() {
    std::tm t = Local(UnixSeconds());
    return {t.tm_year + 1900, t.tm_mon + 1, t.tm_mday, t.tm_hour,
            t.tm_min,         t.tm_sec,     t.tm_wday, t.tm_yday + 1};
}

double Calendar::SecondsSinceYearOne() {
    double now = UnixNow(), whole = std::floor(now);
    constexpr int64_t kDaysToUnix = 719162; // from 1 January of the year 1 to 1 January 1970
    // tm_gmtoff is the local zone's distance from UTC in seconds at that moment, so summer time
    // counts.
    return double(kDaysToUnix * 86400 + int64_t(whole) + Local(int64_t(whole)).tm_gmtoff) + (now - whole);
}

void Calendar::Shift(int64_t seconds) { shift += double(seconds); }

void Calendar::StartAt(int64_t unixSeconds) {
    ownClock = true;
    // Takes off the time already on the game's clock: with Clock::real at 5, shift is unixSeconds
    // - 5, and UnixNow begins exactly at unixSeconds.
    shift = double(unixSeconds) - Clock::real;
}

} // namespace engine
