/*
 * Holds the reasons why a character can't be hurt and turns hits into damage, kill credit, effects
 * and numbers on the screen. A hit enters through TakeHitDamage with a HitInfor, which stops at
 * the block check, rolls for a critical hit, passes the damage to the overload with an int and
 * then applies the effects. Protections live in one list. Whatever changes that list must call
 * TellProtection afterwards, which compares the list with what listeners were last told and raises
 * events only for a difference.
 */
#include "combat/character_hitbox.h"
#include "combat/play_field.h"
#include "combat/view/text_showup_manager.h"

COMPONENT(CharacterHitbox);

bool RollsCritical(const HitInfor& hit) { return hit.critChance >= Random::Range(1, 101); }
// `critDamage` is a factor, and fractions round up: a factor of 1.5 on 5 damage gives 7.5, so 8.
int CriticalDamage(const HitInfor& hit) { return int(std::ceil(hit.critDamage * float(hit.damage.Value()))); }

void CharacterHitbox::Initialize() {
    assisCausers.clear();
    lastCauser = {};
    protections_.clear();
    // The told flags keep their old values until here, so listeners still hear that an earlier
    // invulnerability ended.
    TellProtection();
}

void CharacterHitbox::Destroy() {
    onTakeHit.Clear();
    onInvulnerable.Clear();
}

// ---- invulnerability --------------------------------------------------------------------------------------

bool CharacterHitbox::Protection::IsOver() const {
    // The id tells a holder that is gone from a reason that never had one. Without a holder, only
    // the time can end the reason.
    const bool hasHolder = reason.holder.Id() != Identity{};
    return secondsLeft < 0 || (hasHolder && !(reason.holder && reason.holder->Active()));
}

void CharacterHitbox::Updating() {
    // An endless protection holds infinity, which stays infinity after the subtraction.
    for (Protection& protection : protections_)
        protection.secondsLeft -= Clock::delta;
    if (std::erase_if(protections_, std::mem_fn(&Protection::IsOver)))
        TellProtection();
}

void CharacterHitbox::TurnOnInvulnerable(float durantion, bool effect, const InvulnerableReason& reason) {
    const float seconds = durantion <= 0 ? std::numeric_limits<float>::infinity() : durantion;
    auto known = std::ranges::find(protections_, reason, &Protection::reason);
    if (known == protections_.end())
        protections_.push_back({reason, seconds, effect});
    else
        *known = {reason, std::max(known->secondsLeft, seconds), effect};
    TellProtection();
}

void CharacterHitbox::TurnOffInvulnerable(const InvulnerableReason& reason) {
    std::erase_if(protections_, [&](const Protection& protection) { return protection.reason == reason; });
    TellProtection();
}

bool CharacterHitbox::IsInvulnerableWithout(const InvulnerableReason& reason) const {
    return std::ranges::any_of(protections_,
                               [&](const Protection& protection) { return protection.reason != reason; });
}

void CharacterHitbox::TellProtection() {
    const bool invulnerable = IsInvulnerable();
    if (invulnerable != toldInvulnerable_) {
        // Stored before the event, so that a listener that changes the protections compares with
        // the new state.
        toldInvulnerable_ = invulnerable;
        onInvulnerable(invulnerable);
    }
    // Judged apart from the invulnerability, because the effect must stop when its last reason
    // ends, even if a reason without effect remains.
    const bool effect = std::ranges::any_of(protections_, &Protection::effect);
    if (effect != toldEffect_) {
        toldEffect_ = effect;
        effect ? onInvulnerableEffect() : stopInvulnerableEffect();
    }
}

// ---- being hit --------------------------------------------------------------------------------------------

void CharacterHitbox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (IsBlockTakeHit())
        return;
    if (RollsCritical(hit))
        CaculateTakeDamageWithCritical(hit);
    else
        TakeHitDamage(hit.damage.Value(), position, hit.Causer(), type);
    // Effects get the damage before the critical factor, and a blocked hit doesn't reach them.
    ApplyEffects(hit, position);
}

void CharacterHitbox::CaculateTakeDamageWithCritical(const HitInfor& hit) {
    TakeHitDamage(CriticalDamage(hit), transform.Position(), hit.Causer(), HitType::Crit);
}

void CharacterHitbox::ApplyEffects(const HitInfor& hit, Vec2 position) {
    if (!hit.effects)
        return;
    auto& victim = Owner<CharacterBase>();
    // Uses an index, because an effect may add another effect to the list.
    for (size_t i = 0; i < hit.effects->size(); ++i) {
        // A copy, because a reference into the list could dangle when the list grows.
        auto effect = (*hit.effects)[i];
        effect->EffectTo(victim, hit.Causer(), hit.damage, position);
    }
}

void CharacterHitbox::TakeHitDamage(int damage, Vec2, const Ref<ObjectBase>& causer, HitType type) {
    // The previous attacker becomes an assister, and the current one leaves that list. After hits
    // by A, B and A, the last causer is A and the list holds only B. This happens before the
    // health drops, so that code reacting to the loss finds the right credit.
    AddAssisCauser(lastCauser);
    std::erase(assisCausers, causer);
    lastCauser = causer;
    Owner<CharacterBase>().characterHealth->HPReduce(damage);
    onTakeHit(damage);
    ShowDamage(type, damage, transform.Position());
}

void CharacterHitbox::ShowDamage(HitType type, int damage, Vec2 place) const {
    constexpr float kDisplay = 6.4f; // height of the display at the top; numbers behind it would be hidden
    // Raises the number by `numbersAbove` but stops at the display, and never goes below `place`.
    // With a limit of 13.6 and `numbersAbove` 3, a y of 10 gives 13, 12 gives 13.6 and 15 stays
    // 15. `numbersAbove` must not be negative, because std::clamp needs ordered bounds.
    place.y = std::clamp(ConfigIngameData::borderH / 2 - kDisplay, place.y, place.y + numbersAbove);
    if (type == HitType::Burn)
        place.x += burnNumbersAside;
    TextShowupManager::ShowHitText(type, ShortNumber(damage), place);
}

void CharacterHitbox::AddAssisCauser(const Ref<ObjectBase>& assiser) {
    if (assiser && std::find(assisCausers.begin(), assisCausers.end(), assiser) == assisCausers.end())
        assisCausers.push_back(assiser);
}

void CharacterHitbox::Evasion(const Ref<ObjectBase>& causer) {
    // An attacker whose hit was dodged still earns an assist, but doesn't become the last causer.
    AddAssisCauser(causer);
    TextShowupManager::ShowEvasionText(transform.Position());
}
