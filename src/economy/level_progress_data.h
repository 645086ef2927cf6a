#pragma once
// The account's level. Runs bring experience, which raises the level. Each level gives a reward and can
// unlock features and cards. The idle income of coins and materials also depends on the level.
// Levels count from 0 in the code, but from 1 on the screen and in the `levelUnlock` fields below.
#include "app/game_data.h"
#include "economy/item.h"

struct ExpProgressInfor {
    std::string level;    // the level's number as text, counted from 0
    int exp = 0;          // experience needed from the previous level to this one
    int chipAfkPoint = 4; // the hours of idle income that a coin reward is worth
    std::vector<ItemStack> rewards;
    RECORD(level, exp, chipAfkPoint, rewards)
};

// A milestone: a wave of the campaign that brings a reward.
struct LevelProcessReward {
    std::vector<ItemStack> itemRewards;
    int wave = 0, zone = 0; // both count from 1
    bool comingSoon = false;
    RECORD(itemRewards, wave, zone, comingSoon)

    bool claimed = false;
    bool ComingSoon() const { return comingSoon || zone > 6; }
};

struct UnlockMods {
    int levelUnlock = 0;
    std::vector<int> modIDs;
    RECORD(levelUnlock, modIDs)
};

struct UnlockFeature {
    int levelUnlockAbility = 1, levelUnlockShop = 1, levelUnlockEnhanceShip = 1, levelUnlockEnhanceGear = 1,
        levelUnlockInfinityMode = 1;
    std::vector<UnlockMods> unlockMode;
    RECORD(levelUnlockAbility, levelUnlockShop, levelUnlockEnhanceShip, levelUnlockEnhanceGear,
           levelUnlockInfinityMode, unlockMode)

    std::vector<int> GetUnlockMods(int level) const; // the cards that exactly this level unlocks
};

class LevelProgressData : public SingletonAsset<LevelProgressData>, public IJSONData {
public:
    std::vector<ExpProgressInfor> expProgress;
    std::vector<LevelProcessReward> rewards; // the campaign's milestones, in order
    UnlockFeature unlockFeature;
    FIELDS(SingletonAsset<LevelProgressData>, expProgress, rewards, unlockFeature)

    int GetCurrentLevel() const { return currentLv_; }
    int OwnedExp() const { return ownedExp_; }
    // The experience that the next level needs. At the highest level, it is the experience that this level
    // needed.
    int GetMaxExpInLevel() const;
    float LevelRatio() const { return float(ownedExp_) / float(GetMaxExpInLevel()); } // for progress bars
    bool MaxLevel() const { return currentLv_ + 1 >= int(expProgress.size()); }

    // A won run has a rate of 1. The 1500 must equal RUN_EXP in tools/balance/rules.py.
    void AddExp(float rate) { AddExp(int(rate * 1500)); }
    void AddExp(int amount);
    std::vector<ItemStack> LevelReward(int level) const; // empty for a level that doesn't exist

    Event<> onAbilityPoint; // called for each new level that gives an ability point
    // The last AddExp has raised the level, so the next choice of cards contains those that this level unlocks.
    // A choice of shot patterns doesn't count.
    bool newLevelUnlock = false;
    int pointLevelup = 1; // the last level that the player was told about, counted from 1
    bool HasNewLevel() const { return pointLevelup <= currentLv_; }
    void SkipNewLevels() { pointLevelup = currentLv_ + 1; }

    // Idle income. tools/balance/rules.py has the same formulas: idle_coins and IDLE_COINS_FOR_MATERIAL.
    float ChipPerSecond() const { return ChipPerSecond(currentLv_); }
    float MaterialPerSecond() const { return ChipPerSecond() / 200; }
    // The coins that `hours` of idle income bring; at least 1.
    int CoinsIn(float hours) const { return Income(ChipPerSecond(), hours); }
    int MaterialsIn(float hours) const { return Income(MaterialPerSecond(), hours); }

    // The wave and the zone of a milestone. `wave` is -1 if there is no such milestone.
    struct Point {
        int wave, zone;
    };
    int GetMinLevelClaimable() const; // the index of the first unclaimed milestone; -1 when all are claimed
    Point GetCurrentLevelClaimable() const { return Milestone(0); }
    Point GetPreLevelClaimable() const { return Milestone(-1); }
    Point GetNextLevelClaimable() const { return Milestone(1); }

    void Check() const override;
    void OnLoad() override { Reset(); }
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    static float ChipPerSecond(int level) { return float(20 * level + 20) / 3600; }
    static int Income(float perSecond, float hours) {
        return std::max(int(std::lround(perSecond * 3600 * hours)), 1);
    }
    bool Upgradeable() const { return !MaxLevel() && ownedExp_ >= GetMaxExpInLevel(); }
    void UpgradeLevel();
    Point Milestone(int offset) const;

    int currentLv_ = 0;
    int ownedExp_ = 0; // experience towards the next level
};
