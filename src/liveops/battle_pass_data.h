#pragma once
// A season of levels. Experience from runs completes the levels one after the other, and each level has two
// rewards to claim. When a season ends, the player gets the rewards that he hasn't claimed, and the next
// season begins.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

struct BattlePassItemData {
    int pointTarget = 100; // the level is complete when the experience exceeds this number
    std::string description;
    ItemClaim freeReward, purchaseReward;
    RECORD(pointTarget, description, freeReward, purchaseReward)

    bool isComplete = false, freeClamed = false, purchaseClamed = false;
    // Marks one of the two rewards as claimed, and returns it; the caller grants it.
    ItemClaim Take(bool isFree);
    void Keep(auto& fields) {
        fields.Sparse(JSONKey::completed, isComplete);
        fields.Sparse(JSONKey::freeClaimed, freeClamed);
        fields.Sparse(JSONKey::purchaseClaimed, purchaseClamed);
    }
};

class BattlePassData : public SingletonAsset<BattlePassData>, public IJSONData {
public:
    int timePerSeason = 30; // in days
    int seasonIndex = 1;    // shown as "Season 1"
    std::vector<BattlePassItemData> datas;
    FIELDS(SingletonAsset<BattlePassData>, timePerSeason, seasonIndex, datas)

    int Progress() const { // how many levels are complete
        return int(std::ranges::find(datas, false, &BattlePassItemData::isComplete) - datas.begin());
    }
    float Ratio() const; // how much of the next level is done; 1: all of it
    // Seconds from the start of today until the season ends.
    int TimeLeft() const { return (end_.day - DayStamp::Today()) * 86400; }
    bool Claimable(size_t level, bool isFree) const;
    bool Claimable() const;

    std::vector<ItemClaim> Claim(size_t level, bool isFree); // returns what was given; can be empty
    std::vector<ItemClaim> ClaimAvailable();
    bool IsReset();                  // starts a new season and returns true if the current season is over
    std::vector<ItemClaim> leftOver; // rewards that were granted at a season's end, and not shown yet

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        end_.Keep(fields, JSONKey::day, JSONKey::year);
        fields(JSONKey::completed, isComplete_);
        fields.Entries(JSONKey::data, datas);
        fields.Sparse(JSONKey::rewards, leftOver);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    void AfterLoad() override { IsReset(); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    void Upgrade();
    DayStamp EndFromToday() const { return DayStamp::Today() + timePerSeason; }
    PeriodEnd end_;           // the first day after the season
    bool isComplete_ = false; // unused; only kept in the save
};
