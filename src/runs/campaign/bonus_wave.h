#pragma once
// Chests cross the field, and there are no enemies. The wave is over when no chest is left, even if time
// remains.
#include "foundation/countdowner.h"
#include "runs/campaign/wave.h"

class BonusWaveData : public ConquerorWaveData {
public:
    RangeIntValue chestCount;       // chests in all
    RangeIntValue waveTime;         // seconds during which new chests come
    RangeIntValue maxChestInCamera; // how many chests are on the field at once
    std::vector<int> chestTypeRate; // the chance of each chest in EnemyData, in percent
    std::vector<float> chipPercent; // a chest's share of the wave's coins, by its rank
    FIELDS(ConquerorWaveData, chestCount, waveTime, maxChestInCamera, chestTypeRate, chipPercent)

    void Check() const override;
    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class BonusWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void Prepare() override;
    void StartSpawn() override;
    void EndSpawn() override { isStarted_ = false; }
    bool IsCompleted() const override;
    int GetChip(EnemyType type, int numberIcon) const override;
    void OnFrame() override;

private:
    const BonusWaveData& Data() const { return static_cast<const BonusWaveData&>(*waveData); }
    void Fill();

    int limit_ = 0, maxChestInCamera_ = 0, cChest_ = 0; // cChest_: chests spawned so far
    bool isStarted_ = false;
    Countdowner spawnTimeCountdowner_, timeSpawnChestCD_;
};
