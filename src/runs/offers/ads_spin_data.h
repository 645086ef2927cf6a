#pragma once
// The prizes of the two wheels that are offered between waves. The first wheel is free. The second one turns
// after a video, at most maxSpinTimes a day.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

struct AdsSpinInfo {
    float chipAfkPoint = 0; // for coins and materials: the hours of idle income that the slot pays
    // Without isMod, the prize is the first entry. With isMod, it is a random card from the other entries.
    std::vector<ItemClaim> reward;
    bool isMod = false;
    RECORD(chipAfkPoint, reward, isMod)
};
struct BonusSpinInfo {
    float chipAfkPoint = 0;
    ItemClaim reward;
    bool isSpecial = false;
    RECORD(chipAfkPoint, reward, isSpecial)
};

// The prize that a slot of the wheel shows now.
struct SpinPrize {
    ItemClaim reward;
    bool isSpecial = false; // a card, or a rare prize
};

class AdsSpinData : public SingletonAsset<AdsSpinData>, public IJSONData {
public:
    std::vector<AdsSpinInfo> luckyData;
    std::vector<BonusSpinInfo> bonusData;
    std::vector<int> luckyPercent, bonusPercent;
    ItemClaim oneTimeMod; // a card that should come only once in a run
    int maxSpinTimes = 2;
    FIELDS(SingletonAsset<AdsSpinData>, luckyData, bonusData, luckyPercent, bonusPercent, oneTimeMod,
           maxSpinTimes)

    std::vector<SpinPrize> LuckyRewards(); // picks a random card for each slot with isMod
    std::vector<SpinPrize> BonusRewards() const;

    int SpinsLeft() const { return cSpin_; } // spins of the second wheel that are left today
    bool Spinable() const { return cSpin_ > 0; }
    void DeSpin() { cSpin_ = std::max(cSpin_ - 1, 0); }

    void OnLoad() override;
    void Check() const override;
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::currentSpin, cSpin_);
        day_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    void RefillDaily() override;
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    ItemClaim GenMod(const std::vector<ItemClaim>& mods);
    bool oneTimeModLoadable_ = true;
    int cSpin_ = 0;
    CountedDay day_; // the day to which cSpin_ belongs
};
