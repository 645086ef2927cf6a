#pragma once
// A skill that warns the player: a light grows at each muzzle from which the attack will come.
#include "enemies/guardians/skill_attack.h"
#include "enemies/skills/share.h"
#include "ui/tween_animation.h"

class ChargedSkill : public Skill {
public:
    float delayAttack = 0.8f;            // seconds of charging
    Need<Transform> firePoint;           // the attack starts here, in the direction of the up axis
    std::vector<Ref<Transform>> muzzles; // where the lights are; only some skills also fire from there
    TweenAnimation chargeMove;           // moves parts of the body while the skill charges
    float glideBack = 0;                 // seconds in which chargeMove goes back after the charge; 0: at once
    TweenAnimation shotMove;             // moves parts of the body with each strike, and back
    FIELDS(Skill, delayAttack, firePoint, muzzles, chargeMove, glideBack, shotMove)

    void StopAttack() override;

protected:
    Routine Charge(float seconds);
    Routine Charge() { return Charge(delayAttack); }
    // Shows a muzzle flash, the recoil and shotMove. Deals no damage.
    void Strike(const std::vector<Ref<Transform>>& from);
    void Strike() { Strike(Muzzles()); }
    std::vector<Ref<Transform>> Muzzles() const; // the fire point, if the skill has no `muzzles`
    Vec2 Aim() const { return firePoint->Up(); }
    virtual int Damage() const { return attack->Owner<EnemyBase>().enemyStat->atk.Value(); }
    int Damage(Share share) const { return share.Of(Damage()); }
};
