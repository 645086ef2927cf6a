#pragma once
// Days and moments as the save keeps them.
#include "app/json_node.h"
#include "foundation/prelude.h"

// A local calendar day, such as that on which a daily reward was last claimed.
class DayStamp {
public:
    DayStamp() = default;              // long ago
    DayStamp(int dayOfYear, int year); // 1 January is 1; a day beyond the year's last is one of the next year
    static DayStamp Today();

    bool IsOver() const { return *this < Today(); } // a new day has begun since
    bool FollowClock(); // it becomes today; true if that is another day, be it because the clock was set back

    auto operator<=>(const DayStamp&) const = default;
    DayStamp operator+(int days) const;
    DayStamp operator-(int days) const { return *this + -days; }
    int operator-(DayStamp earlier) const { return number_ - earlier.number_; } // days

    int DayOfYear() const;
    int Year() const;
    double Midnight() const; // its first moment, in seconds as Calendar::SecondsSinceYearOne counts them
    static DayStamp OfMoment(double seconds);

    void Keep(auto& fields, const char* dayKey = JSONKey::day, const char* yearKey = JSONKey::year) {
        int dayOfYear = DayOfYear(), year = Year();
        fields(dayKey, dayOfYear, yearKey, year);
        *this = DayStamp(dayOfYear, year);
    }

private:
    int number_ = 0; // as std::chrono::sys_days counts
};

// The day for which something is counted, such as free turns. One that is still to come was a wrong date, and isn't
// awaited: it becomes today. The day of a claim is a DayStamp, which the clock can't undo.
struct CountedDay {
    DayStamp day;
    bool Renew(); // it becomes today; true if it was over

    void Keep(auto& fields, auto... keys) { day.Keep(fields, keys...); }
};

// The day on which something ends that lasts some days, such as a season. A clock that is behind, as after an empty
// battery, can't hold it: it is cut to what the wrong date allows, and counts again once the clock is right.
struct PeriodEnd {
    DayStamp day;
    DayStamp uncut{};            // only while the other is cut
    void CutTo(DayStamp latest); // before anything asks for the day

    void Keep(auto& fields, const char* dayKey, const char* yearKey) {
        day.Keep(fields, dayKey, yearKey);
        fields.Sparse(JSONKey::uncutEnd, uncut);
    }
};

float SecondsToMidnight();
std::string TimeToMidnightText();    // "5h 12m"
std::string TimeText(float seconds); // "01:02:03"

// "12/26/2026 10:15:00", of seconds as Calendar::SecondsSinceYearOne counts them. An unreadable text
// gives 0.
std::string MomentText(double seconds);
double ReadMoment(const std::string& text);
