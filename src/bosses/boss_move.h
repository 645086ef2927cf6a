#pragma once
#include "enemies/guardians/guardian_move.h"
#include "foundation/countdowner.h"

class BossMove : public GuardianMove {
public:
    FIELDS(GuardianMove)
    void Knockback(Vec2) override {} // too heavy for that
    virtual void RageKnockback();    // but its own rage throws it back

private:
    void OnRageKnockbackComplete();
};

// Straightens itself, and flies to where its rage will break loose.
class RageFlight : public BossMove {
public:
    float delayMoveRage = 1; // seconds to straighten itself
    float rageMoveSpeed = 8;
    Area rageArea{{0.65f, 0.8f}, {0.35f, 0.7f}};
    RangeFloatValue rageRandomPointMovePathValue{-2, 2}; // how far the way bends to its left
    Curve rageCurve;
    FIELDS(BossMove, delayMoveRage, rageMoveSpeed, rageArea, rageRandomPointMovePathValue, rageCurve)

    void StartLookUp() { delayMoveRageCountdowner_.StartCountdown(delayMoveRage); }
    void LookingUp();
    bool CanMoveRage() const { return delayMoveRageCountdowner_.IsTimeOut(); }
    virtual void StartMoveRage();

private:
    Countdowner delayMoveRageCountdowner_;
};
