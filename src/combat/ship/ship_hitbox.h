#pragma once
// Handles hits on the ship, and has the satellites, auras and wall that cards enable.
#include "combat/allied_hitbox.h"

class AuraSystemManager;
class SatelliteManager;
class WallShieldManager;

class ShipHitbox : public AlliedHitbox {
public:
    float hitInvulnerableDurantion = 0.5f; // after each hit; 1 lasts half a second: see kHitboxTurns
    Need<SatelliteManager> satelliteManager;
    Need<AuraSystemManager> auraSystemManager;
    Need<WallShieldManager> wallShieldManager;
    FIELDS(AlliedHitbox, hitInvulnerableDurantion, satelliteManager, auraSystemManager, wallShieldManager)

    Ref<WallShieldManager> wallShield; // the newest wall that a card has built
    // The ship, drones and turrets that get the shields from cards. The list may contain destroyed drones and
    // turrets.
    std::vector<Ref<AlliedHitbox>> shieldWearers;

    bool invulnerableCheat = false;
    bool hitDamageInWave = false; // the ship was hit in this wave; evaded hits count, too

    void Revive(); // protects the ship while it flies back in

    void Initialize() override;
    bool IsBlockTakeHit() const override;
    void TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) override;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    // Hurts the ship even right after another hit, and past its evasion, block and damage reduction. Does
    // nothing while the ship is safe, for example in its bubble.
    void TakeDirectDamage(int damage);

private:
    bool IsSafe() const; // true while nothing may hurt the ship; the moment after a hit doesn't count
    void LoseHp(int damage, const Ref<ObjectBase>& causer, HitType type);
};
