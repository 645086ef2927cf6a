#pragma once
// MB15, the gunners: two of them, each with swinging laser guns and a phased shield. Once it has flown in, a gunner
// never stops turning toward the ship. It burns, moves during a random pause, and burns again.
#include "enemies/skills/beam_skill.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

class MB15ParentBase : public MinibossGroup {
public:
    float duration = 2; // seconds of each of the children's bursts but the first
    Area leftArea;      // where the children fly in to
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
    RangeFloatValue moveRandomPointMovePathValue1{-2, 2}; // how far the fly-in bends to its left
    FIELDS(MinibossMove, moveTime, moveCurve1, moveRandomPointMovePathValue1)

    void StartTargetPosition(Vec2 targetPosition); // the fly-in, with its front along the path

private:
    Vec2 lastFlyInPlace_;
};

// The laser cycle, which lasts as long as the gunner lives. Its shortest pause is delayAttack.
class MB15ChildAttack : public BeamSkill {
public:
    float deltaShot = 0.4f;   // seconds of burning between two hits
    float warningTime = 0.9f; // the last seconds of a pause show the warning lines
    TweenAnimation gunMove;   // swings the guns; each life draws its duration
    FIELDS(BeamSkill, deltaShot, warningTime, gunMove)

    float shotDuration = 2; // set by the parent

    void Initialize() override;
    void Updating() override;

private:
    Routine Steps() override;
    Routine Pause(float seconds);
    Routine Burst(float seconds);
    bool isShooting_ = false;
};
