#pragma once
#include "hangar/gear_data.h"
#include "runs/daily_mode.h"
#include "runs/turn_mode.h"

struct GearModeWaveData : TurnWaveData {
    Need<DifficultTierData> difficultTier;
    RECORD(limitRange, trapIds, bossIds, mbIds, tier, difficultTier)
};

// A tier of the mode, for accounts that have reached sytemLevel.
struct GearModeInfo {
    int sytemLevel = 1;
    int timeLimit = 0; // seconds
    float multiDifficult = 1;
    std::vector<int> enemyNeed;   // how many enemies must die or fly away to end each turn
    std::vector<int> rewardCount; // pieces of gear that every win brings, by rank
    std::vector<int> bonusCount;  // extra pieces of gear that a win may bring, by rank
    int percentChance = 0;        // the chance of each bonus piece
    RECORD(sytemLevel, timeLimit, multiDifficult, enemyNeed, rewardCount, bonusCount, percentChance)

    bool CanPay(int rank) const {
        auto has = [rank](const std::vector<int>& counts) {
            return rank < int(counts.size()) && counts[size_t(rank)] > 0;
        };
        return has(rewardCount) || (has(bonusCount) && percentChance > 0);
    }
};

// Only a run that is won uses up one of the day's attempts.
class GearModeData : public SingletonAsset<GearModeData>, public DailyMode {
public:
    int maxTurn = 2;
    Need<ItemCollector> gearCollector; // the gear that can be won
    GearModeWaveData gearWaveData;
    std::vector<GearModeInfo> GearModeInfos;
    GearModeInfo currentGearInfo; // replaces all GearModeInfos if it has a timeLimit
    FIELDS(SingletonAsset<GearModeData>, maxTurn, gearCollector, gearWaveData, GearModeInfos, currentGearInfo)

    int MaxTurn() const override { return maxTurn; }
    const GearModeInfo& GetInfo() const {
        return currentGearInfo.timeLimit ? currentGearInfo : TierOf(GearModeInfos);
    }
    std::vector<Gear> ClaimReward() const; // gives the player the gear for a win, and returns it
    void Check() const override;
    void OnLoad() override { Reset(); }
};
