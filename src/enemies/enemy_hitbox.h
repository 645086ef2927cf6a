#pragma once
// Where an enemy is hurt, and where it hurts whoever touches it.
#include "combat/character_hitbox.h"

class EnemyBase;
class EnemyHitEffect;

bool KillsAtOnce(const HitInfor& hit); // rolls whether a critical hit of the ship itself kills outright

class EnemyHitbox : public CharacterHitbox {
public:
    FIELDS(CharacterHitbox)

    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void CaculateTakeDamageWithCritical(const HitInfor& hit) override;
    void OnEnter(Collider& other) override;

    // The record of a hit that this enemy deals. It is valid until the next call.
    const HitInfor& GetHitboxInfor(int damage);

private:
    HitInfor hitboxInfor_;
};

// One more collider of a large body: hits on it count for the whole. No enemy has one yet.
class ExtendHitbox : public Component, public IHitbox {
public:
    Need<CharacterHitbox> characterHitbox;
    Ref<EnemyHitEffect> enemyHitEffect; // flashes this part
    FIELDS(Component, characterHitbox, enemyHitEffect)
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

// A ring or disc around an enemy. It hurts the ship that enters it, but not the ship's shields.
class EnemyCircleAttack : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
    void OnEnter(Collider& other) override;

protected:
    virtual int Damage() const; // the enemy's attack
    Ref<EnemyBase> eBase;       // the enemy that it hangs below
};

// Deals a fixed damage to whatever enters it.
class RadiusHitbox : public Component {
public:
    FIELDS(Component)
    int damage = 0;
    Ref<ObjectBase> objectBase; // the hit's causer
    void OnEnter(Collider& other) override;

private:
    HitInfor hitboxInfor_;
};
