#pragma once
// What a boss sends out. It shows itself where it was put, flies to its place, strikes once, and blows itself up. The
// boss takes one from the pool and waits for it:
//
//     minion->SetInfo(hp, atk);
//     minion->Get<BossMinionMove>()->targetPosition = place;
//     minion->shotDuration = 3;
//     minion->Initialize();
//     minion->onEndBossAttack = {this, &MySkill::EnemyComplete};
#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"
#include "enemies/guardians/skill_attack.h"
#include "ui/tween_animation.h"

class BossMinion : public EnemyBase {
public:
    Ref<Particles> showEffect;
    TweenAnimation showAnima;
    FIELDS(EnemyBase, showEffect, showAnima)

    Action<> onEndBossAttack; // heard once: it has struck, or it is dead
    float shotDuration = 3;   // how long it strikes
    bool canMove = false;     // it has shown itself

    void SetInfo(int hp, int atk);
    void Spawn() override;
    void EndBossAttack();
    void Die() override;
    void SelfDestruction() override; // nobody is told

protected:
    const StateGraph& States() const override;
};

struct BossMinionStates : StateGraph {
    BossMinionStates();
};

class BossMinionMove : public EnemyMove {
public:
    float moveTime = 1.5f; // seconds
    Curve moveCurve;
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the way bends to its left
    FIELDS(EnemyMove, moveTime, moveCurve, moveRandomPointMovePathValue)

    Vec2 targetPosition;
    void StartTargetPosition();
};

// Its pictures turn as it does.
class BossMinionEffect : public EnemyEffect {
public:
    FIELDS(EnemyEffect)
    void Updating() override { CharacterEffect::Updating(); }
};
