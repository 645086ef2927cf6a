/*
 * Decides who carries the ship's shields. The list lives in the ship's hitbox, while the ship's
 * own managers hold the values that are copied to each wearer. Handing over takes the shields off
 * the old wearers, replaces the list and equips the new ones; a late wearer is simply added and
 * equipped.
 */
#include "mods/shields/shield_wearers.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/protect_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"

// Returns a filtered copy. The stored list keeps its inactive entries, so a wearer that becomes
// active again counts once more.
std::vector<Ref<AlliedHitbox>> ShieldWearers(const ShipBase& ship) {
    std::vector<Ref<AlliedHitbox>> wearers = ship.shipHitbox->shieldWearers;
    std::erase_if(wearers, [](const Ref<AlliedHitbox>& one) { return !one || !one->object.Active(); });
    return wearers;
}

static void TakeOff(AlliedHitbox& wearer) {
    wearer.TurnOffProtectShield();
    if (wearer.energyShieldManager->IsKnown())
        wearer.energyShieldManager->DisableEnergyShield();
}

// Gives the wearer copies of the ship's shields. This also works while the ship's shields are off, because
// they keep their values.
static void PutOn(const ShipBase& ship, AlliedHitbox& wearer) {
    const ShipHitbox& own = *ship.shipHitbox;
    if (ship.shipSkill->GetSelfEffect<ShieldEffect>(ShieldEffect::shiledId))
        wearer.TurnOnProtectShield(-1);
    if (own.energyShieldManager->IsKnown())
        wearer.energyShieldManager->EnableEnergyShield(*own.energyShieldManager);
    if (own.reflectiveShieldManager->percentDamage > 0)
        wearer.reflectiveShieldManager->EnableShield(own.reflectiveShieldManager->percentDamage);
}

void HandShields(ShipBase& ship, const std::vector<Ref<AlliedHitbox>>& wearers) {
    // Has to run before the list is replaced, since ShieldWearers reads that list and the old
    // wearers would keep their shields.
    for (const Ref<AlliedHitbox>& wearer : ShieldWearers(ship))
        TakeOff(*wearer);
    ship.shipHitbox->shieldWearers = wearers;
    for (const Ref<AlliedHitbox>& wearer : ShieldWearers(ship))
        PutOn(ship, *wearer);
    // PutOn has just switched the bubbles on, whatever the phase was. Starting a new "on" phase
    // brings the timer in line with them.
    if (auto bubbles = ship.shipSkill->GetSelfEffect<ShieldEffect>(ShieldEffect::shiledId))
        bubbles->EffectTo();
}

void AddShieldWearer(ShipBase& ship, AlliedHitbox& wearer) {
    auto& wearers = ship.shipHitbox->shieldWearers;
    // A turret from the pool can already be in the list.
    if (std::ranges::find(wearers, &wearer) == wearers.end())
        wearers.push_back(&wearer);
    // Runs for a known wearer too, because SpawnTurret switches off the shields of a reused turret
    // first.
    PutOn(ship, wearer);
}
