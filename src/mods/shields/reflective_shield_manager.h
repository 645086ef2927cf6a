#pragma once
#include "combat/shield.h"

class AlliedHitbox;
class EnemyBase;
class Ship07LightningLineBolt;

// Mirrors around the shields of a ship, turret or drone. Lightning strikes every enemy that hits a shield.
class ReflectiveShieldManager : public Component {
public:
    Need<Ship07LightningLineBolt> lightningLineBolt;
    std::vector<Ref<Shield>> shields;
    Need<Sprite> mirrors; // visible while one of the shields is up
    float radius = 1.7f;  // the radius of the ring of mirrors
    FIELDS(Component, lightningLineBolt, shields, mirrors, radius)

    float percentDamage = 0; // multiplies the enemy's own attack: the result is the lightning's damage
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
