#pragma once
#include "minibosses/miniboss_move.h"
#include "minibosses/miniboss_skill.h"

// MB03, the ram: rushes through the field at the ship, comes in again from above, and fires a stream at once.
class MB03Move : public MinibossMove {
public:
    FIELDS(MinibossMove)

    void SetTargetMoveAttack(); // straight ahead, until something throws it back
    void ComeAgain(float seconds);
    void Knockback(Vec2 from) override; // ends any move
};

class MB03Skill01AttackComponent : public ChargedSkill {
public:
    TweenAnimation rushMove; // of its body, while it rushes
    std::vector<Ref<Trail>> trails;
    FIELDS(ChargedSkill, rushMove, trails)

    void Updating() override { LookAtShip(); }
    void EndAttack() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void StartRush();
    void EndRush();
};

class MB03Skill02AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    float speedBullet = 12;
    FIELDS(MinibossAttackComponent, speedBullet)

private:
    void Volley() override;
};
