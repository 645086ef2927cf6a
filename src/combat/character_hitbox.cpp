#include "combat/character_hitbox.h"
#include "combat/view/text_showup_manager.h"

COMPONENT(CharacterHitbox);

bool RollsCritical(const HitInfor& hit) { return hit.critChance >= Random::Range(1, 101); }
int CriticalDamage(const HitInfor& hit) { return int(std::ceil(hit.critDamage * float(hit.damage.Value()))); }

void CharacterHitbox::Initialize() {
    assisCausers.clear();
    lastCauser = {};
    isInvulnerable_ = isLockTurnOffShield_ = false;
}

void CharacterHitbox::Destroy() {
    onTakeHit.Clear();
    onInvulnerable.Clear();
}

void CharacterHitbox::Updating() {
    if (invulnerableCountdown_ <= 0 || !isInvulnerable_)
        return;
    invulnerableCountdown_ -= Clock::delta;
    if (invulnerableCountdown_ >= 0)
        return;
    isInvulnerable_ = false;
    if (!isLockTurnOffShield_)
        onInvulnerable(false);
}

void CharacterHitbox::TurnOnInvulnerable(float durantion, bool effect) {
    isInvulnerable_ = true;
    invulnerableCountdown_ = durantion;
    onInvulnerable(true);
    if (effect)
        onInvulnerableEffect(durantion);
}

void CharacterHitbox::TurnOffInvulnerable() {
    if (isLockTurnOffShield_)
        return;
    isInvulnerable_ = false;
    onInvulnerable(false);
}

void CharacterHitbox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (IsBlockTakeHit())
        return;
    if (RollsCritical(hit))
        CaculateTakeDamageWithCritical(hit);
    else
        TakeHitDamage(hit.damage.Value(), position, hit.causer, type);
    ApplyEffects(hit, position);
}

void CharacterHitbox::CaculateTakeDamageWithCritical(const HitInfor& hit) {
    TakeHitDamage(CriticalDamage(hit), transform.Position(), hit.causer, HitType::Crit);
}

void CharacterHitbox::ApplyEffects(const HitInfor& hit, Vec2 position) {
    if (!hit.effects)
        return;
    auto& victim = Owner<CharacterBase>();
    for (size_t i = 0; i < hit.effects->size(); ++i) { // an effect may bring the ship a new one
        auto effect = (*hit.effects)[i];
        effect->EffectTo(victim, hit.causer, hit.damage, position);
    }
}

void CharacterHitbox::TakeHitDamage(int damage, Vec2, const Ref<ObjectBase>& causer, HitType type) {
    AddAssisCauser(lastCauser);
    std::erase(assisCausers, causer);
    lastCauser = causer;
    Owner<CharacterBase>().characterHealth->HPReduce(damage);
    onTakeHit(damage);
    ShowDamage(type, damage);
}

void CharacterHitbox::ShowDamage(HitType type, int damage) const {
    TextShowupManager::ShowHitText(type, Format("{0}", damage), transform.Position());
}

void CharacterHitbox::AddAssisCauser(const Ref<ObjectBase>& assiser) {
    if (assiser && std::find(assisCausers.begin(), assisCausers.end(), assiser) == assisCausers.end())
        assisCausers.push_back(assiser);
}

void CharacterHitbox::Evasion(const Ref<ObjectBase>& causer) {
    AddAssisCauser(causer);
    TextShowupManager::ShowEvasionText(transform.Position());
}
