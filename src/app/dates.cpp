/*
 * Converts between calendar days, moments in seconds and their texts. A day is one number counted
 * from 1970, so comparing and adding are plain integer work, and the year and the day of the year
 * are worked out when asked for. Moments count from the first day of year 1 instead, which is why
 * Midnight, MomentText and ReadMoment go through kFirstDay.
 */
#include "app/dates.h"
#include <chrono>

using namespace std::chrono;

static constexpr sys_days kFirstDay{year{1} / 1 / 1};

static int NewYear(int of) { return sys_days{year{of} / 1 / 1}.time_since_epoch().count(); }

// Accepts any numbers, because a save may be damaged.
DayStamp::DayStamp(int dayOfYear, int year)
    : number_(NewYear(std::clamp(year, 1, 9999)) + std::clamp(dayOfYear, -366, 2 * 366) - 1) {}

DayStamp DayStamp::Today() {
    // Reads the clock once, so that the day and the year match even at the turn of the year.
    const Calendar::Date now = Calendar::Now();
    return {now.dayOfYear, now.year};
}
bool DayStamp::FollowClock() {
    const DayStamp before = std::exchange(*this, Today());
    return *this != before;
}

DayStamp DayStamp::operator+(int days) const {
    DayStamp later = *this;
    later.number_ += days;
    return later;
}

int DayStamp::Year() const { return int(year_month_day{sys_days{days{number_}}}.year()); }
int DayStamp::DayOfYear() const { return number_ - NewYear(Year()) + 1; }

double DayStamp::Midnight() const {
    return double(duration_cast<seconds>(sys_days{days{number_}} - kFirstDay).count());
}
DayStamp DayStamp::OfMoment(double moment) { return DayStamp(1, 1) + int(moment / 86400); }

bool CountedDay::Renew() {
    // Compared before day is replaced. If the clock was turned back, day still moves to today, but
    // the result is false.
    const bool isOver = day.IsOver();
    day = DayStamp::Today();
    return isOver;
}

void PeriodEnd::CutTo(DayStamp latest) {
    // Example with day 100: latest 40 gives day 40 and uncut 100. Then latest 50 leaves day at 40,
    // because a cut day doesn't creep later. Latest 120 brings back 100 and empties uncut.
    const DayStamp wanted = std::max(day, uncut);
    const bool isCut = wanted > latest;
    day = isCut ? std::min(day, latest) : wanted;
    uncut = isCut ? wanted : DayStamp();
}

float SecondsToMidnight() {
    Calendar::Date now = Calendar::Now();
    return float(86400 - (now.hour * 60 + now.minute) * 60 - now.second);
}

std::string TimeToMidnightText() {
    const int minutes = int(SecondsToMidnight()) / 60;
    return Format("{0}h {1}m", minutes / 60, minutes % 60);
}

std::string TimeText(float seconds) {
    const int whole = int(seconds);
    return Format("{0:D2}:{1:D2}:{2:D2}", whole / 3600, whole / 60 % 60, whole % 60);
}

std::string MomentText(double moment) {
    sys_seconds when = kFirstDay + seconds(int64_t(moment));
    sys_days midnight = floor<days>(when);
    year_month_day date{midnight};
    hh_mm_ss time{when - midnight};
    return Format("{0:D2}/{1:D2}/{2:D4} {3:D2}:{4:D2}:{5:D2}", unsigned(date.month()), unsigned(date.day()),
                  int(date.year()), time.hours().count(), time.minutes().count(), time.seconds().count());
}

double ReadMoment(const std::string& text) {
    // Numbers that the text lacks stay 0: a date alone means midnight, and without a date the
    // check below fails.
    int m = 0, d = 0, y = 0, h = 0, min = 0, s = 0;
    std::sscanf(text.c_str(), "%d/%d/%d %d:%d:%d", &m, &d, &y, &h, &min, &s);
    year_month_day date{year{y}, month{unsigned(m)}, day{unsigned(d)}};
    if (y < 1 || !date.ok())
        return 0;
    return double(duration_cast<seconds>(sys_days{date} - kFirstDay).count()) + (h * 60 + min) * 60 + s;
}
