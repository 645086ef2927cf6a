#pragma once
#include "combat/character_base.h"

// Where a character is hurt: what blocks a hit, what makes it critical, and who is thanked for the kill.
class CharacterHitbox : public ObjectHitbox, public IHitbox {
public:
    FIELDS(ObjectHitbox)

    Event<int> onTakeHit; // damage dealt
    Event<bool> onInvulnerable;
    Event<float> onInvulnerableEffect; // for so long; only when an effect was asked for
    Action<> stopInvulnerableEffect;

    Ref<ObjectBase> lastCauser;
    std::vector<Ref<ObjectBase>> assisCausers; // hurt it before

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

    virtual bool IsInvulnerable() const { return isInvulnerable_; }
    void TurnOnInvulnerable(float durantion, bool effect); // -1: until turned off
    void TurnOffInvulnerable();
    // Locked: only its own time ends it, and silently.
    void SetLockTurnOffStatus(bool status) { isLockTurnOffShield_ = status; }

protected:
    void ApplyEffects(const HitInfor& hit, Vec2 position);
    virtual void ShowDamage(HitType type, int damage) const; // as a number

private:
    bool isInvulnerable_ = false, isLockTurnOffShield_ = false;
    float invulnerableCountdown_ = 0;
};

// Whether the hit is critical, and what it then deals.
bool RollsCritical(const HitInfor& hit);
int CriticalDamage(const HitInfor& hit);
