#pragma once
#include "combat/character_base.h"

// Why a character can't be hurt. A reason with a holder, such as a shield, ends when the holder is disabled.
struct InvulnerableReason {
    Symbol name{};
    Ref<Object> holder{};
    bool operator==(const InvulnerableReason& other) const {
        return name == other.name && holder.Id() == other.holder.Id();
    }
};

// A character's damage intake: invulnerability, critical hits, and who gets credit for the kill.
class CharacterHitbox : public ObjectHitbox, public IHitbox {
public:
    // How far above the character's centre its damage numbers appear, so that they don't cover a large face.
    float numbersAbove = 0;
    FIELDS(ObjectHitbox, numbersAbove)

    Event<int> onTakeHit; // damage dealt
    Event<bool> onInvulnerable;
    Event<> onInvulnerableEffect;    // the first reason with `effect` has begun
    Action<> stopInvulnerableEffect; // the last reason with `effect` has ended

    Ref<ObjectBase> lastCauser;
    std::vector<Ref<ObjectBase>> assisCausers; // others that hurt it before; they get assists

    void Initialize() override;
    void Updating() override;
    void Destroy() override;

    bool IsBlockTakeHit() const override { return ObjectHitbox::IsBlockTakeHit() || IsInvulnerable(); }
    void TakeHit(const HitInfor& hit, Vec2 position, HitType type = HitType::Normal) override {
        TakeHitDamage(hit, position, type);
    }
    virtual void TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type);
    virtual void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type);
    virtual void CaculateTakeDamageWithCritical(const HitInfor& hit);
    virtual void Evasion(const Ref<ObjectBase>& causer);
    virtual void AddAssisCauser(const Ref<ObjectBase>& assiser);

    // The character is invulnerable as long as it has at least one reason. Turning on a reason that it
    // already has never shortens that reason. A `durantion` of 0 or less lasts until it is turned off.
    bool IsInvulnerable() const { return !protections_.empty(); }
    void TurnOnInvulnerable(float durantion, bool effect, const InvulnerableReason& reason = {});
    void TurnOffInvulnerable(const InvulnerableReason& reason = {});

protected:
    void ApplyEffects(const HitInfor& hit, Vec2 position);
    virtual void ShowDamage(HitType type, int damage) const; // as a floating number

private:
    struct Protection {
        InvulnerableReason reason;
        float secondsLeft;
        bool effect;
        bool IsOver() const;
    };
    void TellProtection(); // raises the events whose state has changed

    std::vector<Protection> protections_;
    bool toldInvulnerable_ = false, toldEffect_ = false;
};

bool RollsCritical(const HitInfor& hit); // decides at random whether the hit is critical
int CriticalDamage(const HitInfor& hit); // the damage if it is
