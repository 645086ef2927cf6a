#pragma once
// A shield with hit points. It breaks when they are gone, and returns after `timeReborn` seconds. A card can
// make it explode when it breaks.
#include "combat/bullets/explosioner.h"
#include "combat/shield.h"

class ShieldRipple;

// The explosion of a breaking shield.
class EnergyShieldExplosionBullet : public Explosioner {
public:
    int damageInit = 0, radiusInit = 0; // the values without cards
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
    void Stand(int hp, float timeReborn); // switches the shield on with all its hit points
    void Forsake();                       // switches the shield off for good
    virtual int Reduced(int damage) const { return damage; }
    // Called after each hit, also after the hit that breaks the shield.
    virtual void OnHit(const Ref<ObjectBase>& causer) = 0;
    virtual void OnBreak() {}
    virtual void OnReborn() {}

private:
    void Break();
    void Explode() const;
    void Reborn();

    int currentHP_ = 0;
    CallRef reborn_; // brings a broken shield back
};
