#pragma once
// Keeps the field full of enemies for a while. The wave is over when the last enemy has gone.
#include "enemies/enemy_odds.h"
#include "foundation/countdowner.h"
#include "runs/campaign/wave.h"
#include "runs/field_keeper.h"

struct ConfigModeWave {
    RangeIntValue limitRange{6, 8};  // how many enemies are on the field at once
    RangeIntValue timeRange{15, 20}; // seconds during which new enemies replace dead ones
    RECORD(limitRange, timeRange)
};

// The values of a wave that an event can raise. An event adds a share of the value: 0.2 makes it a fifth
// larger.
enum class EventWaveData { AtkEventWaveData, HpEventWaveData, SizeEventWaveData, LimitEventWaveData };
struct EventWaveInfo {
    EventWaveData eventData = EventWaveData::AtkEventWaveData;
    float value = 0;
    RECORD(eventData, value)
};
class SetEventWaveData : public DataAsset {
public:
    std::vector<EventWaveInfo> eventRules;
    FIELDS(DataAsset, eventRules)
};

class BasicConquerorWaveData : public ConquerorWaveData {
public:
    std::vector<int> enemyIds, trapIds;               // ids in EnemyData, from 1
    std::vector<Ref<SetEventWaveData>> setEventRules; // the wave uses a random one of these sets
    ConfigModeWave configModeWaves;
    DifficultSpawnEnemy difficultPercents;
    DifficultSpawnTrap trapDifficultPercents;
    FIELDS(ConquerorWaveData, enemyIds, trapIds, setEventRules, configModeWaves, difficultPercents,
           trapDifficultPercents)

    Ref<ConquerorWaveSpawner> GetSpawner(Object& run) const override;
};

class BasicConquerorWaveSpawner : public ConquerorWaveSpawner {
public:
    FIELDS(ConquerorWaveSpawner)

    void Prepare() override;
    void StartSpawn() override;
    void EndSpawn() override { isStarted_ = false; }
    void OnObjectRemove() override { keeper_.OnObjectRemove(); }
    bool IsCompleted() const override;
    int GetChipInIcon() const override { return chipInIcon_; }
    void OnFrame() override;

private:
    const BasicConquerorWaveData& Data() const {
        return static_cast<const BasicConquerorWaveData&>(*waveData);
    }
    void SpawnEnemy(const Template<EnemyBase>& original);

    // An event raises the enemies' attack, hit points, size and number by these shares: 0.2 is a fifth more.
    float events_[4] = {};
    int limit_ = 0, time_ = 0, chipInIcon_ = 0;

    bool isStarted_ = false;
    Countdowner spawnTimeCountdowner_;
    FieldKeeper keeper_;
    TrapPlan traps_;
};
