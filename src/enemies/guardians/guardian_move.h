#pragma once
#include "enemies/enemy_move.h"

// Flies in, and to another place after each attack, without turning: that is up to its states.
class GuardianMove : public EnemyMove {
public:
    float moveSpeed = 5; // after an attack
    Curve moveCurve;
    Area moveArea{{0.82f, 0.85f}, {0.18f, 0.6f}};
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the way bends to its left
    float minDistance = 4;                               // of the next place
    float attackMoveSpeed = 8;                           // of flights that belong to a skill
    FIELDS(EnemyMove, moveSpeed, moveCurve, moveArea, moveRandomPointMovePathValue, minDistance,
           attackMoveSpeed)

    void StartMoveAppear() override;
    virtual void StartMoveAfterAttack();
    void StartMoveAttack(Vec2 viewPoint); // to a place on the screen
    virtual Vec2 GetPointMove() const { return GetRandomInArea(moveArea); }

protected:
    Vec2 NextPlace() const; // not too near, if there is one
    // A new flight. isEndMove says that it is over, or was cut short by EndMove.
    Tween FlyTo(Vec2 target, const RangeFloatValue& bend, float seconds);
};
