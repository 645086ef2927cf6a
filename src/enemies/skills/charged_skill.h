#pragma once
// A skill that warns before it strikes: a light grows at the point from which the attack will come.
#include "enemies/guardians/skill_attack.h"
#include "enemies/skills/share.h"
#include "ui/tween_animation.h"

class ChargedSkill : public Skill {
public:
    float delayAttack = 0.8f;      // seconds of charging
    Need<Transform> firePoint;     // the attack starts here and follows this point's up axis
    Ref<Particles> charge, muzzle; // play while the skill charges, and with each strike
    TweenAnimation chargeMove;     // moves the body's parts while it charges; they snap back afterwards
    TweenAnimation shotMove;       // moves the body's parts with each strike; must end in the rest pose
    FIELDS(Skill, delayAttack, firePoint, charge, muzzle, chargeMove, shotMove)

    void StopAttack() override;

protected:
    Routine Charge(float seconds);
    Routine Charge() { return Charge(delayAttack); }
    // Shows a strike: muzzle flash, recoil and shotMove. It deals no damage.
    void Strike(Transform& from);
    void Strike() { Strike(*firePoint); }
    Vec2 Aim() const { return firePoint->Up(); }
    virtual int Damage() const { return attack->Owner<EnemyBase>().enemyStat->atk.Value(); }
    int Damage(Share share) const { return share.Of(Damage()); }
};
