#pragma once
// A shield node. Several of them turn round a boss; "bosses/b03-node" is one. A node stops the ship's shots,
// and hurts the ship by touch. When it has lost its own hit points, it is hidden until the boss restores it.
#include "combat/character_hitbox.h"

class EnemyHitEffect;
class LightningLine;

class MiniShieldBase : public CharacterBase {
public:
    Need<LightningLine> lightningLine; // a child of the node, so both are hidden together
    Need<Particles> appearEffect;
    FIELDS(CharacterBase, lightningLine, appearEffect)

    // Starts the node where it is now, with `maxHP` hit points. Its touch deals `damage`, its lightning
    // `damageLine`.
    void Arm(int maxHP, int damage, int damageLine, const Ref<ObjectBase>& boss);
    void Restore(); // brings the node back with all its hit points, at its inner position

    void Die() override;
    void RemoveMe() override {} // a dead node stays in the boss's ring

private:
    const StateGraph& States() const override;
};

// Slides a node along its own up axis, with lightning between the node and the centre of its ring. Positions
// are relative to the ring.
class MiniShieldMove : public CharacterMove {
public:
    float lengthMove = 4; // distance from the inner to the outer position
    float inMoveSpeed = 5, outMoveSpeed = 5;
    FIELDS(CharacterMove, lengthMove, inMoveSpeed, outMoveSpeed)

    void Initialize() override;
    void StartMoveIn() { StartMove(inPosition, inMoveSpeed); }
    void StartMoveOut() { StartMove(outPosition, outMoveSpeed); }
    // Moves the node for one frame. It doesn't stop at its goal: the caller must check CompleteMoveToTarget.
    virtual void MoveDirect();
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
