#include "liveops/challenge_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include <set>

ASSET(ChallengeRankType);
ASSET(ChallengeData);
SAVED(ChallengeData, "challenge");

CONDITION(ChallengeClaimableCondition) { return ChallengeData::Instance()->Claimable(); }

std::vector<ItemClaim> ChallengeItemData::Rewards() const {
    std::vector<ItemClaim> given = rewards;
    for (ItemClaim& reward : given)
        if (reward.id == ItemId::Coin)
            reward.amount = std::max(
                int(std::lround(LevelProgressData::Instance()->ChipPerSecond() * 3600 * chipAfkPoint)), 1);
    return given;
}

void ChallengeData::OnLoad() {
    Reset();
    std::set<int> events;
    for (const ChallengeDataInfo& group : datas)
        for (const ChallengeItemData& challenge : group.datas)
            events.insert(challenge.eventRegisters.begin(), challenge.eventRegisters.end());
    for (int event : events)
        EventDispatcher::AddListener(event, this, [this, event] { Upgrade(event); });
}

const ChallengeItemData* ChallengeData::GetItemWithID(int id) const {
    for (const ChallengeDataInfo& group : datas)
        for (const ChallengeItemData& challenge : group.datas)
            if (challenge.challengeID == id)
                return &challenge;
    return nullptr;
}

void ChallengeData::Upgrade(int event) {
    for (ChallengeSlot& slot : slots_)
        if (const ChallengeItemData* challenge = GetItemWithID(slot.challenge);
            challenge && slot.timeReady == 0 && slot.progress < challenge->pointTarget &&
            std::ranges::count(challenge->eventRegisters, event))
            ++slot.progress;
}

int ChallengeData::SecondsToNext(size_t slot) const {
    return int(std::max(slots_[slot].timeReady - Calendar::UnixSeconds(), int64_t(0)));
}
bool ChallengeData::CanApply(size_t slot) const {
    const ChallengeItemData* challenge = GetItemWithID(slots_[slot].challenge);
    return challenge && slots_[slot].timeReady == 0 && slots_[slot].progress >= challenge->pointTarget;
}
bool ChallengeData::Claimable() const {
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (!isComplete_ && CanApply(slot))
            return true;
    return false;
}

void ChallengeData::Refresh() {
    if (TimeLeft() <= 0)
        Reset();
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (!GetItemWithID(slots_[slot].challenge) ||
            (slots_[slot].timeReady != 0 && SecondsToNext(slot) == 0))
            GetOneChallenge(slot, false);
}

// One that isn't there already.
void ChallengeData::GetOneChallenge(size_t slot, bool isAds) {
    const int group =
        RandomHelper::RandomWithPercent(isAds ? percentCreateItemOnSkip : percentCreateItemNormal);
    std::vector<int> free;
    for (const ChallengeItemData& challenge : datas[size_t(std::max(group, 0))].datas)
        if (!std::ranges::count(slots_, challenge.challengeID, &ChallengeSlot::challenge))
            free.push_back(challenge.challengeID);
    slots_[slot] = {.challenge = RandomHelper::RandomInCollection(free)};
}

std::vector<ItemClaim> ChallengeData::Apply(size_t slot) {
    if (!CanApply(slot))
        return {};
    const ChallengeItemData& challenge = Challenge(slot);
    pointProgress_ = std::min(pointProgress_ + challenge.challengePoint, pointTarget);
    Skip(slot);
    EventDispatcher::Dispatch(EventKey::OnCompleteChallenge);
    return ItemExtension::Claim(challenge.Rewards());
}
void ChallengeData::Skip(size_t slot) { slots_[slot].timeReady = Calendar::UnixSeconds() + delayTime; }

std::vector<ItemClaim> ChallengeData::CheckClaimSpecialReward() {
    if (isComplete_ || pointProgress_ < pointTarget)
        return {};
    isComplete_ = true;
    return ItemExtension::Claim(specialReward);
}

// ---- saving -----------------------------------------------------------------------------------------------

void ChallengeData::Reset() {
    end_ = DayStamp::Today();
    end_.day += totalTimeToDay; // maybe beyond the year's last
    pointProgress_ = 0;
    isComplete_ = false;
    slots_.assign(size_t(maxChallenge), {});
}
void ChallengeData::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    end_ = end_.AtMost(totalTimeToDay);
    pointProgress_ = std::clamp(pointProgress_, 0, pointTarget);
    const int64_t latest = Calendar::UnixSeconds() + delayTime;
    for (ChallengeSlot& slot : slots_) {
        const ChallengeItemData* challenge = GetItemWithID(slot.challenge);
        slot.progress = std::clamp(slot.progress, 0, challenge ? challenge->pointTarget : 0);
        slot.timeReady = std::clamp(slot.timeReady, int64_t(0), latest);
    }
}
