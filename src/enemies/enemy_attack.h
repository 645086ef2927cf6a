#pragma once
// How an enemy attacks. A family overrides Attacking, which starts a routine that reads from top to bottom:
// charge, fire, wait, EndAttack. Its states wait for that.
#include "combat/game_loader.h"
#include "enemies/enemy_base.h"

class EnemyEffect;

class EnemyAttack : public CharacterAttack {
public:
    Ref<Transform> firePoint; // where its shots begin
    int numberPreload = 0;    // bullets made before the run
    FIELDS(CharacterAttack, firePoint, numberPreload)

    bool isAttacking = false;
    void Attack();
    virtual void StartAttack() { isAttacking = true; }
    virtual void Attacking() { EndAttack(); }
    virtual void EndAttack() { isAttacking = false; }
    virtual bool CanAttack() const { return !isAttacking; }
    virtual void AimTarget() {} // in each frame of its attack

    Ref<Transform> Target() const; // the ship; none before it comes and after the run
    Vec2 ToTarget() const;         // from the muzzle; straight down when there is no ship

    void Initialize() override { isAttacking = false; }

protected:
    // A light grows at the muzzle for as long as it takes.
    Routine Charge(float seconds);
    // The muzzle flashes and the body is thrown back: once a volley.
    void Recoil();
    // A bullet at the muzzle that deals the enemy's attack: shoot it. Empty when the run is over.
    template <class B> Ref<B> Fire(const Template<B>& bullet) {
        Ref<B> shot = GameLoader::Instance()->SpawnBullet<B>(bullet, firePoint->Position());
        if (shot)
            ChangingBullet(*shot);
        return shot;
    }
    void ChangingBullet(BulletBase& bullet);
    template <class B> void Preload(const Template<B>& bullet) {
        bullet->PreloadIngame();
        RegisterPool(bullet, numberPreload);
    }
};
