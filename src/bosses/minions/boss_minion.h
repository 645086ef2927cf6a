#pragma once
// A creature that a boss sends out. It appears where it is spawned, flies to its place, attacks once and
// explodes. The boss takes a minion from the pool and waits until `onEndBossAttack` is called:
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
    bool canMove = false;     // true when `showAnima` is over
    // True if the minion's skill or boss sets its position in every frame.
    virtual bool IsPlaced() const { return false; }

    void Spawn() override;
    void Hide(Action<> onHidden); // plays the animation only; the caller removes the minion
    void EndBossAttack();
    void Die() override;
    void SelfDestruction() override; // explodes, but doesn't call onEndBossAttack: the boss knows already

protected:
    const StateGraph& States() const override;
};

// Spawns a minion. Its boss must remove it, because it isn't in the run's list of enemies. Returns an empty
// Ref when the run is over.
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
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the path bends left; negative: right
    FIELDS(EnemyMove, moveTime, moveCurve, moveRandomPointMovePathValue)

    // The boss sets targetPosition and rotateSpeed.
    Vec2 targetPosition;
    float rotateSpeed = 0; // degrees a second, clockwise

    void StartTargetPosition() { FlyToTarget(moveTime); }
    Tween FlyToTarget(float seconds); // flies along a bent path, with the minion's top in front
    void RotatingSefl() { Rotate(-rotateSpeed); }

protected:
    bool CanBePushed() const override { return !Owner<BossMinion>().IsPlaced(); }
};

// The pictures of a minion don't hover or stretch like those of other enemies. They only turn with its body.
// When a flight begins, the body turns at once, and the pictures follow it smoothly.
class BossMinionEffect : public EnemyEffect {
public:
    FIELDS(EnemyEffect)
    void Updating() override { CharacterEffect::Updating(); }
    void OnLateFrame() override;

private:
    float facing_ = 0; // rotation of the pictures
};
