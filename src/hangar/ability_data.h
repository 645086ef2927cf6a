#pragma once
// Abilities: lasting upgrades of the player's stats. Each purchase takes a point, which the account's levels
// bring, and raises one of them at random.
#include "app/game_data.h"
#include "hangar/gear_data.h"

struct AbilityStatInfo {
    Ref<StatHardData> statData;      // optional: without it the ability changes nothing
    std::vector<StatModifier> datas; // by level
    float defaulValue = 0;           // shown before the first level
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
    std::string GetDescription() const; // empty before it is learned

private:
    bool HasModifier() const { return IsUnlocked() && abilityStat.statData; }
    int currentLevel_ = -1;
};

class AbilityCollectorData : public SingletonAsset<AbilityCollectorData>, public IJSONData {
public:
    std::vector<Ref<AbilityData>> normalAbilityDatas; // in the order of the save
    int priceId = ItemId::Coin;
    FIELDS(SingletonAsset<AbilityCollectorData>, normalAbilityDatas, priceId)

    int currentPointUpgrade = 1;
    ItemStack Price() const { return {priceId, 500 * purchases_ + 500}; }
    bool IsComplete() const { return GetAllAbilityCanUpgrade().empty(); } // nothing is left to raise
    bool CanUpgrade() const;
    Ref<AbilityData> Upgrade(); // the caller checks CanUpgrade and takes the price

    void OnLoad() override;
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    std::vector<Ref<AbilityData>> GetAllAbilityCanUpgrade() const;
    int purchases_ = 0;
    int combineLevel_ = -1; // of an ability that the save keeps and nothing raises
    // Raised by the last two purchases. They are picked again only when nothing else can be raised.
    std::vector<Ref<AbilityData>> upgradedAbilities_;
};
