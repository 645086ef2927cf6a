#pragma once
// Three challenges at a time, for a week. One that is claimed or skipped makes room for another a while later.
// Their points lead to the week's special reward.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "foundation/game_action.h"

class ChallengeRankType : public DataAsset { // how hard
public:
    std::string Name;
    engine::Color Color;
    FIELDS(DataAsset, Name, Color)
};

struct ChallengeItemData {
    int challengeID = 1; // its own in all groups
    Picture icon;
    Ref<ChallengeRankType> rank;
    std::string nameMission, missionDescription;
    int pointTarget = 1;    // so many of its events
    int challengePoint = 1; // that it brings
    float chipAfkPoint = 0; // hours of waiting that its coins are worth
    std::vector<ItemClaim> rewards;
    Ref<GameAction> gotoSource; // leads to where it is done
    std::vector<int> eventRegisters;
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
    int64_t timeReady = 0; // when the next one comes; 0: this one can be done
    void Keep(auto& fields) {
        fields(JSONKey::id, challenge, JSONKey::progress, progress, JSONKey::readyTime, timeReady);
    }
};

class ChallengeData : public SingletonAsset<ChallengeData>, public IJSONData {
public:
    std::string nameEvent;
    int pointTarget = 60, maxChallenge = 3;
    int delayTime = 10800, totalTimeToDay = 7; // seconds; days
    std::vector<ChallengeDataInfo> datas;      // in groups
    std::vector<ItemClaim> specialReward;
    std::vector<int> percentCreateItemNormal, percentCreateItemOnSkip; // of the groups
    FIELDS(SingletonAsset<ChallengeData>, nameEvent, pointTarget, maxChallenge, delayTime, totalTimeToDay,
           datas, specialReward, percentCreateItemNormal, percentCreateItemOnSkip)

    int PointProgress() const { return pointProgress_; }
    bool IsComplete() const { return isComplete_; } // the special reward was given
    double TimeLeft() const { return SecondsUntil(end_); }

    const ChallengeItemData& Challenge(size_t slot) const { return *GetItemWithID(slots_[slot].challenge); }
    int Progress(size_t slot) const { return slots_[slot].progress; }
    int SecondsToNext(size_t slot) const; // 0: its challenge can be done
    bool CanApply(size_t slot) const;
    bool Claimable() const;

    void Refresh(); // a new week, and new challenges that are due. Until it's first called there are none
    std::vector<ItemClaim> Apply(size_t slot); // what was given, if anything
    void Skip(size_t slot);
    void GetOneChallenge(size_t slot, bool isAds);
    std::vector<ItemClaim> CheckClaimSpecialReward();

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::checkinDay, end_.day, JSONKey::checkinYear, end_.year, JSONKey::progress,
               pointProgress_, JSONKey::completed, isComplete_);
        fields.Entries(JSONKey::data, slots_);
    }
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    const ChallengeItemData* GetItemWithID(int id) const;
    void Upgrade(int event);
    DayStamp end_; // the first day after the week
    int pointProgress_ = 0;
    bool isComplete_ = false;
    std::vector<ChallengeSlot> slots_;
};
