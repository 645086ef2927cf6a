#include "liveops/login_data.h"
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

void LoginCalendar::Reset() {
    checkin_ = DayStamp::Yesterday();
    currentDay_ = 0;
}
void LoginCalendar::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    currentDay_ = std::clamp(currentDay_, 0, int(Days().size()));
}

bool DailyLoginData::CanUnlock() const { return ConquerorData::Instance()->unlockZoneIndex > 0; }

CONDITION(RookieLoginClaimableCondition) { return RookieLoginData::Instance()->Claimable(); }
CONDITION(DailyLoginClaimableCondition) { return DailyLoginData::Instance()->Claimable(); }
