#pragma once
#include "combat/shield.h"
#include "enemies/enemy_hitbox.h"

class BossHitbox : public EnemyHitbox {
public:
    Ref<Shield> shield; // active while the boss flies in and while it rages
    Need<Collider> myCollider;
    // When the boss touches the ship, the boss's collider is switched off for half of these seconds. The
    // countdown runs at double speed (see kHitboxTurns).
    float hitDamageCountdown = 0.5f;
    FIELDS(EnemyHitbox, shield, myCollider, hitDamageCountdown)

    void TurnOnShield();
    void TurnOffShield();
    void ActiveCollider(bool state); // skills that hide the boss disable its collider
    void OnEnter(Collider& other) override;
    void Updating() override;

protected:
    void ShowDamage(HitType type, int damage, Vec2 place) const override;

private:
    bool isFreezeHitDame_ = false;
    float freezeDuration_ = 0;
};
