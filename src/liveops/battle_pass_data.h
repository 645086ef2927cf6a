#pragma once
// A season of levels. What battles bring fills one after the other, and each full one has two rewards to take.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

struct BattlePassItemData {
    int pointTarget = 100; // more than that fills it
    std::string description;
    ItemClaim freeReward, purchaseReward;
    RECORD(pointTarget, description, freeReward, purchaseReward)

    bool isComplete = false, freeClaimed = false, purchaseClaimed = false;
    void Keep(auto& fields) {
        fields.Sparse(JSONKey::completed, isComplete);
        fields.Sparse(JSONKey::freeClaimed, freeClaimed);
        fields.Sparse(JSONKey::purchaseClaimed, purchaseClaimed);
    }
};

class BattlePassData : public SingletonAsset<BattlePassData>, public IJSONData {
public:
    int timePerSeason = 30; // days
    int seasonIndex = 1;    // its number
    std::vector<BattlePassItemData> datas;
    FIELDS(SingletonAsset<BattlePassData>, timePerSeason, seasonIndex, datas)

    int Progress() const { // full levels
        return int(std::ranges::find(datas, false, &BattlePassItemData::isComplete) - datas.begin());
    }
    float Ratio() const; // how full the next one is
    double TimeLeft() const { return SecondsUntil(end_); }
    bool Claimable(size_t level, bool isFree) const;
    bool Claimable() const;

    std::vector<ItemClaim> Claim(size_t level, bool isFree); // what was given, if anything
    std::vector<ItemClaim> ClaimAvailable();
    std::vector<ItemClaim> StartSeason(); // when the last one is over: what was left of it is given

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::day, end_.day, JSONKey::year, end_.year);
        fields.Entries(JSONKey::data, datas);
    }
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    void Upgrade();
    DayStamp end_; // the first day after the season
};
