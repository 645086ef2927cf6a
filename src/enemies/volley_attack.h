#pragma once
#include "combat/bullets/front_bullet.h"
#include "enemies/enemy_attack.h"

// Charges and fires some volleys. What a volley is, and what comes before and after them, is up to the family.
class VolleyAttack : public EnemyAttack {
public:
    float delayAttack = 0.5f; // seconds of charging
    int numberShot = 2;
    float deltaShot = 0.5f; // seconds after each volley
    Need<FrontBullet> bullet;
    float speedBullet = 8;
    int numberPreload = 20; // bullets made before the run
    FIELDS(EnemyAttack, delayAttack, numberShot, deltaShot, bullet, speedBullet, numberPreload)

    void PreloadIngame() override;
    void Attacking() override { StartRoutine(Shoting()); }
    void AimTarget() override { Owner<EnemyBase>().LookTarget(true); }

protected:
    virtual Routine Shoting(); // the whole attack
    Routine Volleys();
    virtual void Volley() = 0;
};
