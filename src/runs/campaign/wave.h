#pragma once
// A wave has two parts: the numbers that designers set (ConquerorWaveData), and the spawner that plays it.
// Each kind of wave has one file with both.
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
    // Offers before and after the wave. The run makes only one offer of each list: the first one whose
    // condition holds.
    std::vector<Ref<WaveCondition>> preStartCondition, preEndCondition;
    float waveMultipler = 1; // multiplies the zone's difficulty
    RangeIntValue rangeChip; // coins that the wave drops
    // How many pickups of each kind the wave drops at most.
    RangeIntValue rangeHealOrb, rangeMaterial, rangeGear, rangeReroll;
    WaveType waveType = WaveType::Normal;
    FIELDS(DataAsset, preStartCondition, preEndCondition, waveMultipler, rangeChip, rangeHealOrb,
           rangeMaterial, rangeGear, rangeReroll, waveType)

    // Returns the run's spawner for this kind of wave, and makes it when the first such wave comes.
    virtual Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const = 0;
};

// Plays a wave. It is enabled only while its wave is running.
class ConquerorWaveSpawner : public Component {
public:
    FIELDS(Component)
    Ref<WaveModeController> controller;
    Ref<const ConquerorWaveData> waveData;
    DropBudgets budgets;

    virtual void Prepare(); // picks the wave's random numbers
    virtual void StartSpawn() = 0;
    virtual void EndSpawn() {}
    virtual void OnObjectRemove() {} // called when an enemy has left the field
    virtual bool IsCompleted() const = 0;
    // True when the wave's boss has no hit points left. It may still be exploding.
    virtual bool IsBossBeaten() const { return false; }

    virtual int GetChipInIcon() const { return 0; }         // coins in a pickup
    virtual int GetChip(EnemyType, int) const { return 0; } // coins in each pickup that a chest drops

    void OnChangeTypeWave(); // changes the music to that of this kind of wave
    void PreStartActionPlay(Action<> onCompleted);
    void PreEndActionPlay(Action<> onCompleted);

protected:
    virtual void PlayMusic();
    void SpawnTrap(const std::vector<int>& ids, const DifficultSpawnTrap& odds);
    virtual void ScaleTrap(TrapBase& trap) const; // sets the stats of a new trap
};

template <class T> Ref<T> SpawnerOf(Object& run) {
    Ref<T> spawner = run.Get<T>();
    return spawner ? spawner : run.Add<T>();
}
