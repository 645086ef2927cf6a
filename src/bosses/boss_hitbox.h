#pragma once
#include "combat/shield.h"
#include "enemies/enemy_hitbox.h"

class BossHitbox : public EnemyHitbox {
public:
    Ref<Shield> shield; // up while the boss flies in and while it rages
    Need<Collider> myCollider;
    // After touching the ship the collider is off for half of this time: see kHitboxTurns.
    float hitDamageCountdown = 0.5f;
    FIELDS(EnemyHitbox, shield, myCollider, hitDamageCountdown)

    void TurnOnShield();
    void TurnOffShield();
    void ActiveCollider(bool state); // skills disable it while the boss is away, so that nothing touches it
    void OnEnter(Collider& other) override;
    void Updating() override;

private:
    bool isFreezeHitDame_ = false;
    float freezeDuration_ = 0;
};
