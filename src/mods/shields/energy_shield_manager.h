#pragma once
#include "mods/shields/breaking_shield.h"

class AlliedHitbox;

// A shield that takes the hits for the ship, a turret or a drone.
class EnergyShieldManager : public BreakingShield {
public:
    FIELDS(BreakingShield)

    float dodgeRate = 0; // share of each hit's damage that is ignored

    void EnableEnergyShield(int hp, float dodgeRate, float timeReborn);
    // Enables a shield with the same values and the same explosion as `like`.
    void EnableEnergyShield(const EnergyShieldManager& like);
    void DisableEnergyShield();
    bool IsKnown() const { return maxHP.Value() > 0; } // whether the shield was ever enabled

protected:
    int Reduced(int damage) const override;
    void OnHit(const Ref<ObjectBase>& causer) override;
    void OnBreak() override;
    void OnReborn() override;

private:
    AlliedHitbox& Wearer() const;
};
