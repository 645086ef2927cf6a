#pragma once
#include "hangar/gear_data.h"
#include "runs/daily_mode.h"
#include "runs/turn_mode.h"

struct GearModeWaveData : TurnWaveData {
    Need<DifficultTierData> difficultTier;
    RECORD(limitRange, trapIds, bossIds, mbIds, tier, difficultTier)
};

// A tier of the mode, for accounts from sytemLevel on.
struct GearModeInfo {
    int sytemLevel = 1;
    int timeLimit = 0; // seconds
    float multiDifficult = 1;
    std::vector<int> enemyNeed;               // kills that end each turn
    std::vector<int> rewardCount, bonusCount; // pieces of gear by rank: sure ones, and chances of one more
    int percentChance = 0;                    // the chance of each bonus piece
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
    Need<ItemCollector> gearCollector; // what can be won
    GearModeWaveData gearWaveData;
    std::vector<GearModeInfo> GearModeInfos;
    GearModeInfo currentGearInfo; // with a time limit, this tier is played at every account level
    FIELDS(SingletonAsset<GearModeData>, maxTurn, gearCollector, gearWaveData, GearModeInfos, currentGearInfo)

    int MaxTurn() const override { return maxTurn; }
    const GearModeInfo& GetInfo() const {
        return currentGearInfo.timeLimit ? currentGearInfo : TierOf(GearModeInfos);
    }
    std::vector<Gear> ClaimReward() const; // pays a win, and returns the gear
    void Check() const override;
    void OnLoad() override { Reset(); }
};
