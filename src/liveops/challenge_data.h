#pragma once
// The player has three challenges at a time. When he claims or skips a challenge, a new one takes its slot
// after a cooldown. Each claimed challenge gives points, and enough points bring the special reward. A period
// lasts some days. When it ends, the player gets the rewards that he hasn't claimed, and the next period
// begins with new challenges.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "foundation/event_key.h"
#include "foundation/game_action.h"

class ChallengeRankType : public DataAsset { // how hard a challenge is
public:
    std::string Name;
    engine::Color Color;
    FIELDS(DataAsset, Name, Color)
};

struct ChallengeItemData {
    int challengeID = 1; // unique across all groups
    Picture icon;
    Need<ChallengeRankType> rank;
    std::string nameMission, missionDescription;
    int pointTarget = 1;    // how many events finish the challenge
    int challengePoint = 1; // points towards the special reward
    float chipAfkPoint = 0; // the hours of idle income that the reward's coins are worth
    std::vector<ItemClaim> rewards;
    Ref<GameAction> gotoSource; // opens the screen where the player can do the challenge
    std::vector<EventKey::Numbered> eventRegisters;
    RECORD(challengeID, icon, rank, nameMission, missionDescription, pointTarget, challengePoint,
           chipAfkPoint, rewards, gotoSource, eventRegisters)
    std::vector<ItemClaim> Rewards() const;
};
struct ChallengeDataInfo {
    std::vector<ChallengeItemData> datas;
    RECORD(datas)
};

struct ChallengeSlot {
    int challenge = 0, progress = 0;
    int64_t timeReady = 0;    // the cooldown's end in Unix seconds; 0 while the challenge is open
    void Keep(auto& fields) { // only reads saves of earlier versions
        fields(JSONKey::id, challenge, JSONKey::progress, progress, JSONKey::readyTime, timeReady);
    }
};

class ChallengeData : public SingletonAsset<ChallengeData>, public IJSONData {
public:
    std::string nameEvent;
    int pointTarget = 60, maxChallenge = 3;
    int delayTime = 10800, totalTimeToDay = 7; // the cooldown in seconds, and the period in days
    std::vector<ChallengeDataInfo> datas;      // the challenges, in groups
    std::vector<ItemClaim> specialReward;
    // The chance of each group in percent. The second list is for challenges that the player gets for a
    // video.
    std::vector<int> percentCreateItemNormal, percentCreateItemOnSkip;
    FIELDS(SingletonAsset<ChallengeData>, nameEvent, pointTarget, maxChallenge, delayTime, totalTimeToDay,
           datas, specialReward, percentCreateItemNormal, percentCreateItemOnSkip)

    int PointProgress() const { return pointProgress_; }
    bool IsComplete() const { return isComplete_; } // the special reward was given
    // How many days of the period come after today.
    int DaysLeft() const { return lastDay_.day - DayStamp::Today(); }
    bool IsReset(); // starts a new period and returns true if the current period is over

    std::vector<ItemClaim> leftOver; // rewards that were granted at a period's end, and not shown yet

    const ChallengeItemData& Challenge(size_t slot) const { return *GetItemWithID(slots_[slot].challenge); }
    int Progress(size_t slot) const { return slots_[slot].progress; }
    // The challenge is neither claimed nor skipped.
    bool IsOpen(size_t slot) const { return slots_[slot].timeReady == 0; }
    int SecondsToNext(size_t slot) const;
    bool CanApply(size_t slot) const;

    // Puts a new challenge into each slot whose cooldown is over. Returns true if there was such a slot.
    bool GetAlreadyFullChallenge();
    void GetOneChallenge(size_t slot, bool isAds);
    std::vector<ItemClaim> Apply(size_t slot); // returns what was given; can be empty
    void Skip(size_t slot);
    std::vector<ItemClaim> CheckClaimSpecialReward();

    // True if a reward can be claimed. Also puts new challenges into the slots whose cooldown is over.
    bool Claimable();
    bool CanShowNotification(); // true if new challenges are ready, because a cooldown or the period is over
    // True for the first call after the game has started or new challenges have come.
    bool IsFirstOpen();

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        lastDay_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
        fields(JSONKey::progress, pointProgress_, JSONKey::completed, isComplete_);
        fields.Sparse(JSONKey::rewards, leftOver);
    }
    void FromJSON(const JSONNode& node) override;
    void AfterLoad() override { IsReset(); }
    JSONNode ToJSON() const override;

private:
    const ChallengeItemData* GetItemWithID(int id) const;
    bool IsOver();
    DayStamp LastDayFromToday() const { return DayStamp::Today() + totalTimeToDay - 1; }
    void DrawAnother(size_t slot);
    void Upgrade(int event);
    void ReadSlots(const JSONNode& node);
    void ReadOlderSlots(const JSONNode& node);

    PeriodEnd lastDay_;
    int pointProgress_ = 0;
    bool isComplete_ = false, firstOpen_ = false;
    std::vector<ChallengeSlot> slots_;
};
