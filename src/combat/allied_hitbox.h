#pragma once
// The hitbox of the ship, a turret or a drone, with its shields. An enemy that touches it takes contact damage
// and is knocked back.
#include "combat/character_hitbox.h"

class EnergyShieldManager;
class ReflectiveShieldManager;
class Shield;

class AlliedHitbox : public CharacterHitbox {
public:
    // The shields are children of the ship, drone or turret. Cards enable them.
    Need<Shield> protectShieldManager;
    Need<EnergyShieldManager> energyShieldManager;
    Need<ReflectiveShieldManager> reflectiveShieldManager;
    FIELDS(CharacterHitbox, protectShieldManager, energyShieldManager, reflectiveShieldManager)

    // Turns on the bubble for at least `time` seconds. If `time` is -1, the bubble stays on until
    // TurnOffProtectShield is called.
    void TurnOnProtectShield(float time);
    void TurnOffProtectShield();
    void EnergyShieldReborn(int hp); // call it when the energy shield comes up
    void DisableEnergyShield();
    Event<int> onEnergyShield; // the energy shield's hit points when it comes up; 0 when it is gone
    int energyShieldHp = 0;    // the last value of onEnergyShield

    void Initialize() override;
    void AddAssisCauser(const Ref<ObjectBase>&) override {} // nobody gets assist credit for hurting an ally
    void OnEnter(Collider& other) override;

private:
    void EndProtectShield();

    HitInfor hitboxInfor_; // the contact damage
    bool isBubbleKept_ = false;
    double shieldEnd_ = 0; // the bubble stays on at least until this time
};
