#pragma once
// B14, the idol. Five petals of armour turn round its wheel. While a petal is left, a veil protects the core.
// The wheel fires patterns of bullets. In its rage the petals fly at the ship like spears, one after another.
// The core follows them.
#include "bosses/boss_attack.h"
#include "bosses/boss_hitbox.h"
#include "bosses/patterns/zarn_shot_ctrl.h"
#include "combat/shield.h"

// Flies `mover` through `target`, and then `overshoot` units up or down. The flight starts in the direction
// `ahead`.
Tween RushThrough(Transform& mover, Vec2 ahead, Vec2 target, float overshoot, float seconds,
                  Tween::Path path);

class B14Base;

class B14Piece : public Component, public IHitbox {
public:
    Need<Collider> myCollider;
    Need<Object> shield; // protects the petal while it flies as a spear
    Need<Trail> trail;
    TweenAnimation hitEffect;
    Curve moveAttackCurve;
    Need<Particles> explosion;
    FIELDS(Component, myCollider, shield, trail, hitEffect, moveAttackCurve, explosion)

    // Puts the petal at its place in the ring, with `hp` hit points. Its touch deals `damage`.
    void Arm(B14Base& boss, int hp, int damage);
    bool Stands() const { return object.ActiveSelf(); }
    int Hp() const { return hp_; }
    int CurrentHP() const { return std::max(currentHP_, 0); }
    void ChangeCanHitDamage(bool status) { canHitDamage_ = status; }
    void TurnShield(bool on);
    void MoveAttack(Vec2 target, float seconds);
    void Vanish(); // hides the petal until it goes home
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
    Need<Body> ring;     // turns the petals
    Need<Body> wheel;    // the bullets come out of it
    float idleSpin = 20; // the wheel's speed until the first pattern, in degrees a second
    Need<Shield> veil;
    TweenAnimation flare; // makes the veil flash when a petal is hit
    FIELDS(BossBase, b14Children, ring, wheel, idleSpin, veil, flare)

    bool CanHitDamage() const; // true if no petal is left
    void PierceCanHitDamage(bool status);
    void UpdateHealth(); // to be called after each hit on a petal

    void Initialize() override;
    void ChangeToNextPhase() override;
    void Check() const override;
};

// The core has a fifth of the boss's hit points. The petals have their own.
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

// A pattern keeps the numbers of the phase in which it began.
class B14ShotController : public FixedShotCtrl {
public:
    std::vector<ZarnFlight> attackDatas;
    FIELDS(FixedShotCtrl, attackDatas)

    void SetData() { ad_ = attackDatas[bossAttack->Owner<BossBase>().CurrentPhaseIndex()]; }
    void Check() const override;

private:
    void Fire(ZarnBaseShot& shot) override;
    ZarnFlight ad_;
};

// Runs one pattern at a time. A pattern goes on after its skill has ended, until the next skill or the rage
// attack begins.
class B14Attack : public BossAttack {
public:
    FIELDS(BossAttack)

    void ChangeShot(const Ref<B14ShotController>& pattern); // the new pattern fires after one second
    void StopShotAttack();

    void Initialize() override;
    const StateGraph& States() const override;

private:
    Routine StartShot();
    Ref<B14ShotController> pattern_;
};

// Starts its pattern of bullets, and keeps the boss from turning for `duration` seconds.
class B14PatternSkill : public ChargedSkill {
public:
    Need<B14ShotController> b14ShotController; // on an object that is inactive at first
    float duration = 5;
    bool ignoreTimeScale = false; // if true, `duration` goes on while the game is paused
    float wheelSpin = 0;          // the wheel's speed; tells the player which pattern is coming
    FIELDS(ChargedSkill, b14ShotController, duration, ignoreTimeScale, wheelSpin)

    void PreloadIngame() override { b14ShotController->PreloadIngame(); }
    void Initialize() override;

private:
    Routine Steps() override;
    Routine Tell();
};

struct B14Rush {
    float speed = 16;       // each flight takes 50 / speed seconds, whatever its distance
    float deltaTime = 0.5f; // seconds between the starts of two petals
    RECORD(speed, deltaTime)
};
class B14RageAttackComponent : public BossSkill<ChargedSkill, B14Rush> {
public:
    FIELDS(BossSkill)

    void StartAttack() override;
    void StopAttack() override;
    void Check() const override;

private:
    Routine Steps() override;
    Routine MoveRageAttack(float seconds);
};
