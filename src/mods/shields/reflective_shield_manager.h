#pragma once
#include "combat/shield.h"

class AlliedHitbox;
class EnemyBase;
class Ship07LightningLineBolt;

// A ring of mirrors around the shields of the ship, a turret or a drone. When an enemy hits a shield,
// lightning strikes this enemy.
class ReflectiveShieldManager : public Component {
public:
    Need<Ship07LightningLineBolt> lightningLineBolt;
    std::vector<Ref<Shield>> shields;
    Need<Sprite> mirrors; // visible while one of the shields is on
    float radius = 1.7f;  // the radius of the ring of mirrors
    FIELDS(Component, lightningLineBolt, shields, mirrors, radius)

    float percentDamage = 0; // the lightning's damage, as a multiple of the enemy's attack
    void EnableShield(float percentDamage);
    void DisableShield() { object.SetActive(false); }

    void OnCreate() override;
    void OnFrame() override;

private:
    template <class ShieldHit> void Reflect(const ShieldHit& hit);
    void Strike(const EnemyBase& enemy);
};

// Switches the wearer's reflective shield on and its other shields off.
void TurnOnReflectiveShield(AlliedHitbox& wearer);
