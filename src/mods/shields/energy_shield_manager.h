#pragma once
#include "mods/shields/breaking_shield.h"

// Takes the hits for whom it surrounds: the ship, a turret or a drone.
class EnergyShieldManager : public BreakingShield {
public:
    FIELDS(BreakingShield)

    // Its owner hears `onReborn`, with its hit points, now and at each return, and `onDisableShield` whenever
    // it breaks or is given away.
    void EnableEnergyShield(int hp, float dodgeRate, float timeReborn, Action<int> onReborn,
                            Action<> onDisableShield);
    void DisableEnergyShield();

protected:
    int Reduced(int damage) const override;
    void OnHit(const Ref<ObjectBase>& causer) override;
    void OnBreak() override { onDisableShield_(); }
    void OnReborn() override { onReborn_(maxHP.Value()); }

private:
    float dodgeRate_ = 0; // share of each hit that it doesn't feel
    Action<int> onReborn_;
    Action<> onDisableShield_;
};
