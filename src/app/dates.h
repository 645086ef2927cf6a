#pragma once
// Days and moments as the save keeps them.
#include "app/json_node.h"
#include "foundation/prelude.h"

// A local calendar day, such as the day of the last daily reward.
class DayStamp {
public:
    DayStamp() = default;              // a day long ago
    DayStamp(int dayOfYear, int year); // (1, 2025) is 1 January 2025, and (366, 2025) is 1 January 2026
    static DayStamp Today();

    bool IsOver() const { return *this < Today(); } // a newer day has begun
    bool FollowClock(); // changes this day to today; returns false if it was today already

    auto operator<=>(const DayStamp&) const = default;
    DayStamp operator+(int days) const;
    DayStamp operator-(int days) const { return *this + -days; }
    int operator-(DayStamp earlier) const { return number_ - earlier.number_; } // days

    int DayOfYear() const;
    int Year() const;
    double Midnight() const; // the start of the day, as Calendar::SecondsSinceYearOne counts
    static DayStamp OfMoment(double seconds);

    void Keep(auto& fields, const char* dayKey = JSONKey::day, const char* yearKey = JSONKey::year) {
        int dayOfYear = DayOfYear(), year = Year();
        fields(dayKey, dayOfYear, yearKey, year);
        *this = DayStamp(dayOfYear, year);
    }

private:
    int number_ = 0; // days since 1 January 1970, as in std::chrono::sys_days
};

// The day for which something is counted, such as free turns. Don't use it for the day of a claimed reward: a
// player could claim twice by turning the clock back and forth.
struct CountedDay {
    DayStamp day;
    bool Renew(); // sets `day` to today; returns whether it was in the past

    void Keep(auto& fields, auto... keys) { day.Keep(fields, keys...); }
};

// The day on which a period such as a season ends. If the device's clock is wrong, this day can seem to be
// years away. CutTo then replaces it by an earlier day, until the clock is right.
struct PeriodEnd {
    DayStamp day;
    DayStamp uncut{};            // the day that CutTo has replaced
    void CutTo(DayStamp latest); // makes `day` no later than `latest`; call it before using `day`

    void Keep(auto& fields, const char* dayKey, const char* yearKey) {
        day.Keep(fields, dayKey, yearKey);
        fields.Sparse(JSONKey::uncutEnd, uncut);
    }
};

float SecondsToMidnight();
std::string TimeToMidnightText();    // "5h 12m"
std::string TimeText(float seconds); // "01:02:03"

// Converts seconds, as Calendar::SecondsSinceYearOne counts them, to a text such as "12/26/2026 10:15:00",
// and back. An unreadable text gives 0.
std::string MomentText(double seconds);
double ReadMoment(const std::string& text);
