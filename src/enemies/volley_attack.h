#pragma once
#include "combat/bullets/front_bullet.h"
#include "enemies/enemy_attack.h"

// Warns the player and fires some volleys. Each family of enemies defines its own volley.
class VolleyAttack : public EnemyAttack {
public:
    float delayAttack = 0.5f; // seconds of warning
    int numberShot = 2;
    float deltaShot = 0.5f; // seconds of pause after each volley
    Need<FrontBullet> bullet;
    float speedBullet = 8;
    int numberPreload = 20; // bullets put into the pool before the run
    FIELDS(EnemyAttack, delayAttack, numberShot, deltaShot, bullet, speedBullet, numberPreload)

    void PreloadIngame() override;
    void Attacking() override { StartRoutine(Shoting()); }
    void AimTarget() override { Owner<EnemyBase>().LookTarget(true); }

protected:
    virtual Routine Shoting(); // the steps of the whole attack
    Routine Volleys();
    virtual void Volley() = 0;
};
