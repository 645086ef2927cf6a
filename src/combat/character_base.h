#pragma once
// An object with hit points. When none are left, its state table calls Die.
#include "combat/object_base.h"
#include "combat/view/camera_shake_manager.h"

class CharacterEffect;
class CharacterHealth;
class CharacterHitbox;
class CharacterSkill;
class CharacterStat;

class CharacterBase : public ObjectBase {
public:
    Template<Particles> explosion; // shown at its death
    int numberExplosion = 1;
    float radiusExplosion = 0; // the explosions scatter within this radius
    float deltaExplosion = 0;  // seconds between two explosions
    CameraShakeType shakeType = CameraShakeType::Weak;
    FIELDS(ObjectBase, explosion, numberExplosion, radiusExplosion, deltaExplosion, shakeType)

    Ref<CharacterStat> characterStat;
    Ref<CharacterHitbox> characterHitbox;
    Ref<CharacterHealth> characterHealth;
    Ref<CharacterSkill> characterSkill;
    Ref<CharacterEffect> characterEffect; // may be missing

    // How often each frame updates the hitbox. With two updates, its countdowns run at double speed: an
    // invulnerability of 1 second lasts half a second.
    static constexpr int kHitboxTurns = 2;
    virtual int HitboxTurns() const { return kHitboxTurns; }

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override;

    Event<> onDie; // all listeners are removed when it is raised
    virtual void Die();
    virtual void SelfDestruction() { RemoveMe(); } // removes the character without calling Die
    virtual void RemoveMe() = 0;
    virtual bool IsDie() const;
    virtual int GetScore() const { return 0; }

protected:
    void ExplodeAt(Vec2 position); // shows the explosions of its death, one after another
};

class CharacterStat : public ObjectStat {
public:
    IntStat maxHP;
    FloatStat colliderDamage = 1; // contact damage, as a factor on atk
    FIELDS(ObjectStat, maxHP, colliderDamage)
};

class CharacterAttack : public ObjectAttack {
public:
    FIELDS(ObjectAttack)
    void Destroy() override {} // unlike ObjectAttack, lets the routines run until the object is disabled
};

class CharacterMove : public ObjectMove {
public:
    FIELDS(ObjectMove)
    virtual void Knockback(Vec2 from) { (void)from; } // called to push the character away from `from`
};

class CharacterHealth : public ObjectPart {
public:
    FIELDS(ObjectPart)

    Event<int, float> onHpChanged; // hit points left, and the same as a share of the maximum

    int CurrentHp() const { return currentHP_; }
    float GetPercentHPRemain() const; // 0 to 1
    virtual void SetCurrentHp(int hp);
    virtual void HPReduce(int hp) { SetCurrentHp(std::max(currentHP_ - hp, 0)); }
    void AddHp(int hp);
    virtual void AddHpByPercent(float percent);
    virtual void AddFullHP();

    void Initialize() override;

protected:
    virtual int MaxHp() const;

private:
    int currentHP_ = 0;
};
