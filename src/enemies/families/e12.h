#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"

// E12, the clutch: wanders about, touches and never shoots. When it dies its young come for it.
class E12Attack : public EnemyAttack {
public:
    // However hard the run is. They have no young themselves.
    int childCount = 0, childHP = 200, childDamage = 50;
    Template<EnemyBase> childTemplate;
    FIELDS(EnemyAttack, childCount, childHP, childDamage, childTemplate)

    const StateGraph& States() const override;
    void SpawnChild();
    void PreloadIngame() override { RegisterPool(childTemplate, childCount); }
};

class E12Move : public EnemyMove {
public:
    Area moveArea{{0.9f, 0.85f}, {0.1f, 0.2f}}; // of the screen
    float minTimeMove = 3, maxTimeMove = 6;     // units a second
    Curve moveCurve;
    float timeDelay = 1;   // before each move
    float distanceMin = 3; // of each, if it can be
    FIELDS(EnemyMove, moveArea, minTimeMove, maxTimeMove, moveCurve, timeDelay, distanceMin)

    void StartMoveAppear() override { StartRoutine(Wander()); }

private:
    Routine Wander();
    Vec2 Next() const;
};
