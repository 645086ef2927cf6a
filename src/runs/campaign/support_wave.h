#pragma once
// The angel comes. It goes on to the next wave itself when it leaves.
#include "runs/campaign/wave.h"

class AngelBoss;

class SupportConquerorWaveData : public ConquerorWaveData {
public:
    Need<AngelBoss> angel;
    FIELDS(ConquerorWaveData, angel)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class SupportConquerorWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void StartSpawn() override;
    bool IsCompleted() const override { return false; }

protected:
    void PlayMusic() override;
};
