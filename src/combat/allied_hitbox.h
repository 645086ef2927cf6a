#pragma once
// Where the player's side is hurt, and what shields it: the ship, its turrets and its drones. What they ram is
// hurt too, and thrown back.
#include "combat/character_hitbox.h"

class EnergyShieldManager;
class ReflectiveShieldManager;
class Shield;

class AlliedHitbox : public CharacterHitbox {
public:
    // Hang on it, and are switched on by cards, which call them directly.
    Ref<Shield> protectShieldManager;
    Ref<EnergyShieldManager> energyShieldManager;
    Ref<ReflectiveShieldManager> reflectiveShieldManager;
    FIELDS(CharacterHitbox, protectShieldManager, energyShieldManager, reflectiveShieldManager)

    // Several things may protect it at once: the bubble for a while, the bubble until it is turned off, and the
    // energy shield. The end of one leaves the others.
    void TurnOnProtectShield(float time); // -1: until it is turned off
    void TurnOffProtectShield();
    void EnergyShieldReborn(int hp); // it stands, with so many hit points of its own
    void DisableEnergyShield();
    Event<int> onEnergyShield; // with so many hit points; 0: none

    void Initialize() override;
    void AddAssisCauser(const Ref<ObjectBase>&) override {} // nobody is thanked for it
    void OnEnter(Collider& other) override;

private:
    void EndProtectShield();

    HitInfor hitboxInfor_; // what it deals by touching
    bool isBubbleKept_ = false;
    CallRef shieldEnd_;
};
