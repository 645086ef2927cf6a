#include "mods/shields/energy_shield_manager.h"
#include "foundation/event_dispatcher.h"

COMPONENT(EnergyShieldManager);

void EnergyShieldManager::EnableEnergyShield(int hp, float dodgeRate, float timeReborn, Action<int> onReborn,
                                             Action<> onDisableShield) {
    dodgeRate_ = dodgeRate;
    onReborn_ = std::move(onReborn);
    onDisableShield_ = std::move(onDisableShield);
    Stand(hp, timeReborn);
    OnReborn();
}

void EnergyShieldManager::DisableEnergyShield() {
    Forsake();
    onDisableShield_();
}

int EnergyShieldManager::Reduced(int damage) const {
    return std::max(damage, 0) - int(dodgeRate_ * float(std::max(damage, 0)));
}

void EnergyShieldManager::OnHit(const Ref<ObjectBase>& causer) {
    EventDispatcher::Dispatch(
        EventKey::OnEnergyShieldHitDamage{causer, CurrentHp(), &object.Parent()->transform});
}
