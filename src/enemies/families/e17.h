#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_hitbox.h"

// The circle around an E17. It hurts the ship, but not the ship's shields.
class E17BulletAttack : public EnemyCircleAttack {
public:
    Need<Collider> myCollider;
    Need<Sprite> ring;
    FIELDS(EnemyCircleAttack, myCollider, ring)

    int damage = 0;

    void Warn(float seconds); // shows how far the attack will reach
    void Pulse(float seconds);
    void TurnOff() { object.SetActive(false); }

protected:
    int Damage() const override { return damage; }
};

// E17, the pulse: hurts the ship inside a circle around the enemy.
class E17Attack : public EnemyAttack {
public:
    Need<E17BulletAttack> e17Bullet;
    float delayAttack = 0.8f;
    float damagePercent = 0.5f; // a hit's damage, as a share of the enemy's contact damage
    float deltaShot = 0.4f;     // seconds between two hits
    float duration = 2;
    FIELDS(EnemyAttack, e17Bullet, delayAttack, damagePercent, deltaShot, duration)

    void Attacking() override { StartRoutine(Pulses()); }
    void AimTarget() override;
    void EndAttack() override;
    void Destroy() override { e17Bullet->TurnOff(); }

private:
    Routine Pulses();
    bool canAim_ = false;
};
