#pragma once
// Days and moments as the save keeps them.
#include "foundation/prelude.h"
#include "json_node.h"

// A local calendar day, such as that on which a daily reward was last claimed.
struct DayStamp {
    int day = 0, year = 0; // `day` counts from 1 January, which is 1
    void Keep(auto& fields) { fields(JSONKey::day, day, JSONKey::year, year); }

    static DayStamp Today();
    static DayStamp Yesterday(); // so that today is a new day, also on the first of January
    bool IsOver() const;         // a new day has begun since
};
float SecondsToMidnight();
std::string TimeToMidnightText();    // "5h 12m"
std::string TimeText(float seconds); // "01:02:03"

// "12/26/2026 10:15:00", of seconds as Calendar::SecondsSinceYearOne counts them. An unreadable text
// gives 0.
std::string MomentText(double seconds);
double ReadMoment(const std::string& text);
