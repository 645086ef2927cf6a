#pragma once
// A wave is three things: what designers say of it (ConquerorWaveData), what of that is drawn when a run begins
// (ConquerorWaveInfo), and the spawner that plays it. Each kind of wave has one file with all three.
#include "foundation/event_key.h"
#include "foundation/range_value.h"
#include "runs/offers/wave_condition.h"
#include <memory>

class ConquerorModeController;
class ConquerorWaveInfo;
class ConquerorWaveSpawner;
enum class EnemyType;

enum class WaveType { Boss, Miniboss, Normal, Tutorial, Bonus, Trap };

class ConquerorWaveData : public DataAsset {
public:
    // Offers: the first one whose time has come is made.
    std::vector<Ref<WaveCondition>> preStartCondition, preEndCondition;
    float waveMultipler = 1;                                           // times the zone's difficulty
    RangeIntValue rangeChip;                                           // coins
    RangeIntValue rangeHealOrb, rangeMaterial, rangeGear, rangeReroll; // the most pickups that it drops
    WaveType waveType = WaveType::Normal;
    FIELDS(DataAsset, preStartCondition, preEndCondition, waveMultipler, rangeChip, rangeHealOrb,
           rangeMaterial, rangeGear, rangeReroll, waveType)

    virtual std::unique_ptr<ConquerorWaveInfo> CreateInfo(int zoneIndex) const = 0;
};

// Pickups of one kind.
struct DropBudget {
    int number = 0, spawned = 0;
    int CanDrop(int wanted) const { return std::clamp(number - spawned, 0, wanted); }
};

class ConquerorWaveInfo {
public:
    explicit ConquerorWaveInfo(const ConquerorWaveData& data);
    virtual ~ConquerorWaveInfo() = default;

    const ConquerorWaveData& waveData;
    int chip = 0;
    DropBudget icon, wrench, material, gear, reroll; // icon: coin pickups

    // Coins in each: of the regular pickups, and of those of a chest.
    virtual int GetChipInIcon() const { return 0; }
    virtual int GetChip(EnemyType type, int numberIcon) const {
        (void)type, (void)numberIcon;
        return 0;
    }
    // On the object of the last wave's spawner.
    virtual Ref<ConquerorWaveSpawner> CreateSpawner(const Ref<ConquerorWaveSpawner>& last) = 0;
};

// Enabled while its wave is played. Consecutive waves of a kind share one.
class ConquerorWaveSpawner : public Component {
public:
    FIELDS(Component)
    Ref<ConquerorModeController> controller;

    virtual void StartSpawn() = 0;
    virtual void EndSpawn() {}
    virtual void OnObjectRemove() {} // an enemy left the field
    virtual bool IsCompleted() const = 0;
    void OnChangeTypeWave(); // the wave before was of another kind

    void PreStartActionPlay(Action<> onCompleted);
    void PreEndActionPlay(Action<> onCompleted);

protected:
    virtual void PlayMusic();
};
