#pragma once
#include "foundation/countdowner.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_base.h"

// Ordinary enemies that fly beside a miniboss. Lost ones come back all at once, and sooner the fewer are left. They
// outlive the miniboss.
class MinionEscort : public MinibossHabit {
public:
    Need<EnemyBase> enemyTemplate;
    RangeIntValue limitRange{2, 4}; // the escort's size, drawn for each life
    float delaySpawn = 6;           // seconds until the refill when a full escort loses one
    Vec2 spawnPosition{100, 100};   // anywhere outside: they begin at the border by themselves
    FIELDS(MinibossHabit, enemyTemplate, limitRange, delaySpawn, spawnPosition)

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

protected:
    Countdowner countdownSpawn;
    std::vector<Ref<EnemyBase>> enemies;
    void OnEnemyRemove(EnemyBase& enemy);
    virtual Ref<EnemyBase> SpawnEnemy(); // one more, as an enemy of the run

private:
    void SpawnEnemies();

    int limit_ = 0;
    float curMultiplerValue_ = 1; // the run's difficulty when the miniboss came
};
