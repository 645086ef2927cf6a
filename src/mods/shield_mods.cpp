// Cards for the shields around the ship: bubble, energy shield, the mirrors around both, and the aura.
#include "combat/ship/ship_hitbox.h"
#include "mods/mod_data.h"
#include "mods/shields/aura_system_manager.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/protect_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"

// ---- the bubble -------------------------------------------------------------------------------------------

class ProtectShiledModData : public BuffModData {
public:
    float durantion = 0, countdown = 0; // how many seconds the bubble is on, and off
    FIELDS(BuffModData, durantion, countdown)
    void Buff(ShipBase& ship) override {
        ship.shipSkill->AddSelfEffect(std::make_shared<ShieldEffect>(&ship, durantion, countdown));
    }
};
ASSET(ProtectShiledModData);

CARD(ShieldDurationModData, StatModifier, durationTime) {
    if (auto shield = ship.shipSkill->GetSelfEffect<ShieldEffect>(ShieldEffect::shiledId))
        shield->shieldDurantion.AddModifier(durationTime);
}
CARD(ShieldCountdownModData, StatModifier, countdownTime) {
    if (auto shield = ship.shipSkill->GetSelfEffect<ShieldEffect>(ShieldEffect::shiledId))
        shield->shieldCountdown.AddModifier(countdownTime);
}

// ---- the energy shield ------------------------------------------------------------------------------------

class EnergyShieldModData : public BuffModData {
public:
    int hp = 1000;
    float dodgeRate = 0; // share of each hit's damage that is ignored
    float timeReborn = 10;
    FIELDS(BuffModData, hp, dodgeRate, timeReborn)

    void Check() const override {
        if (dodgeRate < 0 || dodgeRate > 1)
            throw BadData("dodgeRate is a share: 0 to 1");
    }
    void Buff(ShipBase& ship) override {
        ship.shipHitbox->energyShieldManager->EnableEnergyShield(hp, dodgeRate, timeReborn);
    }
};
ASSET(EnergyShieldModData);

// Changes the ship's energy shield, and those that a card has given to turrets or drones. The ship's shield
// changes while it is off, too, because new turrets copy its values.
template <class F> static void EachEnergyShield(const ShipBase& ship, F change) {
    Ref<EnergyShieldManager> own = ship.shipHitbox->energyShieldManager;
    change(*own);
    for (const Ref<AlliedHitbox>& wearer : ship.shipHitbox->shieldWearers)
        if (wearer && wearer->energyShieldManager != own)
            change(*wearer->energyShieldManager);
}

// Makes the energy shield explode when it breaks.
CARD(ShieldBlowDamageModData, std::vector<StatModifier>, damageModifier) {
    EachEnergyShield(ship, [more = Next(ship, damageModifier)](EnergyShieldManager& shield) {
        shield.explodes = true;
        shield.explosionDamage.AddModifier(more);
    });
}
CARD(ShieldBlowAOEModData, std::vector<StatModifier>, radiusModifier) {
    EachEnergyShield(ship, [more = Next(ship, radiusModifier)](EnergyShieldManager& shield) {
        shield.explodes = true;
        shield.explosionRadius.AddModifier(more);
    });
}

CARD(ReflectiveShieldModData, float, percentDamage) {
    ship.shipHitbox->reflectiveShieldManager->percentDamage = percentDamage;
    // Drones that are being rebuilt get this shield, too. The function ShieldWearers would leave them out.
    for (const Ref<AlliedHitbox>& wearer : ship.shipHitbox->shieldWearers)
        if (wearer)
            wearer->reflectiveShieldManager->EnableShield(percentDamage);
}

// ---- the aura ---------------------------------------------------------------------------------------------

class OffenseAuraModData : public BuffModData {
public:
    float deltaTime = 1, percentDamage = 0.1f, radius = 3;
    FIELDS(BuffModData, deltaTime, percentDamage, radius)
    void Buff(ShipBase& ship) override {
        ship.shipHitbox->auraSystemManager->EnableAuraOffense(deltaTime, percentDamage, radius);
    }
};
ASSET(OffenseAuraModData);

CARD(AuraDamageModData, float, percentDamage) {
    ship.shipHitbox->auraSystemManager->ChangeDamage(percentDamage);
}
CARD(AuraFrequencyModData, float, decreasePercentTime) {
    ship.shipHitbox->auraSystemManager->ChangeDeltaShot(decreasePercentTime);
}
CARD(AuraRadiusModData, float, percentRadiusModifier) {
    ship.shipHitbox->auraSystemManager->ChangeRadius(percentRadiusModifier);
}
