#pragma once
// A wave with one guardian: a boss or a miniboss. The wave prefers guardians that haven't come in this run
// yet. The wave is over when the guardian and all enemies that it has called have left the field.
#include "enemies/enemy_base.h"
#include "runs/campaign/wave.h"

class GuardianWaveData : public ConquerorWaveData {
public:
    int chipInIcon = 10; // coins in a pickup
    FIELDS(ConquerorWaveData, chipInIcon)

    virtual const std::vector<int>& Ids() const = 0; // ids in EnemyData, from 1
    virtual const Template<EnemyBase>& Guardian(int id) const = 0;
};

class BossConquerorWaveData : public GuardianWaveData {
public:
    std::vector<int> bossIds;
    FIELDS(GuardianWaveData, bossIds)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
    const std::vector<int>& Ids() const override { return bossIds; }
    const Template<EnemyBase>& Guardian(int id) const override;
};

class MinibossConquerorWaveData : public GuardianWaveData {
public:
    std::vector<int> minibossIds;
    FIELDS(GuardianWaveData, minibossIds)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
    const std::vector<int>& Ids() const override { return minibossIds; }
    const Template<EnemyBase>& Guardian(int id) const override;
};

// The ship doesn't fire until the guardian has flown in and switches the fire on. It fires earlier if an offer
// ends before that, and in the material mode.
class GuardianWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void Prepare() override;
    void StartSpawn() override;
    bool IsCompleted() const override;
    int GetChipInIcon() const override { return Data().chipInIcon; }

protected:
    void PlayMusic() override;
    Ref<EnemyBase> guardian; // the boss or miniboss of this wave

private:
    const GuardianWaveData& Data() const { return static_cast<const GuardianWaveData&>(*waveData); }
    int DrawId();
    std::vector<int> spawned_; // the ids of the guardians that have come in this run
};

// Bosses and minibosses have separate spawners, because each spawner keeps its own list of ids.
class BossConquerorWaveSpawner : public GuardianWaveSpawner {
public:
    FIELDS(GuardianWaveSpawner)
    bool IsBossBeaten() const override { return guardian && guardian->IsDie(); }
};
class MinibossConquerorWaveSpawner : public GuardianWaveSpawner {
public:
    FIELDS(GuardianWaveSpawner)
};
