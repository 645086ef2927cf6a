#pragma once
// A wave is what designers say of it (ConquerorWaveData) and the spawner that plays it. Each kind of wave is one
// file with both.
#include "foundation/range_value.h"
#include "runs/mode_controller.h"
#include "runs/offers/wave_condition.h"

class WaveModeController;
class ConquerorWaveSpawner;
struct DifficultSpawnTrap;

enum class WaveType { Boss, Miniboss, Normal, Tutorial, Bonus, Trap };

class ConquerorWaveData : public DataAsset {
public:
    // Offers: the first one whose time has come is made.
    std::vector<Ref<WaveCondition>> preStartCondition, preEndCondition;
    float waveMultipler = 1; // times the zone's difficulty
    RangeIntValue rangeChip; // coins
    // Pickups that it can drop in all.
    RangeIntValue rangeHealOrb, rangeMaterial, rangeGear, rangeReroll;
    WaveType waveType = WaveType::Normal;
    FIELDS(DataAsset, preStartCondition, preEndCondition, waveMultipler, rangeChip, rangeHealOrb,
           rangeMaterial, rangeGear, rangeReroll, waveType)

    // The run's spawner for this kind of wave: it plays all of them, and is made for the first.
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

    virtual int GetChipInIcon() const { return 0; }                                 // coins in a pickup
    virtual int GetChip(EnemyType, int numberIcon) const { return 0 * numberIcon; } // in one of a chest

    void OnChangeTypeWave(); // the wave before was of another kind
    void PreStartActionPlay(Action<> onCompleted);
    void PreEndActionPlay(Action<> onCompleted);

protected:
    virtual void PlayMusic();
    void SpawnTrap(const std::vector<int>& ids, const DifficultSpawnTrap& odds);
};

template <class T> Ref<T> SpawnerOf(Object& run) {
    Ref<T> spawner = run.Get<T>();
    return spawner ? spawner : run.Add<T>();
}
