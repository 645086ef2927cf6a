#pragma once
// Two things that belong to B14 and that no fight uses yet: a gun unit, and shield nodes that dash. The developers'
// scene sends both (debug/b14_test.h).
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "bosses/mini_shield.h"
#include "combat/effects/laser.h"

// A small boss that stays where it is put and faces the ship. A PhasedShield beside it has its milestones.
class B14ChildBase : public BossBase {
public:
    Ref<Particles> showEffect, hideEffect;
    TweenAnimation showAnima, hideAnima;
    FIELDS(BossBase, showEffect, hideEffect, showAnima, hideAnima)

    Action<> onEndBossAttack; // heard once: at its death, or by EndBossAttack

    void Show();
    void Hide(Action<> onComplete);
    void EndBossAttack() { std::exchange(onEndBossAttack, {})(); }

    void Initialize() override;
    void Updating() override;
    void Die() override;
    void SelfDestruction() override;
};

// Once it is told to fight: aim, burst, move, again and again.
class B14ChildAttack : public BossAttack {
public:
    std::vector<Ref<Laser>> guns; // only the first one hurts
    std::vector<Ref<Particles>> gunParticles;
    TweenAnimation rotateAnim; // the guns' swing; each life draws its pace anew
    float deltaShot = 0.25f;   // seconds between two hits
    float delayAttack = 1;     // the least pause between two bursts; the longest is two seconds more
    float shotDuration = 1.5f; // of each burst but the first
    FIELDS(BossAttack, guns, gunParticles, rotateAnim, deltaShot, delayAttack, shotDuration)

    void Fight();
    void EndFight();
    void Initialize() override;
    const StateGraph& States() const override;

private:
    Routine Bursts();
    Routine Burst(float seconds);
    void EndBeamLaser();
    Countdowner deltaShotCountdowner_;
};

class B14ChildMove : public BossMove {
public:
    float moveTime = 5; // seconds to its place
    Curve moveCurve1;
    RangeFloatValue moveRandomPointMovePathValue1{-2, 2}; // how far the way there bends to its left
    float rotateSpeed = 0;                                // degrees a second, clockwise
    FIELDS(BossMove, moveTime, moveCurve1, moveRandomPointMovePathValue1, rotateSpeed)

    void StartTargetPosition(Vec2 targetPosition);
    void RotatingSefl() { Rotate(-rotateSpeed); }
};

class B14MiniShieldMove : public MiniShieldMove {
public:
    Curve moveAttackCurve;
    FIELDS(MiniShieldMove, moveAttackCurve)

    void MoveAttack(Vec2 target, float duration); // through the target and beyond, as the boss's pieces fly

private:
    Tween curMoveTween_;
};
