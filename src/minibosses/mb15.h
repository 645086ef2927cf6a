#pragma once
// MB15, the gunners: two of them, each with swinging laser guns and a PhasedShield. When a gunner has flown
// in, it always turns to the ship. It fires its lasers, moves during a random pause, and fires again.
#include "enemies/skills/beam_skill.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

class MB15ParentBase : public MinibossGroup {
public:
    float duration = 2; // seconds of a gunner's burst; its first burst always lasts 0.5 s
    Area leftArea;      // the gunners fly to places in this area first
    FIELDS(MinibossGroup, duration, leftArea)

private:
    Vec2 SpawnPosition() const override;
    void Launch(MinibossBase& child) override;
};

class MB15ChildBase : public MinibossBase {
public:
    FIELDS(MinibossBase)
    void SelfDestruction() override;

private:
    const StateGraph& States() const override;
};

class MB15ChildMove : public MinibossMove {
public:
    float moveTime = 5; // seconds of the fly-in
    Curve moveCurve1;
    RangeFloatValue moveRandomPointMovePathValue1{-2, 2}; // how far the path bends left; negative: right
    FIELDS(MinibossMove, moveTime, moveCurve1, moveRandomPointMovePathValue1)

    // Flies to `targetPosition`, and always faces the direction of the flight.
    void StartTargetPosition(Vec2 targetPosition);

private:
    Vec2 lastFlyInPlace_;
};

// Fires the lasers again and again, as long as the gunner lives. The shortest pause is delayAttack.
class MB15ChildAttack : public BeamSkill {
public:
    float deltaShot = 0.4f;   // seconds between two hits of a laser
    float warningTime = 0.9f; // seconds that the warning lines show before a burst
    TweenAnimation gunMove;   // swings the guns; Initialize picks a random speed
    FIELDS(BeamSkill, deltaShot, warningTime, gunMove)

    float shotDuration = 2; // seconds of a burst; the parent sets it

    void Initialize() override;
    void Updating() override;

private:
    Routine Steps() override;
    Routine Pause(float seconds);
    Routine Burst(float seconds);
    bool isShooting_ = false;
};
