#pragma once
// Days and moments as the save keeps them.
#include "app/json_node.h"
#include "foundation/prelude.h"

// A local calendar day, such as that on which a daily reward was last claimed.
class DayStamp {
public:
    DayStamp() = default;              // a day long ago
    DayStamp(int dayOfYear, int year); // 1 January is 1; a day after the end of the year is in the next year
    static DayStamp Today();

    bool IsOver() const { return *this < Today(); } // a newer day has begun
    bool FollowClock(); // sets it to today; true if it was another day, even a later one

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
    int number_ = 0; // as std::chrono::sys_days counts
};

// The day for which something is counted, such as free turns. A day in the future comes from a wrong clock,
// so Renew sets it to today. The day of a claim is a plain DayStamp, so that turning the clock back doesn't
// change it.
struct CountedDay {
    DayStamp day;
    bool Renew(); // sets it to today; true if the day was over

    void Keep(auto& fields, auto... keys) { day.Keep(fields, keys...); }
};

// The day on which a period such as a season ends. If the clock is behind, for example after an empty
// battery, the end would be too far away: then it is cut to the latest possible day, and comes back once the
// clock is right.
struct PeriodEnd {
    DayStamp day;
    DayStamp uncut{};            // the real end, while `day` is cut
    void CutTo(DayStamp latest); // call it before using the day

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
