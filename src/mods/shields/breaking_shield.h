#pragma once
// A shield with hit points of its own. It breaks, with a blast once a card for that is held, and is whole again
// after a while, for the rest of the run.
#include "combat/bullets/explosioner.h"
#include "combat/shield.h"

class ShieldRipple;

// A breaking shield's blast.
class EnergyShieldExplosionBullet : public Explosioner {
public:
    int damageInit = 0, radiusInit = 0; // before cards
    FIELDS(Explosioner, damageInit, radiusInit)
};

class BreakingShield : public Shield, public IHitbox {
public:
    Need<ShieldRipple> ripple;
    Need<Particles> breakEffect;
    Need<EnergyShieldExplosionBullet> explosionBullet;
    FIELDS(Shield, ripple, breakEffect, explosionBullet)

    IntStat explosionDamage;
    FloatStat explosionRadius;
    IntStat maxHP;
    int CurrentHp() const { return currentHP_; }
    float timeReborn = 0;
    bool explodes = false;

    void OnCreate() override;
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;

protected:
    void Stand(int hp, float timeReborn); // raises the shield at full strength
    void Forsake();                       // switches the shield off for good
    virtual int Reduced(int damage) const { return damage; }
    virtual void OnHit(const Ref<ObjectBase>& causer) = 0; // after the damage, and after a break
    virtual void OnBreak() {}
    virtual void OnReborn() {}

private:
    void Break();
    void Explode() const;
    void Reborn();

    int currentHP_ = 0;
    CallRef reborn_; // waits while it is broken
};
