#pragma once
// Parts of B14 that no fight uses yet: a gun unit, and shield nodes that rush at the ship. The developers'
// test scene spawns both (debug/b14_test.h).
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "bosses/mini_shield.h"
#include "combat/effects/laser.h"

// A small boss that doesn't fly in, and faces the ship. It needs a PhasedShield on the same object.
class B14ChildBase : public BossBase {
public:
    Ref<Particles> showEffect, hideEffect;
    TweenAnimation showAnima, hideAnima;
    FIELDS(BossBase, showEffect, hideEffect, showAnima, hideAnima)

    Action<> onEndBossAttack; // called once, at its death or by EndBossAttack

    void Show();
    void Hide(Action<> onComplete);
    void EndBossAttack() { std::exchange(onEndBossAttack, {})(); }

    void Initialize() override;
    void Updating() override;
    void Die() override;
    void SelfDestruction() override;
};

// After a call of Fight it fires a burst, moves and pauses, again and again.
class B14ChildAttack : public BossAttack {
public:
    std::vector<Ref<Laser>> guns; // only the first laser hurts the ship
    std::vector<Ref<Particles>> gunParticles;
    TweenAnimation rotateAnim; // swings the guns; Initialize picks a random speed
    float deltaShot = 0.25f;   // seconds between two hits
    float delayAttack = 1;     // the shortest pause between two bursts; the longest is two seconds more
    float shotDuration = 1.5f; // seconds of a burst; the first one always lasts 0.5 s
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
    float moveTime = 5; // seconds of the flight to its place
    Curve moveCurve1;
    RangeFloatValue moveRandomPointMovePathValue1{-2, 2}; // how far the path bends left; negative: right
    float rotateSpeed = 0;                                // degrees a second, clockwise
    FIELDS(BossMove, moveTime, moveCurve1, moveRandomPointMovePathValue1, rotateSpeed)

    void StartTargetPosition(Vec2 targetPosition);
    void RotatingSefl() { Rotate(-rotateSpeed); }
};

class B14MiniShieldMove : public MiniShieldMove {
public:
    Curve moveAttackCurve;
    FIELDS(MiniShieldMove, moveAttackCurve)

    void MoveAttack(Vec2 target, float duration); // flies through `target` and on for some distance

private:
    Tween curMoveTween_;
};
