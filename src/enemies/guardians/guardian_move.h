#pragma once
#include "enemies/enemy_move.h"

// Flies a guardian in, and to another place after each attack. It never turns the body, because the states
// and skills do that.
class GuardianMove : public EnemyMove {
public:
    // ---- the flight after an attack
    float moveSpeed = 5;
    Curve moveCurve;
    Area moveArea{{0.82f, 0.85f}, {0.18f, 0.6f}};
    RangeFloatValue moveRandomPointMovePathValue{-2, 2}; // how far the path bends to its left
    float minDistance = 4;                               // least distance between one place and the next
    // ---- flights that belong to a skill
    float attackMoveSpeed = 5;
    Curve attackMoveCurve;
    RangeFloatValue attackMoveRandomPointMovePathValue{-1, 1};
    // The room that the body needs around its centre: x at the sides and below, y above. The idle drift is
    // included.
    Vec2 clearance;
    FIELDS(EnemyMove, moveSpeed, moveCurve, moveArea, moveRandomPointMovePathValue, minDistance,
           attackMoveSpeed, attackMoveCurve, attackMoveRandomPointMovePathValue, clearance)

    static constexpr float kHeadBar = 4.2f; // height of the health bar and all above it, in world units

    void StartMoveAppear() override;
    virtual void StartMoveAfterAttack();
    void StartMoveAttack(Vec2 viewPoint); // flies to a place on the screen
    virtual Vec2 GetPointMove() const { return GetRandomInArea(moveArea); }
    Vec2 GetRandomInArea(const Area& area) const override;
    // The place nearest to `place` at which the body is on the screen and below the boss's health bar.
    Vec2 InView(Vec2 place) const override;

protected:
    // Picks a random place at least minDistance away. After 20 failed tries, it returns a nearer one.
    Vec2 NextPlace() const;
    // Starts a bent flight and ends the current flight. Sets isEndMove when the guardian arrives.
    Tween FlyTo(Vec2 target, const RangeFloatValue& bend, float seconds);
    // Like FlyTo, but computes the seconds from `speed` and the straight distance. isEndMove is also set if
    // the flight is interrupted.
    Tween FlyAt(Vec2 target, const RangeFloatValue& bend, float speed);
};
