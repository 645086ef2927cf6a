/*
 * Ties a breakable shield to the hitbox on its parent object. The base class counts hit points and
 * calls the hooks here, which tell the parent when the shield goes down or returns and announce
 * each hit as an event.
 */
#include "mods/shields/energy_shield_manager.h"
#include "combat/allied_hitbox.h"
#include "foundation/event_dispatcher.h"

COMPONENT(EnergyShieldManager);

AlliedHitbox& EnergyShieldManager::Wearer() const { return *object.Parent()->Get<AlliedHitbox>(); }
void EnergyShieldManager::OnBreak() { Wearer().DisableEnergyShield(); }
void EnergyShieldManager::OnReborn() { Wearer().EnergyShieldReborn(maxHP.Value()); }

void EnergyShieldManager::EnableEnergyShield(int hp, float newDodgeRate, float newTimeReborn) {
    dodgeRate = newDodgeRate;
    Stand(hp, newTimeReborn);
    OnReborn();
}

void EnergyShieldManager::EnableEnergyShield(const EnergyShieldManager& like) {
    explodes = like.explodes;
    explosionDamage = like.explosionDamage;
    explosionRadius = like.explosionRadius;
    // The other shield's final maximum, with its modifiers, becomes the base value here.
    EnableEnergyShield(like.maxHP.Value(), like.dodgeRate, like.timeReborn);
}

void EnergyShieldManager::DisableEnergyShield() {
    Forsake();
    OnBreak();
}

int EnergyShieldManager::Reduced(int damage) const {
    // Negative damage counts as 0. The ignored share is rounded down, so 10 damage at a rate of
    // 0.25 loses 2 and leaves 8.
    return std::max(damage, 0) - int(dodgeRate * float(std::max(damage, 0)));
}

void EnergyShieldManager::OnHit(const Ref<ObjectBase>& causer) {
    EventDispatcher::Dispatch(
        EventKey::OnEnergyShieldHitDamage{causer, CurrentHp(), &object.Parent()->transform});
}
