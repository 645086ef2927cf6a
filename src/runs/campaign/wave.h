#pragma once
// A wave is what designers say of it (ConquerorWaveData) and the spawner that plays it. Each kind of wave is one
// file with both.
#include "foundation/range_value.h"
#include "runs/mode_controller.h"
#include "runs/offers/wave_condition.h"

class TrapBase;
class WaveModeController;
class ConquerorWaveSpawner;
struct DifficultSpawnTrap;

enum class WaveType { Boss, Miniboss, Normal, Tutorial, Bonus, Trap };

class ConquerorWaveData : public DataAsset {
public:
    // Offers before and after the wave. The first one whose condition holds is made.
    std::vector<Ref<WaveCondition>> preStartCondition, preEndCondition;
    float waveMultipler = 1; // times the zone's difficulty
    RangeIntValue rangeChip; // coins
    // The most pickups of each kind that the wave drops.
    RangeIntValue rangeHealOrb, rangeMaterial, rangeGear, rangeReroll;
    WaveType waveType = WaveType::Normal;
    FIELDS(DataAsset, preStartCondition, preEndCondition, waveMultipler, rangeChip, rangeHealOrb,
           rangeMaterial, rangeGear, rangeReroll, waveType)

    // The run has one spawner for each kind of wave, made when the first such wave comes.
    virtual Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const = 0;
};

// Enabled while it has a wave to play.
class ConquerorWaveSpawner : public Component {
public:
    FIELDS(Component)
    Ref<WaveModeController> controller;
    Ref<const ConquerorWaveData> waveData;
    DropBudgets budgets;

    virtual void Prepare(); // draws the wave's numbers
    virtual void StartSpawn() = 0;
    virtual void EndSpawn() {}
    virtual void OnObjectRemove() {} // an enemy left the field
    virtual bool IsCompleted() const = 0;
    virtual bool IsBossBeaten() const { return false; } // its bar is empty, though it may still burst

    virtual int GetChipInIcon() const { return 0; }         // coins in a pickup
    virtual int GetChip(EnemyType, int) const { return 0; } // coins in each pickup of a chest

    void OnChangeTypeWave(); // changes to this kind of wave's music
    void PreStartActionPlay(Action<> onCompleted);
    void PreEndActionPlay(Action<> onCompleted);

protected:
    virtual void PlayMusic();
    void SpawnTrap(const std::vector<int>& ids, const DifficultSpawnTrap& odds);
    virtual void ScaleTrap(TrapBase& trap) const; // before it starts
};

template <class T> Ref<T> SpawnerOf(Object& run) {
    Ref<T> spawner = run.Get<T>();
    return spawner ? spawner : run.Add<T>();
}
