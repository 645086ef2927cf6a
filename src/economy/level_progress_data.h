#pragma once
// The account's level, which grows by the experience of runs. Each level pays a reward and opens features and
// cards; it also sets the idle income of coins and materials.
// Levels count from 0 here and from 1 on the screen. Unlock levels count as the screen does.
#include "app/game_data.h"
#include "economy/item.h"

struct ExpProgressInfor {
    std::string level;    // the row's index, as text
    int exp = 0;          // experience needed from the previous level to this one
    int chipAfkPoint = 4; // the hours of idle income that a coin reward is worth
    std::vector<ItemStack> rewards;
    RECORD(level, exp, chipAfkPoint, rewards)
};

// A milestone in the campaign.
struct LevelProcessReward {
    std::vector<ItemStack> itemRewards;
    int wave = 0, zone = 0; // both from 1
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
    int GetMaxExpInLevel() const; // experience for the next level; at the top, for the last
    float LevelRatio() const { return float(ownedExp_) / float(GetMaxExpInLevel()); } // for bars
    bool MaxLevel() const { return currentLv_ + 1 >= int(expProgress.size()); }

    void AddExp(float rate) { AddExp(int(rate * 1500)); } // 1: a run that was won
    void AddExp(int amount);
    std::vector<ItemStack> LevelReward(int level) const; // none beyond the table

    Event<> onAbilityPoint;      // once for each new level that earns one
    bool newLevelUnlock = false; // the last AddExp raised the level: its new cards are offered first
    int pointLevelup = 1;        // the last level that was announced, as the screen shows it
    bool HasNewLevel() const { return pointLevelup <= currentLv_; }
    void SkipNewLevels() { pointLevelup = currentLv_ + 1; }

    // Idle income.
    float ChipPerSecond() const { return ChipPerSecond(currentLv_); }
    float MaterialPerSecond() const { return ChipPerSecond() / 200; }
    // What so many hours of it bring: at least 1.
    int CoinsIn(float hours) const { return Income(ChipPerSecond(), hours); }
    int MaterialsIn(float hours) const { return Income(MaterialPerSecond(), hours); }

    // The first milestone that was not claimed, and its neighbours. Wave -1: beyond the track's end.
    struct Point {
        int wave, zone;
    };
    int GetMinLevelClaimable() const; // -1 when all are claimed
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
    int ownedExp_ = 0; // towards the next level
};
