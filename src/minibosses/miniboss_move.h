#pragma once
#include "enemies/guardians/guardian_move.h"

// After an attack a miniboss flies at moveSpeed along its bent path.
class MinibossMove : public GuardianMove {
public:
    FIELDS(GuardianMove)
    void StartMoveAfterAttack() override { MoveTo(NextPlace()); }

protected:
    void MoveTo(Vec2 place); // sets isEndMove at the end, and also if something interrupts the flight
};
