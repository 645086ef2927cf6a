#pragma once
// The introduction's own kinds of wave.
#include "runs/campaign/basic_wave.h"

// The first wave that a player ever sees: a few enemies of one kind and, once they are gone, a single one of another.
class TutorialWaveData : public ConquerorWaveData {
public:
    Need<EnemyBase> e01, e02; // of the group, and the last one
    int numberE01 = 3;
    FIELDS(ConquerorWaveData, e01, e02, numberE01)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class TutorialWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void Prepare() override;
    void StartSpawn() override { StartRoutine(Spawning()); }
    bool IsCompleted() const override;
    int GetChipInIcon() const override { return chipInIcon_; }

private:
    Routine Spawning();
    void SpawnCarriers(const Template<EnemyBase>& original, int number);
    int chipInIcon_ = 0;
    bool hasSpawnE02_ = false;
};

// The later ones have traps that nobody overlooks.
class IntroductionWaveData : public BasicConquerorWaveData {
public:
    float trapSize = 6, trapMultipler = 20;
    FIELDS(BasicConquerorWaveData, trapSize, trapMultipler)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class IntroductionWaveSpawner : public BasicConquerorWaveSpawner {
public:
    FIELDS(BasicConquerorWaveSpawner)

protected:
    void ScaleTrap(TrapBase& trap) const override;
};
