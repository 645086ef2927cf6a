#pragma once
// Two ME03B10 make a pair. Each flies straight to its place. When both have arrived, a warning line appears
// between them, and then lightning. When one of them dies, the other one dies too.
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

    // Makes this minion and `younger` a pair. Both must be initialised before. This minion draws the lines
    // between them.
    void Adopt(ME03B10Base& younger);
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
