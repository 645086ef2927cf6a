#pragma once
#include "enemies/guardians/guardian_move.h"

class MinibossMove : public GuardianMove {
public:
    FIELDS(GuardianMove)

    void Initialize() override { targetMovePoint = transform.Position(); }
    void StartMoveAfterAttack() override;
    Vec2 GetRandomInArea(const Area& area) const override; // away from the others of its group
};
