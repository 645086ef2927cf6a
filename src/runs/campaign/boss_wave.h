#pragma once
// One boss or miniboss comes, and none twice in a run while others are left. The wave is over when the field is
// empty: whatever it calls to its side counts.
#include "enemies/enemy_base.h"
#include "runs/campaign/wave.h"

class GuardianWaveData : public ConquerorWaveData {
public:
    int chipInIcon = 10; // coins in a pickup
    FIELDS(ConquerorWaveData, chipInIcon)

    virtual const std::vector<int>& Ids() const = 0; // by the catalogue, from 1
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

// The ship's fire stays off until the guardian has made its entrance and switches it on.
class GuardianWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void Prepare() override;
    void StartSpawn() override;
    bool IsCompleted() const override;
    int GetChipInIcon() const override { return Data().chipInIcon; }

protected:
    void PlayMusic() override;
    Ref<EnemyBase> guardian; // of this wave

private:
    const GuardianWaveData& Data() const { return static_cast<const GuardianWaveData&>(*waveData); }
    int DrawId();
    std::vector<int> spawned_; // ids already met in this run
};

// Two classes, so that bosses and minibosses each keep their own list of ids met.
class BossConquerorWaveSpawner : public GuardianWaveSpawner {
public:
    FIELDS(GuardianWaveSpawner)
    bool IsBossBeaten() const override { return guardian && guardian->IsDie(); }
};
class MinibossConquerorWaveSpawner : public GuardianWaveSpawner {
public:
    FIELDS(GuardianWaveSpawner)
};
