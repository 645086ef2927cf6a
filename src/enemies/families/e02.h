#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/rush_move.h"
#include "foundation/countdowner.h"

// E02, the arrow: aims at the ship, rushes straight ahead until it is out of the field, and comes back.
class E02Attack : public EnemyAttack {
public:
    float aimTime = 1.2f;
    FIELDS(EnemyAttack, aimTime)

    const StateGraph& States() const override;
    void StartWaiting(); // waits outside the field
    void StartAimTarget();
    void AimTarget() override;
    bool CanAttack() const override { return countdowner_.IsTimeOut(); }
    void Updating() override { countdowner_.Countdowning(); }

private:
    Countdowner countdowner_;
};

class E02Move : public RushMove {
public:
    float attackMoveSpeed = 20;
    FIELDS(RushMove, attackMoveSpeed)

    bool isKnockbackCompleted = false; // true after a knockback; the enemy then aims anew

    void MoveAttack(); // rushes straight ahead
    void Initialize() override { isKnockbackCompleted = false; }

protected:
    void GetPushed(Vec2 from) override;
};
