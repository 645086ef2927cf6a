#pragma once
#include "combat/character_base.h"

// Why a character can't be hurt. The reason ends when its `holder`, for example a shield, is disabled.
struct InvulnerableReason {
    Symbol name{};
    Ref<Object> holder{};
    bool operator==(const InvulnerableReason& other) const {
        return name == other.name && holder.Id() == other.holder.Id();
    }
};

// Handles hits on a character: invulnerability, critical hits, and who gets credit for the kill.
class CharacterHitbox : public ObjectHitbox, public IHitbox {
public:
    // How far above the character's centre its damage numbers appear, so that they don't cover a boss's face.
    float numbersAbove = 0;
    // How much further to the right the numbers of a burn appear, so that they don't cover a boss's large flames.
    float burnNumbersAside = 0;
    FIELDS(ObjectHitbox, numbersAbove, burnNumbersAside)

    Event<int> onTakeHit; // raised with the damage of the hit
    Event<bool> onInvulnerable;
    Event<> onInvulnerableEffect;    // starts the visible effect of the invulnerability
    Action<> stopInvulnerableEffect; // ends the visible effect of the invulnerability

    Ref<ObjectBase> lastCauser;
    std::vector<Ref<ObjectBase>> assisCausers; // other attackers; they get an assist if the character dies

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

    // The character is invulnerable while it has at least one InvulnerableReason. With a `durantion` of 0 or
    // less, the reason lasts until TurnOffInvulnerable is called.
    bool IsInvulnerable() const { return !protections_.empty(); }
    bool IsInvulnerableWithout(const InvulnerableReason& reason) const; // ignores `reason`
    void TurnOnInvulnerable(float durantion, bool effect, const InvulnerableReason& reason = {});
    void TurnOffInvulnerable(const InvulnerableReason& reason = {});

protected:
    void ApplyEffects(const HitInfor& hit, Vec2 position);
    virtual void ShowDamage(HitType type, int damage, Vec2 place) const; // shows `damage` above `place`

private:
    struct Protection {
        InvulnerableReason reason;
        float secondsLeft;
        bool effect;
        bool IsOver() const;
    };
    void TellProtection(); // raises the invulnerability events after a change

    std::vector<Protection> protections_;
    bool toldInvulnerable_ = false, toldEffect_ = false;
};

bool RollsCritical(const HitInfor& hit); // decides at random whether the hit is critical
int CriticalDamage(const HitInfor& hit); // the damage of the hit if it is critical
