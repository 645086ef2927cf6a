#pragma once
// A creature that a boss sends out. It appears where it was put, flies to its place, attacks once and blows itself
// up. The boss takes one from the pool and waits for its report:
//
//     Ref<BossMinion> minion = SpawnMinion(original, place);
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
    Ref<Particles> showEffect, hideEffect;
    TweenAnimation showAnima, hideAnima;
    FIELDS(EnemyBase, showEffect, hideEffect, showAnima, hideAnima)

    Action<> onEndBossAttack; // called once, when the minion's attack is over or it dies
    float shotDuration = 3;   // seconds that its beams burn
    bool canMove = false;     // its show animation is over
    // Whether its skill or its boss moves the body, from frame to frame.
    virtual bool IsPlaced() const { return false; }

    void Spawn() override;
    void Hide(Action<> onHidden); // only its look goes: the caller removes it
    void EndBossAttack();
    void Die() override;
    void SelfDestruction() override; // without the report to its boss

protected:
    const StateGraph& States() const override;
};

// A minion outside the run's list of enemies: it holds no wave open, and only its boss removes it. Empty when the
// run is over.
template <class T> Ref<T> SpawnMinion(const Template<T>& original, Vec2 place) {
    GameLoader& loader = *GameLoader::Instance();
    return loader.IsBlockSpawn() ? Ref<T>() : Spawn<T>(original, &loader.content->object, place);
}

struct BossMinionStates : StateGraph {
    BossMinionStates();
};

class BossMinionMove : public EnemyMove {
public:
    float moveTime = 1.5f; // seconds
    Curve moveCurve;
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the path bends to its left
    FIELDS(EnemyMove, moveTime, moveCurve, moveRandomPointMovePathValue)

    // Both are set by the boss.
    Vec2 targetPosition;
    float rotateSpeed = 0; // degrees a second, clockwise

    void StartTargetPosition() { FlyToTarget(moveTime); }
    Tween FlyToTarget(float seconds); // along a bent path, which its top follows
    void RotatingSefl() { Rotate(-rotateSpeed); }

protected:
    bool CanBePushed() const override { return !Owner<BossMinion>().IsPlaced(); }
};

// A minion's pictures turn with its body: they neither hover nor lean.
class BossMinionEffect : public EnemyEffect {
public:
    FIELDS(EnemyEffect)
    void Updating() override { CharacterEffect::Updating(); }
};
