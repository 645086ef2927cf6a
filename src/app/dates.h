#pragma once
// Days and moments as the save keeps them.
#include "foundation/prelude.h"
#include "json_node.h"

// The local day on which something was last taken that comes back every day.
struct DayStamp {
    int day = 0, year = 0; // of the year, from 1
    void Keep(auto& fields) { fields(JSONKey::day, day, JSONKey::year, year); }

    static DayStamp Today();
    static DayStamp Yesterday();     // so that today is a new day, also on the first of January
    bool IsOver() const;             // a new day has begun since
    DayStamp AtMost(int days) const; // from today: a saved end of something that can't be later
};
double SecondsUntil(const DayStamp& day); // its number may lie beyond the year's last
float SecondsToMidnight();
std::string TimeText(float seconds); // "01:02:03"

// "12/26/2026 10:15:00", of seconds as Calendar::SecondsSinceYearOne counts them. What can't be read was long
// ago.
std::string MomentText(double seconds);
double ReadMoment(const std::string& text);
