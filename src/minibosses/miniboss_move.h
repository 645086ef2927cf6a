#pragma once
#include "enemies/guardians/guardian_move.h"

class MinibossMove : public GuardianMove {
public:
    float attackMoveSpeed = 8; // of flights that belong to a skill
    FIELDS(GuardianMove, attackMoveSpeed)

    void Initialize() override { targetMovePoint = transform.Position(); }
    void StartMoveAfterAttack() override;
    Vec2 GetRandomInArea(const Area& area) const override; // away from the others of its group
    void StartMoveAttack(Vec2 viewPoint);                  // to a place on the screen
};
