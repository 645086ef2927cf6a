#pragma once
#include "foundation/countdowner.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_base.h"

// Ordinary enemies that fly beside a miniboss. Dead ones are replaced all at once; the fewer are left, the
// sooner. The escort stays when the miniboss dies.
class MinionEscort : public MinibossHabit {
public:
    Need<EnemyBase> enemyTemplate;
    RangeIntValue limitRange{2, 4}; // the escort's size, random in each life
    float delaySpawn = 6;           // seconds until the refill when a full escort loses one
    Vec2 spawnPosition{100, 100};   // anywhere outside the field, because they fly in from the border
    FIELDS(MinibossHabit, enemyTemplate, limitRange, delaySpawn, spawnPosition)

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

protected:
    Countdowner countdownSpawn;
    std::vector<Ref<EnemyBase>> enemies;
    void OnEnemyRemove(EnemyBase& enemy);
    virtual Ref<EnemyBase> SpawnEnemy(); // spawns an enemy that is in the run's list of enemies

private:
    void SpawnEnemies();

    int limit_ = 0;
    float curMultiplerValue_ = 1; // the run's difficulty when the miniboss appeared
};
