#pragma once
// Where the ship is hurt, and what shields it. What it rams is hurt too.
#include "combat/character_hitbox.h"
#include "foundation/countdowner.h"

class AuraSystemManager;
class EnergyShieldManager;
class ReflectiveShieldManager;
class SatelliteManager;
class Shield;
class WallShieldManager;

class ShipHitbox : public CharacterHitbox {
public:
    float hitInvulnerableDurantion = 0.5f; // after each hit
    // On the ship, and switched on by cards, which call them directly.
    Ref<Shield> protectShieldManager;
    Ref<SatelliteManager> satelliteManager;
    Ref<ReflectiveShieldManager> reflectiveShieldManager;
    Ref<EnergyShieldManager> energyShieldManager;
    Ref<AuraSystemManager> auraSystemManager;
    Template<WallShieldManager> wallShieldManager;
    FIELDS(CharacterHitbox, hitInvulnerableDurantion, protectShieldManager, satelliteManager,
           reflectiveShieldManager, energyShieldManager, auraSystemManager, wallShieldManager)

    bool invulnerableCheat = false;
    bool hitDamageInWave = false; // hit in this wave, or missed by a hair

    // Several things may protect it at once: the bubble for a while, the bubble until it is turned off, and the
    // energy shield. The end of one leaves the others.
    void TurnOnProtectShield(float time); // -1: until it is turned off
    void TurnOffProtectShield();
    void EnergyShieldReborn(int hp); // it stands, with so many hit points of its own
    void DisableEnergyShield();
    bool IsInvulnerable() const override {
        return isEnergyShielded_ || isBubbleKept_ || CharacterHitbox::IsInvulnerable();
    }

    Ref<WallShieldManager> wallShield; // the newest one
    void Revive();                     // protected while it comes back

    void Initialize() override;
    void Updating() override;
    bool IsBlockTakeHit() const override;
    void TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) override;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void AddAssisCauser(const Ref<ObjectBase>&) override {} // nobody is thanked for it
    void OnEnter(Collider& other) override;

protected:
    void ShowDamage(HitType type, int damage) const override;

private:
    void EndProtectShield();

    HitInfor hitboxInfor_; // what it deals by touching
    Countdowner reviveCD_;
    bool isReviving_ = false;
    bool isEnergyShielded_ = false, isBubbleKept_ = false;
    CallRef shieldEnd_;
};
