#pragma once
// The colliders through which an enemy takes damage, and those that hurt the ship.
#include "combat/character_hitbox.h"

class EnemyBase;
class EnemyHitEffect;

// Decides at random whether a critical hit kills its victim at once. Only the ship's own hits can do that.
bool KillsAtOnce(const HitInfor& hit);

class EnemyHitbox : public CharacterHitbox {
public:
    FIELDS(CharacterHitbox)

    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void CaculateTakeDamageWithCritical(const HitInfor& hit) override;
    void OnEnter(Collider& other) override;

    // Describes a hit by this enemy. The result is valid until the next call.
    const HitInfor& GetHitboxInfor(int damage);

private:
    HitInfor hitboxInfor_;
};

// An additional collider for a large enemy. A hit on this collider hurts the enemy. No enemy uses it yet.
class ExtendHitbox : public Component, public IHitbox {
public:
    Need<CharacterHitbox> characterHitbox;
    Ref<EnemyHitEffect> enemyHitEffect; // shows hits on this part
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
    Ref<EnemyBase> eBase;       // the enemy that this object is a child of
};

// Deals a fixed damage to everything that enters it.
class RadiusHitbox : public Component {
public:
    FIELDS(Component)
    int damage = 0;
    Ref<ObjectBase> objectBase; // the object that causes the hits
    void OnEnter(Collider& other) override;

private:
    HitInfor hitboxInfor_;
};
