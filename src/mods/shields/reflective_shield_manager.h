#pragma once
#include "combat/shield.h"

class AlliedHitbox;
class EnemyBase;
class Ship07LightningLineBolt;

// Mirrors round a wearer's shields: lightning strikes back at the enemy that hits one of them.
class ReflectiveShieldManager : public Component {
public:
    Need<Ship07LightningLineBolt> lightningLineBolt;
    std::vector<Ref<Shield>> shields;
    Need<Sprite> mirrors; // seen while one of the shields stands
    float radius = 1.7f;  // of the ring of mirrors
    FIELDS(Component, lightningLineBolt, shields, mirrors, radius)

    float percentDamage = 0; // times the enemy's own attack
    void EnableShield(float percentDamage);
    void DisableShield() { object.SetActive(false); }

    void OnCreate() override;
    void OnFrame() override;

private:
    template <class ShieldHit> void Reflect(const ShieldHit& hit);
    void Strike(const EnemyBase& enemy);
};

// Leaves the wearer with the reflective shield alone.
void TurnOnReflectiveShield(AlliedHitbox& wearer);
