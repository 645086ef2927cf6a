#pragma once
// The base of the endless mode and the gear mode. The field is kept full of enemies for five turns, and each
// turn brings one more species and higher ranks. The mode decides when a turn ends. When the last enemy has
// gone, a miniboss comes, and after it a boss.
#include "enemies/enemy_odds.h"
#include "foundation/range_value.h"
#include "runs/field_keeper.h"
#include "runs/mode_controller.h"

struct TurnWaveData {
    RangeIntValue limitRange;                 // how many enemies are on the field at once
    std::vector<int> trapIds, bossIds, mbIds; // ids in EnemyData, from 1
    Need<EnemyTierData> tier;                 // the species that each turn adds
    RECORD(limitRange, trapIds, bossIds, mbIds, tier)

    void Check() const;
    // Picks how many enemies are on the field at once: a random number from limitRange, but at most
    // `highest`. If limitRange starts above `high`, the number is between `high` and the start of limitRange.
    // Examples for DrawLimit(15, 20): if limitRange is 10 to 30, it picks 10 to 20; if limitRange is 18 to
    // 30, it picks 15 to 18.
    int DrawLimit(int high, int highest) const;
};

class TurnModeController : public ModeController {
public:
    FIELDS(ModeController)

    // tools/balance/rules.py has the same formula: level_need_by_difficulty.
    int ExpShipNeed(int level) const override { return Bounded((ExpMultipler() * 2 + 8) * 5 * float(level)); }

    void Preload() override;
    void Initialize() override;
    void OnRemoveEnemy(int score) override;
    void CheckWinWave() override;
    bool IsCompleted() const override { return false; }
    int CurrentWave() const override { return currentWaveIndex + 1; }
    void OnLevelUp() override;
    void OnFrame() override;

protected:
    virtual const TurnWaveData& Data() const = 0;
    virtual const DifficultTierData& Odds() const = 0;
    virtual float ExpMultipler() const = 0;
    virtual int DrawLimit() const = 0; // picks how many enemies are on the field at once
    virtual int MaxPercentSpawnTrap() const = 0;
    virtual int TrapsAtOnce(const DifficultSpawnTrap& odds) const = 0;
    virtual void OnNextTurn() = 0;
    virtual void OnMinibossDie() {}
    virtual void OnBossSpawn() {}
    virtual void OnBossDie() = 0;

    void StartWave();
    void EndTurn();
    void EndSpawn() { phase_ = None; }
    void ResetTurns(); // returns to the first turn, with new random species
    bool IsInSpawn() const { return phase_ == Enemy && turn_ < kTurns; } // enemies still come
    bool IsGuardianThere() const { return phase_ == Miniboss || phase_ == Boss; }
    bool IsBossBeaten() const { return boss_ && boss_->IsDie(); }
    int currentWaveIndex = -1;

private:
    enum Phase { None, Enemy, Miniboss, Boss };
    static constexpr int kTurns = 5;
    using Ids = std::vector<int>;

    void SpawnTraps();
    void SpawnMiniBoss();
    void SpawnBoss();
    Routine ChooseMods();

    Phase phase_ = None;
    int turn_ = 0; // the current turn, from 0
    int limit_ = 0, enemiesDieCounter_ = 0;
    Ids enemyIds_;                            // the species, one for each turn
    Ids spawnedMinibossIds_, spawnedBossIds_; // the ids of the last three minibosses and bosses
    Ref<EnemyBase> boss_;                     // the boss that came last
    FieldKeeper keeper_;
};
