#pragma once
#include "enemies/guardians/guardian_move.h"

// After an attack a miniboss flies at moveSpeed along its bent path. The members of a group fly only to
// places that CanMoveToPosition allows.
class MinibossMove : public GuardianMove {
public:
    FIELDS(GuardianMove)
    void Initialize() override { targetMovePoint = transform.Position(); } // forgets the last fight's place
    // Sets isEndMove at the end, and also if something interrupts the flight.
    void StartMoveAfterAttack() override;
    Vec2 GetRandomInArea(const Area& area) const override;
};
