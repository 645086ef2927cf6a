/*
 * Works out the idle income from one stored moment, the time at which it will be full, so no
 * counter has to run. The elapsed time is the full span minus what is left until that moment, and
 * the reward amounts are that time multiplied by the player's rates. A claim moves the moment a
 * full span ahead.
 */
#include "liveops/afk_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "foundation/game_action.h"

ASSET(AfkData);
SAVED(AfkData, "afk");

// If the clock was set back to a time before the last claim, the idle income starts from zero. Otherwise it
// wouldn't grow until the old date.
void AfkData::CutToSpan() {
    timeFinishAFK_ = std::min(timeFinishAFK_, Calendar::SecondsSinceYearOne() + totalTime);
}

float AfkData::GetTimeUse() {
    CutToSpan();
    // With a span of 14400 seconds and 3600 left until the maximum, the result is 10800.
    return float(totalTime -
                 std::clamp(timeFinishAFK_ - Calendar::SecondsSinceYearOne(), 0.0, double(totalTime)));
}

std::vector<ItemClaim> AfkData::Rewards() {
    const LevelProgressData& account = *LevelProgressData::Instance();
    std::vector<ItemClaim> now = rewards;
    for (ItemClaim& reward : now)
        reward.amount = reward.id == ItemId::Coin
                            ? std::max(int(std::lround(GetTimeUse() * account.ChipPerSecond())), 1)
                            : int(std::lround(GetTimeUse() * account.MaterialPerSecond()));
    return now;
}

std::vector<ItemClaim> AfkData::Claim(float multi, bool max) {
    if (max)
        EventDispatcher::Dispatch(EventKey::OnClaimMaxAfk);
    // The amounts must be taken before Reset, which brings the elapsed time back to about zero.
    std::vector<ItemClaim> stored = Rewards();
    Reset();
    return ItemExtension::Claim(stored, multi);
}

bool AfkData::CanSpecialTrigger() { return opened_.Renew() || Maxable(); }

void AfkData::Reset() {
    timeFinishAFK_ = Calendar::SecondsSinceYearOne() + totalTime;
    isComplete_ = false;
    opened_ = {};
}

CONDITION(AfkMaxClaimableCondition) { return AfkData::Instance()->Maxable(); }
