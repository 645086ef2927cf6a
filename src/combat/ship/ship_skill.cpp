/*
 * Keeps the chosen cards, their records and the ship's lasting effects, and updates the records
 * and effects once a frame. Other parts read the event lists, such as killMods in
 * ShipBase::Killing.
 */
#include "combat/ship/ship_skill.h"

COMPONENT(ShipSkill);

int ShipSkill::GetCountMod(const Ref<ModData>& mod) const {
    return int(
        std::count_if(mods.begin(), mods.end(), [&](const auto& own) { return own.Id() == mod.Id(); }));
}

void ShipSkill::AddModInfo(const std::shared_ptr<ModInfor>& mod) {
    // If the card has a record, the new one is dropped and only the old one's stack grows.
    if (auto old = GetModInfor(mod->GetId()))
        old->Upgrade();
    else
        modInfos_.push_back(mod);
}

std::shared_ptr<ModInfor> ShipSkill::GetModInfor(int id) const {
    for (const auto& mod : modInfos_)
        if (mod->GetId() == id)
            return mod;
    return {};
}

void ShipSkill::AddSelfEffect(const std::shared_ptr<ShipSeflEffect>& effect) {
    if (FindSelfEffect(effect->id))
        return;
    // Listed before it starts, so that a nested call with the same id finds it and does nothing.
    seflEffects_.push_back(effect);
    effect->EffectTo();
}

void ShipSkill::RemoveSelfEffect(Symbol id) {
    std::erase_if(seflEffects_, [&](const auto& effect) { return effect->id == id; });
}

std::shared_ptr<ShipSeflEffect> ShipSkill::FindSelfEffect(Symbol id) const {
    for (const auto& effect : seflEffects_)
        if (effect->id == id)
            return effect;
    return {};
}

void ShipSkill::Initialize() {
    CharacterSkill::Initialize();
    Forget();
}
void ShipSkill::Destroy() {
    CharacterSkill::Destroy();
    Forget();
}
void ShipSkill::Forget() {
    mods.clear();
    modInfos_.clear();
    changeBulletMods.clear();
    // Emptied in place, not replaced, so bullets that share the list lose these effects, too.
    effectAttackMods->clear();
    killMods.clear();
    levelupMods.clear();
    fireballMod = {};
    seflEffects_.clear();
}

void ShipSkill::Updating() {
    CharacterSkill::Updating();
    // The loops use an index, because an update may add or remove entries.
    for (size_t i = 0; i < seflEffects_.size(); ++i)
        std::shared_ptr(seflEffects_[i])->Updating(Clock::delta);
    // The temporary shared_ptr keeps a record alive until its update returns, even if that update
    // clears the list.
    for (size_t i = 0; i < modInfos_.size(); ++i)
        std::shared_ptr(modInfos_[i])->Updating();
}
