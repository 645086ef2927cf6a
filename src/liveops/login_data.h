#pragma once
// Two calendars of gifts: one of a week, and one of four weeks, which opens when the player has won the first
// zone. Each day, he can take the next gift of each calendar. He loses none if he stays away for some days.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

struct LoginInfor {
    int day = 1; // the day's number, shown as "Day 1"
    std::string description;
    std::vector<ItemClaim> rewards;
    RECORD(day, description, rewards)
};

class LoginCalendar : public IJSONData {
public:
    virtual const std::vector<LoginInfor>& Days() const = 0;
    int CurrentDay() const { return currentDay_; } // how many gifts were taken
    bool IsComplete() const { return currentDay_ >= int(Days().size()); }
    bool Claimable() const { return !IsComplete() && checkin_.IsOver(); }
    std::vector<ItemClaim> Claim(); // returns what was given; empty if the player had a gift today

    virtual bool CanUnlock() const = 0; // true if the player has come far enough for the first gift
    bool CanSpecialTrigger();           // true if the popup should open by itself, once a day

    void Reset() override;
    void Keep(auto& fields) {
        checkin_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
        fields(JSONKey::currentDay, currentDay_);
    }
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    DayStamp checkin_;
    int currentDay_ = 0;
    CountedDay dayTrigger_; // the day on which the popup last opened by itself
};

class RookieLoginData : public SingletonAsset<RookieLoginData>, public LoginCalendar {
public:
    std::vector<LoginInfor> rookieLoginInfor;
    FIELDS(SingletonAsset<RookieLoginData>, rookieLoginInfor)
    const std::vector<LoginInfor>& Days() const override { return rookieLoginInfor; }
    bool CanUnlock() const override; // true after the player's first run from home
    JSONNode ToJSON() const override { return LoginCalendar::ToJSON().Set(JSONKey::completed, IsComplete()); }
    void OnLoad() override { Reset(); }
};

class DailyLoginData : public SingletonAsset<DailyLoginData>, public LoginCalendar {
public:
    std::vector<LoginInfor> dailyLoginInfor;
    FIELDS(SingletonAsset<DailyLoginData>, dailyLoginInfor)
    const std::vector<LoginInfor>& Days() const override { return dailyLoginInfor; }
    bool CanUnlock() const override; // true after the player has won the first zone
    void OnLoad() override { Reset(); }
};
