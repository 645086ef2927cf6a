#pragma once
// MB03, the ram: rushes through the field at the ship, flies in again from above, and fires a stream of
// bullets without a pause.
#include "minibosses/miniboss_base.h"
#include "minibosses/miniboss_move.h"
#include "minibosses/miniboss_skill.h"

// Plays braceMove during each rest, to warn the player of the rush.
class MB03Attack : public MinibossAttack {
public:
    TweenAnimation braceMove; // moves the body's parts
    FIELDS(MinibossAttack, braceMove)

    void Brace() { braceMove.Play(); }
    void Relax() { braceMove.ResetState(); }
    const StateGraph& States() const override;
    void Destroy() override;
};

class MB03Move : public MinibossMove {
public:
    FIELDS(MinibossMove)

    void SetTargetMoveAttack(); // rushes straight ahead until another move begins
    void ComeAgain();           // glides in from above the screen

protected:
    void GetPushed(Vec2 from) override; // pushes the miniboss without turning it, and then sets isEndMove
};

class MB03Skill01AttackComponent : public Skill {
public:
    float aimTime = 0.6f;           // despite its name, the least duration of the rush in seconds
    TweenAnimation rushMove;        // moves the body's parts during the rush
    std::vector<Ref<Trail>> trails; // shown during the rush
    FIELDS(Skill, aimTime, rushMove, trails)

    void Updating() override { LookAtShip(); }
    void EndAttack() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void ShowTrails(bool shown);
};

// Fires a stream of bullets. The miniboss doesn't turn meanwhile.
class MB03Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float speedBullet = 12;
    FIELDS(MinibossAttackComponent, speedBullet)

private:
    void Volley() override;
};
