#pragma once
// A wave in which only the angel comes. When the angel leaves, it starts the next wave.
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
