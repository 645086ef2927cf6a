#pragma once
// A skill that warns: a light grows where its attack will begin, holds its breath, and then it comes.
#include "enemies/guardians/skill_attack.h"
#include "ui/tween_animation.h"

class ChargedSkill : public Skill {
public:
    float delayAttack = 0.8f;      // of charging
    Ref<Transform> firePoint;      // where it begins; its upper side looks where it goes
    Ref<Particles> charge, muzzle; // while it charges; with each strike
    // The body's parts: while it charges, after which they snap back, and with each strike, whose end is home.
    TweenAnimation chargeMove, shotMove;
    FIELDS(Skill, delayAttack, firePoint, charge, muzzle, chargeMove, shotMove)

    void StopAttack() override;

protected:
    Routine Charge();
    void Strike(); // what of it can be seen
    Vec2 Aim() const { return firePoint->Up(); }
    void LookAtShip() { attack->Owner<EnemyBase>().LookTarget(true); }
    virtual int Damage() const { return attack->Owner<EnemyBase>().enemyStat->atk.Value(); }
};
