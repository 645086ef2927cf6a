/*
 * Raises abilities level by level and keeps the modifier on each ability's stat in step with its
 * level. Upgrading, resetting and loading all go through SetCurrentLevel, which exchanges the
 * modifiers. The collector counts points and purchases, draws the ability to raise and stores the
 * levels by their position in the list.
 */
#include "hangar/ability_data.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "foundation/random_helper.h"

ASSET(AbilityData);
ASSET(AbilityCollectorData);
SAVED(AbilityCollectorData, "abilities");

std::string AbilityStatInfo::GetValueString(int level) const {
    if (!statData)
        return "Null";
    // Levels count from 0 and a negative one shows the default; the caller must keep `level` below
    // the size of `datas`.
    return statData->GetValueString(level < 0 ? defaulValue : datas[size_t(level)].Value);
}

void AbilityData::SetCurrentLevel(int level) {
    // With three levels, 5 becomes 2. An ability without levels stays at -1, so `datas` is never
    // indexed when it is empty.
    level = std::clamp(level, -1, int(abilityStat.datas.size()) - 1);
    if (level == currentLevel_)
        return;
    // HasModifier looks at currentLevel_, so this test concerns the old level and the one after
    // the assignment concerns the new level.
    if (HasModifier())
        abilityStat.statData->RemoveStat(abilityStat.datas[size_t(currentLevel_)]);
    currentLevel_ = level;
    if (HasModifier())
        abilityStat.statData->AddStat(abilityStat.datas[size_t(currentLevel_)]);
}
std::string AbilityData::GetDescription() const {
    if (!HasModifier())
        return IsUnlocked() ? "Null" : "";
    return abilityStat.statData->GetDescription(abilityStat.datas[size_t(currentLevel_)].Value);
}

std::vector<Ref<AbilityData>> AbilityCollectorData::GetAllAbilityCanUpgrade() const {
    std::vector<Ref<AbilityData>> open = normalAbilityDatas;
    std::erase_if(open, [](const Ref<AbilityData>& ability) { return ability->IsMaxLevel(); });
    return open;
}
bool AbilityCollectorData::CanUpgrade() const {
    return currentPointUpgrade > 0 && Inventory::Instance()->Enough(Price()) && !IsComplete();
}

Ref<AbilityData> AbilityCollectorData::Upgrade() {
    --currentPointUpgrade;
    ++purchases_;
    // At least one ability must still be open, otherwise the draw below returns an empty
    // reference. `fresh` leaves out those raised lately.
    std::vector<Ref<AbilityData>> open = GetAllAbilityCanUpgrade(), fresh = open;
    std::erase_if(fresh, [&](const Ref<AbilityData>& ability) {
        return std::ranges::count(upgradedAbilities_, ability);
    });
    // Only possible when at most two abilities are open and both were raised lately. All open ones
    // then take part again, so the draw has something to pick from.
    if (fresh.empty()) {
        upgradedAbilities_.clear();
        fresh = open;
    }
    Ref<AbilityData> chosen = RandomHelper::RandomInCollection(fresh);
    upgradedAbilities_.push_back(chosen);
    if (upgradedAbilities_.size() > 2)
        upgradedAbilities_.erase(upgradedAbilities_.begin());
    chosen->SetCurrentLevel(chosen->CurrentLevel() + 1);
    return chosen;
}

void AbilityCollectorData::OnLoad() {
    Reset();
    LevelProgressData::Instance()->onAbilityPoint.Add(this, [this] { ++currentPointUpgrade; });
}

// With no purchases the price is 500 again. Level -1 also takes each ability's modifier off its
// stat.
void AbilityCollectorData::Reset() {
    currentPointUpgrade = 1;
    purchases_ = 0;
    combineLevel_ = -1;
    for (const Ref<AbilityData>& ability : normalAbilityDatas)
        ability->SetCurrentLevel(-1);
}
void AbilityCollectorData::FromJSON(const JSONNode& node) {
    constexpr int mostPurchases = 1'000'000; // keeps the price within an int
    node.Read(JSONKey::level, purchases_);
    // At the upper limit the price is 500 * 1,000,000 + 500 = 500,000,500. A negative count
    // becomes 0, which keeps the price at 500 or more.
    purchases_ = std::clamp(purchases_, 0, mostPurchases);
    node.Read(JSONKey::point, currentPointUpgrade);
    node[JSONKey::combineAbility].Read(JSONKey::level, combineLevel_);
    // An ability whose level can't be read from the save keeps its current one, and
    // SetCurrentLevel limits a level that is too high.
    for (size_t i = 0; i < normalAbilityDatas.size(); ++i)
        if (int level; node[JSONKey::normalAbility][i].Read(JSONKey::level, level))
            normalAbilityDatas[i]->SetCurrentLevel(level);
}
JSONNode AbilityCollectorData::ToJSON() const {
    std::vector<JSONNode> abilities;
    // Abilities that aren't learned are written too, as -1, so that the positions match when
    // FromJSON reads them.
    for (const Ref<AbilityData>& ability : normalAbilityDatas)
        abilities.push_back(JSONNode().Set(JSONKey::level, ability->CurrentLevel()));
    return JSONNode()
        .Set(JSONKey::level, purchases_)
        .Set(JSONKey::point, currentPointUpgrade)
        .Set(JSONKey::normalAbility, abilities)
        .Set(JSONKey::combineAbility, JSONNode().Set(JSONKey::level, combineLevel_));
}
