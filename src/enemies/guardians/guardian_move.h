#pragma once
#include "enemies/enemy_move.h"

// Flies a guardian in, and to another place after each attack. It doesn't turn the guardian: the states and
// skills do that.
class GuardianMove : public EnemyMove {
public:
    // ---- the flight after an attack
    float moveSpeed = 5;
    Curve moveCurve;
    Area moveArea{{0.82f, 0.85f}, {0.18f, 0.6f}};
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the path bends to the left
    float minDistance = 4;                               // the shortest flight
    // ---- flights that belong to a skill
    float attackMoveSpeed = 5;
    Curve attackMoveCurve;
    RangeFloatValue attackMoveRandomPointMovePathValue{-1, 1};
    FIELDS(EnemyMove, moveSpeed, moveCurve, moveArea, moveRandomPointMovePathValue, minDistance,
           attackMoveSpeed, attackMoveCurve, attackMoveRandomPointMovePathValue)

    void StartMoveAppear() override;
    virtual void StartMoveAfterAttack();
    void StartMoveAttack(Vec2 viewPoint); // flies to a place on the screen
    virtual Vec2 GetPointMove() const { return GetRandomInArea(moveArea); }

protected:
    // Returns a random place that is at least minDistance away, or any place after 20 tries.
    Vec2 NextPlace() const;
    // Flies to `target` on a curve. Sets isEndMove when the guardian arrives.
    Tween FlyTo(Vec2 target, const RangeFloatValue& bend, float seconds);
    // Like FlyTo, but with a speed in place of the seconds. An interrupted flight also sets isEndMove.
    Tween FlyAt(Vec2 target, const RangeFloatValue& bend, float speed);
};
