#pragma once
// Traps come one after another for a while. The ship doesn't fire: traps can't be shot, only evaded.
#include "enemies/enemy_odds.h"
#include "foundation/countdowner.h"
#include "runs/campaign/wave.h"

class TrapConquerorWaveData : public ConquerorWaveData {
public:
    RangeIntValue waveTime; // seconds
    DifficultSpawnTrap trapDifficultPercents;
    std::vector<int> trapIds; // ids in EnemyData, from 1
    float deltaTime = 1.6f;   // seconds between two traps
    FIELDS(ConquerorWaveData, waveTime, trapDifficultPercents, trapIds, deltaTime)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class TrapConquerorWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void StartSpawn() override;
    void EndSpawn() override { isStarted_ = false; }
    bool IsCompleted() const override { return spawnTimeCountdowner_.IsTimeOut(); }
    void OnFrame() override;

private:
    bool isStarted_ = false;
    Countdowner spawnTimeCountdowner_, timeSpawnTrapCD_;
};
