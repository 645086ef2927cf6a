/*
 * Runs the challenges in their slots, from the draw to the payout. Events registered by the
 * challenge tables reach Upgrade, which counts them for the open slots. Apply pays a finished
 * challenge, adds its points and starts the slot's cooldown through Skip; GetAlreadyFullChallenge
 * later fills the slot again. A `timeReady` of 0 marks an open slot, and the other methods rely on
 * that. When the period is over, IsReset claims what is due and Reset draws a new set.
 */
#include "liveops/challenge_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "liveops/daily_mission_data.h"
#include "liveops/home_badges.h"
#include <set>

ASSET(ChallengeRankType);
ASSET(ChallengeData);
SAVED(ChallengeData, "challenge");

CONDITION(ChallengeClaimableCondition) { return ChallengeData::Instance()->Claimable(); }
CONDITION(NewChallengeCondition) {
    ChallengeData& challenges = *ChallengeData::Instance();
    // Asking uses up the first-open flag, so the next evaluation depends on CanShowNotification
    // unless new challenges have set the flag again.
    return challenges.IsFirstOpen() || challenges.CanShowNotification();
}

std::vector<ItemClaim> ChallengeItemData::Rewards() const {
    // Works on a copy, so the table keeps its own amounts. For coins, the amount in the table is
    // ignored and calculated from the hours in `chipAfkPoint`.
    std::vector<ItemClaim> given = rewards;
    for (ItemClaim& reward : given)
        if (reward.id == ItemId::Coin)
            reward.amount = LevelProgressData::Instance()->CoinsIn(chipAfkPoint);
    return given;
}

