/*
 * Checks whether the ship may take a card, and puts the card on the ship's list when the player
 * takes it. A buff card also leaves a record there before it changes the ship.
 */
#include "mods/mod_data.h"
#include "economy/level_progress_data.h"

bool ModData::CanApplyTo(const ShipBase& ship) const {
    const ShipSkill& skill = *ship.shipSkill;
    auto taken = [&](const Ref<ModData>& card) { return skill.HasMod(card); };
    auto own = skill.GetModInfor(modId);
    return LevelProgressData::Instance()->GetCurrentLevel() >= levelRequire &&
           std::ranges::all_of(requireMods, taken) && std::ranges::none_of(notContainMods, taken) &&
           (maxStack <= 0 || !own || own->currentStack < maxStack) &&
           (requireBetweenMods.empty() || std::ranges::any_of(requireBetweenMods, taken));
}

void ModData::ApplyTo(ShipBase& ship) { ship.shipSkill->mods.push_back(this); }

void BuffModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    ship.shipSkill->AddModInfo(std::make_shared<ModInforOf<BuffModData>>(*this));
    // Buff must come last: Next reads values[taken - 1], so this card has to be counted by then.
    Buff(ship);
}
