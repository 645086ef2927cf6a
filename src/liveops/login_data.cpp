/*
 * Runs the two gift calendars: how many gifts were taken, when the last one was, and whether a
 * popup may open by itself. Both use the same logic in LoginCalendar and bring their own list of
 * days and their own condition for opening. The day of the last claim and the day of the last
 * automatic opening are kept apart, so closing the popup without a claim doesn't cost the gift.
 */
#include "liveops/login_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/game_action.h"
#include "runs/campaign/conqueror_data.h"

ASSET(RookieLoginData);
ASSET(DailyLoginData);
SAVED(RookieLoginData, "rookieLogin");
SAVED(DailyLoginData, "dailyLogin");

std::vector<ItemClaim> LoginCalendar::Claim() {
    if (!Claimable())
        return {};
    checkin_ = DayStamp::Today();
    // With 2 gifts taken, this gives Days()[2], the third day, and then raises the count to 3.
    return ItemExtension::Claim(Days()[size_t(currentDay_++)].rewards);
}

// Renew() comes last because it uses up the day's opening, which a calendar that is still locked
// must not do.
bool LoginCalendar::CanSpecialTrigger() { return !IsComplete() && CanUnlock() && dayTrigger_.Renew(); }

void LoginCalendar::Reset() {
    checkin_ = {};
    currentDay_ = 0;
    dayTrigger_ = {DayStamp::Today() - 1};
}
void LoginCalendar::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    // The list of days may have become shorter since the save. A count equal to its size means
    // complete.
    currentDay_ = std::clamp(currentDay_, 0, int(Days().size()));
    const DayStamp today = DayStamp::Today();
    // The save has the day of the year, but not the year. A day that would be in the future was last year.
    if (int dayOfYear; node.Read(JSONKey::triggerDay, dayOfYear)) {
        // Day 364, read on day 3 of a year, would lie in the future, so it becomes day 364 of the
        // year before.
        const DayStamp thisYear(dayOfYear, today.Year());
        dayTrigger_ = {thisYear > today ? DayStamp(dayOfYear, today.Year() - 1) : thisYear};
    }
}
JSONNode LoginCalendar::ToJSON() const {
    return JSONNode::FieldsOf(*this).Set(JSONKey::triggerDay, dayTrigger_.day.DayOfYear());
}

bool RookieLoginData::CanUnlock() const { return NewTutorialSytemData::Instance()->finishTutorialPlayGame; }
bool DailyLoginData::CanUnlock() const { return ConquerorData::Instance()->unlockZoneIndex > 0; }

CONDITION(RookieLoginClaimableCondition) { return RookieLoginData::Instance()->Claimable(); }
CONDITION(DailyLoginClaimableCondition) { return DailyLoginData::Instance()->Claimable(); }
