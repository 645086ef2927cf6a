#pragma once
// A shield with hit points of its own. When they are gone it breaks, and with a card for that it also
// explodes. After a while it comes back with all its hit points.
#include "combat/bullets/explosioner.h"
#include "combat/shield.h"

class ShieldRipple;

// The explosion of a breaking shield.
class EnergyShieldExplosionBullet : public Explosioner {
public:
    int damageInit = 0, radiusInit = 0; // the values before cards change them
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
    virtual void OnHit(const Ref<ObjectBase>& causer) = 0; // after each hit, even if it broke the shield
    virtual void OnBreak() {}
    virtual void OnReborn() {}

private:
    void Break();
    void Explode() const;
    void Reborn();

    int currentHP_ = 0;
    CallRef reborn_; // brings a broken shield back
};
