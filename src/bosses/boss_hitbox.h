#pragma once
#include "combat/shield.h"
#include "enemies/enemy_hitbox.h"

class BossHitbox : public EnemyHitbox {
public:
    Ref<Shield> shield; // around it while it comes and while it rages
    Ref<Collider> myCollider;
    float hitDamageCountdown = 0.5f; // after it touched the ship, it can't be touched for so long
    FIELDS(EnemyHitbox, shield, myCollider, hitDamageCountdown)

    void TurnOnShield();
    void TurnOffShield();
    void ActiveCollider(bool state); // off: it is away, and nothing can touch it
    void OnEnter(Collider& other) override;
    void Updating() override;

private:
    bool isFreezeHitDame_ = false;
    float freezeDuration_ = 0;
};
