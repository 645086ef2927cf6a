#pragma once
#include "mods/shields/breaking_shield.h"

class AlliedHitbox;

// Takes the hits for whom it surrounds: the ship, a turret or a drone.
class EnergyShieldManager : public BreakingShield {
public:
    FIELDS(BreakingShield)

    float dodgeRate = 0; // share of each hit that it doesn't feel

    void EnableEnergyShield(int hp, float dodgeRate, float timeReborn);
    void EnableEnergyShield(const EnergyShieldManager& like); // the same, with the same blast
    void DisableEnergyShield();
    bool IsKnown() const { return maxHP.Value() > 0; } // it was enabled once

protected:
    int Reduced(int damage) const override;
    void OnHit(const Ref<ObjectBase>& causer) override;
    void OnBreak() override;
    void OnReborn() override;

private:
    AlliedHitbox& Wearer() const;
};
