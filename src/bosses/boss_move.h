#pragma once
#include "enemies/guardians/guardian_move.h"
#include "foundation/countdowner.h"

class BossMove : public GuardianMove {
public:
    FIELDS(GuardianMove)
    virtual void RageKnockback(); // throws the boss back when its rage begins
    // Moves the boss to the upper middle of the screen. Needed after attacks that end above the top edge.
    void GlideIn(float seconds);

protected:
    bool CanBePushed() const override { return false; }

private:
    void OnRageKnockbackComplete();
};

// For a boss that turns upright and flies to a random place in rageArea before its rage attack.
class RageFlight : public BossMove {
public:
    float delayMoveRage = 1; // seconds in which the boss turns upright; then it flies
    float rageMoveSpeed = 8;
    Area rageArea{{0.65f, 0.8f}, {0.35f, 0.7f}};
    RangeFloatValue rageRandomPointMovePathValue{-2, 2}; // how far the path bends left; negative: right
    Curve rageCurve;
    FIELDS(BossMove, delayMoveRage, rageMoveSpeed, rageArea, rageRandomPointMovePathValue, rageCurve)

    void StartLookUp() { delayMoveRageCountdowner_.StartCountdown(delayMoveRage); }
    void LookingUp();
    bool CanMoveRage() const { return delayMoveRageCountdowner_.IsTimeOut(); }
    virtual void StartMoveRage(); // flies to a place in rageArea, along a bent path

private:
    Countdowner delayMoveRageCountdowner_;
};
