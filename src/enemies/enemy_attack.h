#pragma once
// The base class of all enemy attacks. Attacking starts a routine that warns the player, fires, and calls
// EndAttack. An enemy that shoots overrides Attacking, or has an attack that is derived from VolleyAttack or
// BeamAttack.
#include "combat/game_loader.h"
#include "enemies/enemy_base.h"

class EnemyAttack : public CharacterAttack {
public:
    Need<Transform> firePoint; // where its shots begin
    FIELDS(CharacterAttack, firePoint)

    // The enemy's states. The default is the EnemyStates of enemy_states.h.
    virtual const StateGraph& States() const;

    bool isAttacking = false;
    void Attack();
    virtual void StartAttack() { isAttacking = true; }
    virtual void Attacking() { EndAttack(); }
    virtual void EndAttack() { isAttacking = false; }
    virtual bool CanAttack() const { return !isAttacking; }
    virtual void AimTarget() {} // called in each frame of the attack

    Ref<Transform> Target() const; // the ship; empty before it appears and after the run
    Vec2 TargetPlace() const;      // the ship's place; without a ship, a point below the enemy
    Vec2 ToTarget() const { return TargetPlace() - firePoint->Position(); }

    void ChangingBullet(BulletBase& bullet) const; // sets the bullet's damage to the enemy's attack

    void Initialize() override { isAttacking = false; }

protected:
    // Warns the player: a light grows at the muzzle for `seconds`.
    Routine Charge(float seconds);
    // Flashes the muzzle and throws the body back a little. Call it once for each volley.
    void Recoil();
    // Spawns a bullet at the muzzle; the caller shoots it. Returns an empty reference when the run is over.
    template <class B> Ref<B> Fire(const Template<B>& bullet) {
        Ref<B> shot = GameLoader::Instance()->SpawnBullet<B>(bullet, firePoint->Position());
        if (shot)
            ChangingBullet(*shot);
        return shot;
    }
    // Like Fire, but the bullet grows with the enemy's size stat.
    template <class B> Ref<B> FireSized(const Template<B>& bullet, float size = 1) {
        Ref<B> shot = Fire(bullet);
        if (shot)
            shot->SetSize(size * Owner<EnemyBase>().enemyStat->size.Value());
        return shot;
    }
};
