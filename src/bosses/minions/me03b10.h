#pragma once
// ME03B10: one of a pair. Each flies straight to its place. When both are there, a line warns, and then lightning joins
// them until one falls. The other one falls with it.
#include "combat/effects/lightning.h"
#include "enemies/enemy_base.h"
#include "enemies/enemy_move.h"

class ME03B10Base : public EnemyBase {
public:
    Need<LightningLine> lightningLine;
    Need<Line> warningLine; // where the lightning will be
    float warningTime = 1;
    FIELDS(EnemyBase, lightningLine, warningLine, warningTime)

    Ref<ObjectBase> bossParent;

    void Adopt(ME03B10Base& younger); // after both are initialised; the elder draws the lines
    bool CanAttack() const;
    void Attack();

    void Initialize() override;
    void Die() override;
    void Destroy() override;

protected:
    const StateGraph& States() const override;

private:
    Routine Lightning();
    Ref<ME03B10Base> myBrother_;
    bool isBigBrother_ = false;
};

class ME03B10Move : public EnemyMove {
public:
    float moveSpeed = 5;
    Curve curveMove;
    FIELDS(EnemyMove, moveSpeed, curveMove)

    Vec2 movePoint;
    void StartMovePoint();
};
