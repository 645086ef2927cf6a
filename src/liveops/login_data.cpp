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
    return ItemExtension::Claim(Days()[size_t(currentDay_++)].rewards);
}

bool LoginCalendar::CanSpecialTrigger() {
    const int today = DayStamp::Today().day;
    if (dayTrigger_ >= today || IsComplete() || !CanUnlock())
        return false;
    dayTrigger_ = today;
    return true;
}

void LoginCalendar::Reset() {
    checkin_ = DayStamp::Yesterday();
    currentDay_ = 0;
    dayTrigger_ = checkin_.day;
}
void LoginCalendar::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    currentDay_ = std::clamp(currentDay_, 0, int(Days().size()));
    if (dayTrigger_ == 0) // from before it opened by itself
        dayTrigger_ = checkin_.day - 1;
}

bool RookieLoginData::CanUnlock() const { return NewTutorialSytemData::Instance()->finishTutorialPlayGame; }
bool DailyLoginData::CanUnlock() const { return ConquerorData::Instance()->unlockZoneIndex > 0; }

CONDITION(RookieLoginClaimableCondition) { return RookieLoginData::Instance()->Claimable(); }
CONDITION(DailyLoginClaimableCondition) { return DailyLoginData::Instance()->Claimable(); }
