#pragma once
#include "combat/bullets/boom_front_bullet.h"
#include "enemies/enemy_attack.h"

// E14, the bomber: throws a bomb to the ship's place. The bomb blinks there and explodes.
class E14Attack : public EnemyAttack {
public:
    Need<BoomFrontBullet> bullet;
    float delayAttack = 1;    // seconds of aiming
    float warningTime = 1.5f; // seconds from the bomb's arrival to its blast
    float attackSpeed = 10, acceleration = 0;
    float boomRadius = 3;
    Need<Object> bomb; // the picture of the bomb before the throw
    FIELDS(EnemyAttack, bullet, delayAttack, warningTime, attackSpeed, acceleration, boomRadius, bomb)

    const StateGraph& States() const override;
    void Attacking() override { StartRoutine(Throwing()); }
    void AimTarget() override; // turns to the ship until the throw
    void PreloadIngame() override;
    void Initialize() override;

private:
    Routine Throwing();
};
