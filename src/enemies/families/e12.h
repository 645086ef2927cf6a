#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"

// E12, the clutch: wanders about and never shoots. Its death spawns small enemies, its children.
class E12Attack : public EnemyAttack {
public:
    // childHP and childDamage don't depend on the run's difficulty.
    int childCount = 0, childHP = 1000, childDamage = 50;
    Template<EnemyBase> childTemplate;
    FIELDS(EnemyAttack, childCount, childHP, childDamage, childTemplate)

    const StateGraph& States() const override;
    void SpawnChild();
    void PreloadIngame() override { RegisterPool(childTemplate, childCount); }
};

class E12Move : public EnemyMove {
public:
    // The part of the screen where the enemy wanders: its upper right and its lower left corner, as shares of
    // the screen's size.
    Area moveArea{{0.9f, 0.85f}, {0.1f, 0.2f}};
    float minTimeMove = 3, maxTimeMove = 6; // not times: the slowest and the fastest speed, in units a second
    Curve moveCurve;
    float timeDelay = 1;   // seconds of turning before each move
    float distanceMin = 3; // the shortest move
    FIELDS(EnemyMove, moveArea, minTimeMove, maxTimeMove, moveCurve, timeDelay, distanceMin)

    void StartMoveAppear() override { StartRoutine(Wander()); }

private:
    Routine Wander();
    Routine TurnTo(Vec2 target);
    Vec2 Next() const;
};
