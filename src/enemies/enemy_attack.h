#pragma once
// How an enemy attacks. A family overrides Attacking, which starts a routine that reads from top to bottom:
// charge, fire, wait, EndAttack. Its states wait for that.
#include "combat/game_loader.h"
#include "enemies/enemy_base.h"

class EnemyAttack : public CharacterAttack {
public:
    Ref<Transform> firePoint; // where its shots begin
    FIELDS(CharacterAttack, firePoint)

    // What it does from frame to frame. Regular: see enemy_states.h.
    virtual const StateGraph& States() const;

    bool isAttacking = false;
    void Attack();
    virtual void StartAttack() { isAttacking = true; }
    virtual void Attacking() { EndAttack(); }
    virtual void EndAttack() { isAttacking = false; }
    virtual bool CanAttack() const { return !isAttacking; }
    virtual void AimTarget() {} // in each frame of its attack

    Ref<Transform> Target() const; // the ship; none before it comes and after the run
    Vec2 TargetPlace() const;      // below, when there is none
    Vec2 ToTarget() const { return TargetPlace() - firePoint->Position(); }

    // A bullet deals what the enemy does, and is as much larger as a wave's event made the enemy.
    void ChangingBullet(BulletBase& bullet) const;

    void Initialize() override { isAttacking = false; }

protected:
    // A light grows at the muzzle for as long as it takes: no shot comes without a warning.
    Routine Charge(float seconds);
    // The muzzle flashes and the body is thrown back: once a volley.
    void Recoil();
    // A bullet at the muzzle: shoot it. Empty when the run is over.
    template <class B> Ref<B> Fire(const Template<B>& bullet) {
        Ref<B> shot = GameLoader::Instance()->SpawnBullet<B>(bullet, firePoint->Position());
        if (shot)
            ChangingBullet(*shot);
        return shot;
    }
};
