#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"

// E01, the drifter: crosses the field on a straight line and leaves it. It never attacks, but breaks into smaller
// ones when it is shot.
class E01Attack : public EnemyAttack {
public:
    Template<EnemyBase> enemySpawnAfterDead; // none: it just dies
    int numberEnemySpawn = 0;
    bool isForceSpawn = false; // it begins where its mother died, not at the border
    FIELDS(EnemyAttack, enemySpawnAfterDead, numberEnemySpawn, isForceSpawn)

    const StateGraph& States() const override;
    void Spawn();
    void SpawnEnemy();
    void ChooseEnemyDropChip(); // who flies off leaves its coins to another one

    void PreloadIngame() override;
};

class E01Move : public EnemyMove {
public:
    FIELDS(EnemyMove)
    void StartMoveAppear() override;
    void Knockback(Vec2 from) override;
};
