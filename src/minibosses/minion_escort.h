#pragma once
#include "foundation/countdowner.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_base.h"

// Ordinary enemies that fly beside a miniboss. All dead enemies are replaced at the same time. The fewer
// enemies are alive, the sooner this happens. The escort stays when the miniboss dies.
class MinionEscort : public MinibossHabit {
public:
    Need<EnemyBase> enemyTemplate;
    // Number of enemies in the escort, picked at random when the miniboss appears.
    RangeIntValue limitRange{2, 4};
    float delaySpawn = 6;         // seconds until a dead enemy is replaced; less if several are dead
    Vec2 spawnPosition{100, 100}; // any place outside the field; the enemies fly in from the border
    FIELDS(MinibossHabit, enemyTemplate, limitRange, delaySpawn, spawnPosition)

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

protected:
    Countdowner countdownSpawn;
    std::vector<Ref<EnemyBase>> enemies;
    void OnEnemyRemove(EnemyBase& enemy);
    virtual Ref<EnemyBase> SpawnEnemy(); // spawns an enemy and adds it to the run's list of enemies

private:
    void SpawnEnemies();

    int limit_ = 0;
    float curMultiplerValue_ = 1; // the run's difficulty when the miniboss appeared
};
