#pragma once
// Abilities: lasting upgrades of the player's stats. Each purchase takes coins and one ability point, and
// raises a random ability by one level. New levels of the account give the points.
#include "app/game_data.h"
#include "hangar/gear_data.h"

struct AbilityStatInfo {
    Ref<StatHardData> statData;      // optional: without it the ability changes nothing
    std::vector<StatModifier> datas; // one for each level
    float defaulValue = 0;           // the value that is shown before the first level
    RECORD(statData, datas, defaulValue)

    std::string GetValueString(int level) const;
};

class AbilityData : public DataAsset {
public:
    int id = 0;
    std::string abilityName, abilityDescription;
    Picture icon, frame;
    AbilityStatInfo abilityStat;
    FIELDS(DataAsset, id, abilityName, abilityDescription, icon, frame, abilityStat)

    int CurrentLevel() const { return currentLevel_; } // -1: not learned
    void SetCurrentLevel(int level);                   // swaps the old level's modifier for the new one's
    bool IsUnlocked() const { return currentLevel_ >= 0; }
    bool IsMaxLevel() const { return currentLevel_ + 1 >= int(abilityStat.datas.size()); }
    std::string GetDescription() const; // empty before the ability is learned

private:
    bool HasModifier() const { return IsUnlocked() && abilityStat.statData; }
    int currentLevel_ = -1;
};

class AbilityCollectorData : public SingletonAsset<AbilityCollectorData>, public IJSONData {
public:
    // The save lists the levels in this order, so add new abilities at the end.
    std::vector<Ref<AbilityData>> normalAbilityDatas;
    int priceId = ItemId::Coin;
    FIELDS(SingletonAsset<AbilityCollectorData>, normalAbilityDatas, priceId)

    int currentPointUpgrade = 1;
    ItemStack Price() const { return {priceId, 500 * purchases_ + 500}; }
    bool IsComplete() const { return GetAllAbilityCanUpgrade().empty(); } // no ability can be raised
    bool CanUpgrade() const;
    Ref<AbilityData> Upgrade(); // the caller checks CanUpgrade and takes the price from the player

    void OnLoad() override;
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    std::vector<Ref<AbilityData>> GetAllAbilityCanUpgrade() const;
    int purchases_ = 0;
    // The level of the "combine" ability, which the game doesn't have yet; only kept in the save.
    int combineLevel_ = -1;
    // The abilities that the last two purchases have raised. The next purchase raises another ability, if
    // there is one.
    std::vector<Ref<AbilityData>> upgradedAbilities_;
};