void ChallengeData::OnLoad() {
    Reset();
    // The set gives each event one listener, even if several challenges register it. With two
    // listeners for the same event, one dispatch would add 2 to the progress.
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

// ---- the period -------------------------------------------------------------------------------------------

void ChallengeData::Reset() {
    // Today is the first day of the period: with 7 days, the last day is today plus 6.
    lastDay_ = {LastDayFromToday()};
    pointProgress_ = 0;
    isComplete_ = false;
    firstOpen_ = true;
    // Emptying the slots first keeps the old period's challenges from limiting the new draw.
    slots_.assign(size_t(maxChallenge), {});
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        DrawAnother(slot);
}

bool ChallengeData::IsOver() {
    lastDay_.CutTo(LastDayFromToday());
    return lastDay_.day.IsOver();
}

bool ChallengeData::IsReset() {
    if (!IsOver())
        return false;
    auto grant = [this](const std::vector<ItemClaim>& given) {
        leftOver.insert(leftOver.end(), given.begin(), given.end());
    };
    // The order matters: the points of challenges claimed here can still complete the special
    // reward, and Reset then clears both. With 55 of 60 points and a finished challenge worth 5,
    // the player gets the special reward too.
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        grant(Apply(slot));
    grant(CheckClaimSpecialReward());
    Reset();
    return true;
}

// ---- new challenges ---------------------------------------------------------------------------------------

// Puts a random challenge into `slot`, if possible one that no slot has now.
void ChallengeData::GetOneChallenge(size_t slot, bool isAds) {
    constexpr int mostPicks = 11;
    // The group is drawn once for all picks, so a small group can run out of unused challenges;
    // the last of the 11 picks then stays, even if it is a duplicate. A negative result falls back
    // to the first group, and the chosen group must not be empty.
    const int group =
        RandomHelper::RandomWithPercent(isAds ? percentCreateItemOnSkip : percentCreateItemNormal);
    const std::vector<ChallengeItemData>& choice = datas[size_t(std::max(group, 0))].datas;
    int id, picks = 0;
    do
        id = choice[size_t(Random::Range(0, int(choice.size())))].challengeID;
    while (++picks < mostPicks && std::ranges::count(slots_, id, &ChallengeSlot::challenge));
    // The fresh slot also sets the progress and `timeReady` to 0, which opens it.
    slots_[slot] = {.challenge = id};
}

// Gives `slot` a random challenge that no other slot has. After `mostTries`, it accepts any challenge,
// because there can be fewer challenges than slots.
void ChallengeData::DrawAnother(size_t slot) {
    constexpr int mostTries = 100;
    int tries = 0;
    do
        GetOneChallenge(slot, false);
    // The slot already holds its new challenge and is counted too, so a count above 1 means that
    // another slot has the same one. Each new try can draw a different group.
    while (++tries < mostTries &&
           std::ranges::count(slots_, slots_[slot].challenge, &ChallengeSlot::challenge) > 1);
}

bool ChallengeData::GetAlreadyFullChallenge() {
    const int64_t now = Calendar::UnixSeconds();
    bool replaced = false;
    for (size_t slot = 0; slot < slots_.size(); ++slot) {
        int64_t& timeReady = slots_[slot].timeReady;
        // Keeps the cooldown from getting longer when the clock was set back.
        timeReady = std::min(timeReady, now + delayTime);
        // An open slot has 0 here and must not be replaced. A cooldown of 10800 seconds that
        // starts at 1000 ends at 11800, and the slot is filled from 11801 on.
        if (timeReady != 0 && timeReady < now) {
            GetOneChallenge(slot, false);
            replaced = true;
        }
    }
    return replaced;
}

// ---- counting and claiming --------------------------------------------------------------------------------

void ChallengeData::Upgrade(int event) {
    bool finished = false;
    // One event advances every open slot whose challenge registers it. A finished challenge is
    // skipped, so its progress stops at the target and the badge is updated once for it, not again
    // for later events.
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (IsOpen(slot) && !CanApply(slot) && std::ranges::count(Challenge(slot).eventRegisters, event)) {
            ++slots_[slot].progress;
            finished |= CanApply(slot);
        }
    if (finished)
        HomeBadges::Missions().onUpdate();
}

int ChallengeData::SecondsToNext(size_t slot) const {
    // An open slot gives 0 as well, so callers must check IsOpen to tell it from a cooldown that
    // has ended.
    return int(std::max(slots_[slot].timeReady - Calendar::UnixSeconds(), int64_t(0)));
}
bool ChallengeData::CanApply(size_t slot) const {
    return IsOpen(slot) && Progress(slot) >= Challenge(slot).pointTarget;
}

std::vector<ItemClaim> ChallengeData::Apply(size_t slot) {
    if (!CanApply(slot))
        return {};
    // This refers to the challenge table, not to the slot, so it stays valid after Skip.
    const ChallengeItemData& challenge = Challenge(slot);
    // Points above the target are lost: 58 + 5 with a target of 60 gives 60.
    pointProgress_ = std::min(pointProgress_ + challenge.challengePoint, pointTarget);
    // The slot is closed before the rewards are granted, so from here on CanApply refuses a second
    // claim.
    Skip(slot);
    std::vector<ItemClaim> given = ItemExtension::Claim(challenge.Rewards());
    DailyMissionData::Instance()->AddPointProgress(MissionType::CompleteChallenge);
    HomeBadges::Missions().onUpdate();
    return given;
}
void ChallengeData::Skip(size_t slot) {
    // The challenge's id stays in the slot during the cooldown, so the next draw tries to avoid
    // the same challenge.
    slots_[slot].progress = 0;
    slots_[slot].timeReady = Calendar::UnixSeconds() + delayTime;
}

std::vector<ItemClaim> ChallengeData::CheckClaimSpecialReward() {
    // The flag limits the special reward to once in a period; Reset clears it.
    if (isComplete_ || pointProgress_ < pointTarget)
        return {};
    isComplete_ = true;
    std::vector<ItemClaim> given = ItemExtension::Claim(specialReward);
    EventDispatcher::Dispatch(EventKey::OnCompleteChallenge);
    return given;
}

// ---- badges -----------------------------------------------------------------------------------------------

bool ChallengeData::Claimable() {
    // The player gets the special reward when he opens the page.
    if (!isComplete_ && pointProgress_ >= pointTarget)
        return true;
    // New challenges set the first-open flag again, which NewChallengeCondition then reports. This
    // line isn't reached while the special reward is waiting.
    firstOpen_ |= GetAlreadyFullChallenge();
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (CanApply(slot))
            return true;
    return false;
}

bool ChallengeData::CanShowNotification() {
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (!IsOpen(slot) && SecondsToNext(slot) == 0)
            return true;
    return IsOver();
}

bool ChallengeData::IsFirstOpen() { return std::exchange(firstOpen_, false); }

// ---- saving -----------------------------------------------------------------------------------------------

void ChallengeData::FromJSON(const JSONNode& node) {
    // Must run first, because ReadOlderSlots corrects the `lastDay_` that is read here. The type
    // of list in the save then tells the two formats apart; with neither, Reset discards what was
    // read.
    node.ReadFields(*this);
    if (node[JSONKey::readyTime].IsList())
        ReadSlots(node);
    else if (node[JSONKey::data].IsList())
        ReadOlderSlots(node);
    else
        Reset();

    pointProgress_ = std::clamp(pointProgress_, 0, pointTarget);
    for (size_t i = 0; i < slots_.size(); ++i) {
        ChallengeSlot& slot = slots_[i];
        // Must come before the use of Challenge below, which dereferences the result of the same
        // lookup.
        if (!GetItemWithID(slot.challenge)) // the tables don't have this challenge any more
            DrawAnother(i);
        slot.timeReady = std::clamp(slot.timeReady, int64_t(0), Calendar::UnixSeconds() + delayTime);
        // A slot in its cooldown has no progress, and an open one can't exceed a target that has
        // become smaller.
        slot.progress = IsOpen(i) ? std::clamp(slot.progress, 0, Challenge(i).pointTarget) : 0;
    }
}

void ChallengeData::ReadSlots(const JSONNode& node) {
    // Reads as many entries as there are slots, so Reset must have set their number before.
    for (size_t i = 0; i < slots_.size(); ++i) {
        ChallengeSlot& slot = slots_[i] = {};
        bool isDone = false;
        node[JSONKey::readyTime][i].Read(slot.timeReady);
        node[JSONKey::challengeIndex][i].Read(slot.challenge);
        node[JSONKey::challengeState][i].Read(isDone);
        node[JSONKey::challengeProgress][i].Read(slot.progress);
        if (isDone) // a done challenge needs a `timeReady` above 0, because 0 means that it is open
            slot.timeReady = std::max(slot.timeReady, int64_t(1));
    }
}

// Earlier versions saved one record for each slot. Their `lastDay_` was the day after the last day.
void ChallengeData::ReadOlderSlots(const JSONNode& node) {
    lastDay_.day = lastDay_.day - 1;
    node.ReadEntries(JSONKey::data, slots_);
}

JSONNode ChallengeData::ToJSON() const {
    // The same index means the same slot in these four lists, and ReadSlots depends on that. The
    // done flag is derived from `timeReady`: a slot that waits until 5000 is written as 5000 and
    // true.
    std::vector<int64_t> readyTimes;
    std::vector<int> ids, counts;
    std::vector<bool> done;
    for (const ChallengeSlot& slot : slots_) {
        readyTimes.push_back(slot.timeReady);
        ids.push_back(slot.challenge);
        done.push_back(slot.timeReady != 0);
        counts.push_back(slot.progress);
    }
    return JSONNode::FieldsOf(*this)
        .Set(JSONKey::readyTime, readyTimes)
        .Set(JSONKey::challengeIndex, ids)
        .Set(JSONKey::challengeState, done)
        .Set(JSONKey::challengeProgress, counts);
}
