#pragma once
// Where an enemy is hurt, and where it hurts whoever touches it.
#include "combat/character_hitbox.h"

class EnemyHitEffect;

bool KillsAtOnce(const HitInfor& hit); // a critical hit of the ship's own may

class EnemyHitbox : public CharacterHitbox {
public:
    FIELDS(CharacterHitbox)

    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void CaculateTakeDamageWithCritical(const HitInfor& hit) override;
    void OnEnter(Collider& other) override;

    // What it deals itself, with so much damage: valid until the next call.
    const HitInfor& GetHitboxInfor(int damage);

private:
    HitInfor hitboxInfor_;
};

// One more collider of a large body: hits on it count for the whole.
class ExtendHitbox : public Component, public IHitbox {
public:
    Ref<CharacterHitbox> characterHitbox;
    Ref<EnemyHitEffect> enemyHitEffect; // of this part
    FIELDS(Component, characterHitbox, enemyHitEffect)
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

// Deals a fixed damage to whatever enters it.
class RadiusHitbox : public Component {
public:
    FIELDS(Component)
    int damage = 0;
    Ref<ObjectBase> objectBase; // who is blamed
    void OnEnter(Collider& other) override;

private:
    HitInfor hitboxInfor_;
};
