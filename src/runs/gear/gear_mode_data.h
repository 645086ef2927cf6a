#pragma once
#include "hangar/gear_data.h"
#include "runs/daily_mode.h"
#include "runs/turn_mode.h"

struct GearModeWaveData : TurnWaveData {
    Ref<DifficultTierData> difficultTier;
    RECORD(limitRange, trapIds, bossIds, mbIds, tier, difficultTier)
};

// The mode for accounts from a level on.
struct GearModeInfo {
    int sytemLevel = 1;
    int timeLimit = 300; // seconds
    float multiDifficult = 1;
    std::vector<int> enemyNeed;               // kills that end each turn
    std::vector<int> rewardCount, bonusCount; // pieces of gear by rank: sure ones, and chances of one more
    int percentChance = 0;                    // of each of those
    RECORD(sytemLevel, timeLimit, multiDifficult, enemyNeed, rewardCount, bonusCount, percentChance)
};

// Only a run that is won uses up one of the day's attempts.
class GearModeData : public SingletonAsset<GearModeData>, public DailyMode {
public:
    int maxTurn = 2;
    Ref<ItemCollector> gearCollector; // what can be won
    GearModeWaveData gearWaveData;
    std::vector<GearModeInfo> GearModeInfos;
    FIELDS(SingletonAsset<GearModeData>, maxTurn, gearCollector, gearWaveData, GearModeInfos)

    int MaxTurn() const override { return maxTurn; }
    const GearModeInfo& GetInfo() const { return TierOf(GearModeInfos); }
    std::vector<Gear> ClaimReward() const; // what was won
    void OnLoad() override { Reset(); }

private:
    Gear ClaimGear(int rank) const;
};
