#pragma once
#include "enemies/guardians/guardian_move.h"

class MinibossMove : public GuardianMove {
public:
    float attackMoveSpeed = 8; // of flights that belong to a skill
    FIELDS(GuardianMove, attackMoveSpeed)

    void StartMoveAfterAttack() override;
    void StartMoveAttack(Vec2 viewPoint); // to a place on the screen
};
