#pragma once
#include "combat/shield.h"
#include "enemies/enemy_hitbox.h"

class BossHitbox : public EnemyHitbox {
public:
    Ref<Shield> shield; // up while the boss flies in and while it rages
    Need<Collider> myCollider;
    float hitDamageCountdown = 0.5f; // twice the seconds that the collider stays off after touching the ship
    FIELDS(EnemyHitbox, shield, myCollider, hitDamageCountdown)

    void TurnOnShield();
    void TurnOffShield();
    void ActiveCollider(bool state); // off while the boss is away and nothing can touch it
    void OnEnter(Collider& other) override;
    void Updating() override;

private:
    bool isFreezeHitDame_ = false;
    float freezeDuration_ = 0;
};
