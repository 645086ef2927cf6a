#pragma once
#include "runs/campaign/wave.h"
#include "runs/daily_mode.h"
#include "runs/zones/obstacle_base.h"

// A day of the week: its waves, and everything that they can spawn.
struct MaterialModeWeekData {
    std::vector<Ref<ConquerorWaveData>> data;
    std::vector<int> eIds, mbIds, bossIds, trapIds; // ids in EnemyData, from 1
    RECORD(data, eIds, mbIds, bossIds, trapIds)
};

struct MaterialModeRewardInfo {
    std::vector<ItemClaim> rewardPerWave; // paid for each cleared wave of a lost run
    std::vector<ItemClaim> fullReward;    // paid for a won run
    RECORD(rewardPerWave, fullReward)
};

// A tier of the mode, for accounts that have reached sytemLevel.
struct MaterialModeInfo {
    int sytemLevel = 1;
    int timeLimit = 300; // seconds
    int maxWave = 4;
    float multiDifficult = 1;                   // multiplies the stats of minibosses and bosses
    std::vector<MaterialModeRewardInfo> reward; // one for each day of the week, from Sunday
    RECORD(sytemLevel, timeLimit, maxWave, multiDifficult, reward)
};

class MaterialModeData : public SingletonAsset<MaterialModeData>, public DailyMode {
public:
    ItemStack energyNeed; // the price of a run
    int maxTurn = 2;
    std::vector<MaterialModeWeekData> weekDatas; // one for each day of the week, from Sunday
    std::vector<MaterialModeInfo> materialModeInfos;
    std::vector<MaterialWaveObstacle> obstacles; // each run picks one kind at random
    MaterialModeInfo currentMaterialInfo;        // if it has rewards, runs use it, not materialModeInfos
    FIELDS(SingletonAsset<MaterialModeData>, energyNeed, maxTurn, weekDatas, materialModeInfos, obstacles,
           currentMaterialInfo)

    int MaxTurn() const override { return maxTurn; }
    ItemStack Price() const override { return energyNeed; }
    const MaterialModeInfo& GetInfo() const {
        return currentMaterialInfo.reward.empty() ? TierOf(materialModeInfos) : currentMaterialInfo;
    }
    const MaterialModeRewardInfo& Today() const {
        return GetInfo().reward[size_t(Calendar::Now().dayOfWeek)];
    }
    void OnLoad() override { Reset(); }
    void Check() const override;

private:
    void CheckTier(const MaterialModeInfo& info) const;
};
