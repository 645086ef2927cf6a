#pragma once
// B14, the idol. Five petals of armour turn round its wheel and feed a veil: nothing reaches its face until the last one has fallen.
// The wheel strews patterns. In its rage the petals are spears: they fly through the ship one after another, then it comes itself.
#include "bosses/boss_hitbox.h"
#include "bosses/bullet_pattern.h"
#include "combat/shield.h"

class B14Base;

class B14Piece : public Component, public IHitbox {
public:
    Ref<Collider> myCollider;
    Ref<Object> shield; // around it while it is a spear: nothing hurts it
    Ref<Trail> trail;
    TweenAnimation hitEffect;
    Curve moveAttackCurve;
    Template<Particles> explosion;
    FIELDS(Component, myCollider, shield, trail, hitEffect, moveAttackCurve, explosion)

    // Its life begins, at home on the ring.
    void Arm(B14Base& boss, int hp, int damage);
    bool Stands() const { return object.ActiveSelf(); }
    int Hp() const { return hp_; }
    int CurrentHP() const { return std::max(currentHP_, 0); }
    void ChangeCanHitDamage(bool status) { canHitDamage_ = status; }
    void TurnShield(bool on);
    void MoveAttack(Vec2 target, float seconds);
    void GoHome();
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;

private:
    Ref<B14Base> boss_;
    int hp_ = 0, currentHP_ = 0;
    bool canHitDamage_ = true;
};

class B14Base : public BossBase {
public:
    std::vector<Ref<B14Piece>> b14Children;
    Ref<Body> ring; // turns them
    Ref<Shield> veil;
    TweenAnimation flare; // of the veil, whenever a petal is hit
    FIELDS(BossBase, b14Children, ring, veil, flare)

    bool CanHitDamage() const; // no petal stands
    void PierceCanHitDamage(bool status);
    void UpdateHealth(); // a petal was hit

    void Initialize() override;
    void ChangeToNextPhase() override;
    void Check() const override;
};

// The core has a fifth of the hit points; the petals have theirs.
class B14Health : public BossHealth {
public:
    FIELDS(BossHealth)
    void Initialize() override { SetCurrentHp(MaxHp() / 5); }
};

class B14HitBox : public BossHitbox {
public:
    FIELDS(BossHitbox)
    void TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) override;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
};

struct B14Dash {
    float speed = 16;       // a flight takes 50 / speed seconds
    float deltaTime = 0.5f; // from one petal to the next
    RECORD(speed, deltaTime)
};
class B14RageAttackComponent : public BossSkill<ChargedSkill, B14Dash> {
public:
    FIELDS(BossSkill)

    void StartAttack() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    bool aims_ = false; // itself
};
