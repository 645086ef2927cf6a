#pragma once
// The kinds of wave that only the introduction has.
#include "runs/campaign/basic_wave.h"

// The first wave that a player ever sees: a few enemies of one kind and, when they are gone, one of another
// kind.
class TutorialWaveData : public ConquerorWaveData {
public:
    Need<EnemyBase> e01, e02; // the first enemies, and the last one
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

// The introduction's later waves. Their traps can be larger and stronger than usual.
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
