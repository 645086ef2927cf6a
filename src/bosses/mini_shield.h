#pragma once
// One of the shield nodes that turn round a boss; "bosses/b03-node" is one. It stops the ship's shots and hurts the
// ship by touch. When its own hit points are gone it stays away until its boss restores it.
#include "combat/character_hitbox.h"

class EnemyHitEffect;
class LightningLine;

class MiniShieldBase : public CharacterBase {
public:
    Need<LightningLine> lightningLine; // a child of the node, so a dead node shows none
    Need<Particles> appearEffect;
    FIELDS(CharacterBase, lightningLine, appearEffect)

    // Begins the node's life at its present place: `damage` is dealt by touch, `damageLine` by its lightning.
    void Arm(int maxHP, int damage, int damageLine, const Ref<ObjectBase>& boss);
    void Restore(); // to full health, at its inner position

    void Die() override;
    void RemoveMe() override {} // a node stays with its boss

private:
    const StateGraph& States() const override;
};

// Slides a node along its own up axis, with lightning from the centre of its ring. Places are local to the ring.
class MiniShieldMove : public CharacterMove {
public:
    float lengthMove = 4; // from the inner to the outer position
    float inMoveSpeed = 5, outMoveSpeed = 5;
    FIELDS(CharacterMove, lengthMove, inMoveSpeed, outMoveSpeed)

    void Initialize() override;
    void StartMoveIn() { StartMove(inPosition, inMoveSpeed); }
    void StartMoveOut() { StartMove(outPosition, outMoveSpeed); }
    virtual void MoveDirect(); // one frame; the node doesn't stop at its target, its owner turns it round
    bool CompleteMoveToTarget() const;
    void SpawnInPosition() { transform.SetLocalPosition(inPosition); }

protected:
    Vec2 inPosition, outPosition, targetMove, direction;
    float currentMoveSpeed = 0;

private:
    void StartMove(Vec2 target, float speed);
};

class MiniShieldHitbox : public CharacterHitbox {
public:
    Need<EnemyHitEffect> enemyHitEffect;
    FIELDS(CharacterHitbox, enemyHitEffect)

    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void OnEnter(Collider& other) override;
};
