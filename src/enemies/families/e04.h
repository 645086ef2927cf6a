#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/rush_move.h"
#include "foundation/countdowner.h"

// E04, the spinner: spins slowly while it drifts, and then rushes to the ship's place on a curve.
class E04Attack : public EnemyAttack {
public:
    float aimTime = 1.5f;
    FIELDS(EnemyAttack, aimTime)

    const StateGraph& States() const override;
    void StartAimTarget();
    bool CanAttack() const override { return aimCountdowner_.IsTimeOut(); }
    void Updating() override { aimCountdowner_.Countdowning(); }

private:
    Countdowner aimCountdowner_;
};

class E04Move : public RushMove {
public:
    Curve attackCurveMove;
    float rotateSpeedNormal = 90, rotateSpeedAttack = 720; // degrees a second
    Need<Transform> objectRoatate;
    FIELDS(RushMove, attackCurveMove, rotateSpeedNormal, rotateSpeedAttack, objectRoatate)

    void MoveAttack();
    void StartRotateNormal() { currentRotateSpeed_ = rotateSpeedNormal; }
    void Initialize() override { StartRotateNormal(); }
    void Updating() override;

private:
    float currentRotateSpeed_ = 0;
};
