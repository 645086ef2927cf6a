#pragma once
#include "combat/bullets/front_bullet.h"
#include "enemies/enemy_attack.h"

// Charges and fires some volleys. Each family defines its volley, and may add steps before and after them.
class VolleyAttack : public EnemyAttack {
public:
    float delayAttack = 0.5f; // seconds of charging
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
    virtual Routine Shoting(); // the whole attack
    Routine Volleys();
    virtual void Volley() = 0;
};
