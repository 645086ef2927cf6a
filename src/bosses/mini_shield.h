#pragma once
// One of the nodes that turn round a boss. It stops the ship's shots, stings whoever touches it, and falls when its own hit points
// are gone, until its boss restores it. "bosses/b03-node" is one.
#include "combat/character_hitbox.h"

class EnemyHitEffect;
class LightningLine;

class MiniShieldBase : public CharacterBase {
public:
    Ref<LightningLine> lightningLine; // hangs below it, and falls with it
    Ref<Particles> appearEffect;
    FIELDS(CharacterBase, lightningLine, appearEffect)

    // Its life begins, with so many hit points, and so much damage by touching and by lightning.
    void Arm(int maxHP, int damage, int damageLine, const Ref<ObjectBase>& boss);
    void Restore();
    void DrawLightning(Vec2 from);

    void Die() override;
    void RemoveMe() override {} // it stays with its boss

private:
    const StateGraph& States() const override;
};

class MiniShieldHitbox : public CharacterHitbox {
public:
    Ref<EnemyHitEffect> enemyHitEffect;
    FIELDS(CharacterHitbox, enemyHitEffect)

    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void OnEnter(Collider& other) override;
};
