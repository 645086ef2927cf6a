/*
 * Keeps the player's gear and the ship's six slots, and turns both into stats. A slot sends the
 * core stats of its own level and, unless it is a drone slot, the stats of its piece. A change
 * takes the old amounts out before it puts the new ones in, because a removal looks them up by the
 * current level and piece. The piece itself records whether and where it is equipped, and loading
 * fills the slots from that.
 */
#include "hangar/gear_inventory.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(GearSlotData);
ASSET(GearInventory);
SAVED(GearInventory, "gear");

// ---- a slot

bool GearSlotData::EnoughLevel() const {
    // Both levels count from 0. A slot at level 4 may go up when the account's level is 5 or more;
    // at 4 it must wait.
    return currentLevel_ < LevelProgressData::Instance()->GetCurrentLevel();
}

void GearSlotData::SendCoreStats(bool isAdd) const {
    for (const LevelStatData& stat : coreStats)
        isAdd ? stat.statData->AddStat(stat.values[size_t(currentLevel_)])
              : stat.statData->RemoveStat(stat.values[size_t(currentLevel_)]);
}
void GearSlotData::Levelup() {
    if (IsMaxLevel())
        return;
    // The old amount must go before the increment. With values 10 and 15 for levels 0 and 1, the
    // step takes off 10 and adds 15; after the increment, the removal would look up 15.
    SendCoreStats(false);
    ++currentLevel_;
    SendCoreStats(true);
}

void GearSlotData::EquipItem(const Gear& gear) {
    item_ = gear;
    gear->isEquiped = true;
    // A drone fits either drone slot, so the piece notes which one it is in. GetEquipped relies on
    // this after a load.
    gear->gearTypeSoft = gearType;
    AddItemStat();
}
void GearSlotData::UnEquipItem() {
    if (!IsExist())
        return;
    // The removal works on item_, so it must run before the slot lets go of the piece.
    RemoveItemStat();
    item_->isEquiped = false;
    item_ = nullptr;
}
void GearSlotData::AddItemStat() const {
    if (IsExist() && !IsDroneSlot())
        item_->AddAllStat();
}
void GearSlotData::RemoveItemStat() const {
    if (IsExist() && !IsDroneSlot())
        item_->RemoveAllStat();
}

void GearSlotData::Load(int level, const Gear& item) {
    RemoveItemStat();
    SendCoreStats(false);
    // Check refuses a slot without levels, so the upper bound is at least 0. With 10 levels, a
    // saved 14 becomes 9.
    currentLevel_ = std::clamp(level, 0, int(levels.size()) - 1);
    item_ = item;
    SendCoreStats(true);
}
void GearSlotData::Check() const {
    if (coreStats.size() < (IsDroneSlot() ? 2u : 1u))
        throw BadData("a slot needs a core stat, and a drone's slot two: hit points, then power");
    for (const LevelStatData& stat : coreStats)
        if (levels.empty() || stat.values.size() < levels.size())
            throw BadData("a core stat needs a value for each level");
}

// ---- the inventory

static constexpr const char* kLevelKeys[] = {JSONKey::weaponLevel,    JSONKey::shieldLevel,
                                             JSONKey::coreLevel,      JSONKey::engineLevel,
                                             JSONKey::droneLeftLevel, JSONKey::droneRightLevel};

Ref<GearSlotData> GearInventory::SlotOf(GearType type) const {
    for (const Ref<GearSlotData>& slot : Slots())
        if (slot->gearType == type)
            return slot;
    // A type that no slot has gets the weapon slot instead of null.
    return weaponrySlot;
}

void GearInventory::Add(int id, int rank) {
    if (!dynamic_cast<GearHardData*>(ItemDatabase::TryGetItem(id).Find()))
        return LogError(Format("item {0} is not gear", id));
    Add(std::make_shared<GearSoftData>(id, rank));
}
void GearInventory::Add(const Gear& gear) {
    gearItems_.push_back(gear);
    EventDispatcher::Dispatch(EventKey::OnGearInventoryChange);
}
// Doesn't touch the slots. An equipped piece must leave its slot first, as in Fuse, or the slot
// goes on holding it.
void GearInventory::Remove(const Gear& gear) {
    std::erase(gearItems_, gear);
    EventDispatcher::Dispatch(EventKey::OnGearInventoryChange);
}
void GearInventory::RemoveAll(bool ignoreEquipped) {
    // Emptying the slots clears isEquiped on their pieces, so the erase below takes these too.
    if (!ignoreEquipped)
        for (const Ref<GearSlotData>& slot : Slots())
            slot->UnEquipItem();
    std::erase_if(gearItems_, [](const Gear& gear) { return !gear->isEquiped; });
}

// Tests every condition before the first change. Three copies at rank 2 become one at rank 3; a
// key that is equipped isn't taken out of its slot.
bool GearInventory::Fuse(const Gear& key, const std::vector<Gear>& materials) {
    auto owned = [&](const Gear& gear) { return std::ranges::find(gearItems_, gear) != gearItems_.end(); };
    auto fits = [&](const Gear& gear) {
        return owned(gear) && gear != key && gear->id == key->id && gear->currentRank == key->currentRank;
    };
    if (!owned(key) || key->currentRank >= GearData::Instance()->MaxRank() || materials.size() != 2 ||
        materials[0] == materials[1] || !std::ranges::all_of(materials, fits))
        return false;
    key->Rankup();
    for (const Gear& material : materials) {
        for (const Ref<GearSlotData>& slot : Slots())
            if (slot->ItemEquip() == material)
                slot->UnEquipItem();
        // Each removal sends OnGearInventoryChange, so listeners run in the middle of the fusion:
        // the key already has its new rank, and after the first removal the second material is
        // still listed.
        Remove(material);
    }
    EventDispatcher::Dispatch(EventKey::OnFuseGear);
    return true;
}

void GearInventory::SortByRarety() {
    // Reorders the stored list itself, so this is also the order that is saved and that GetItem
    // searches. Rank outweighs the rest: rank 3 at level 1 comes before rank 2 at level 20.
    std::ranges::stable_sort(gearItems_, std::greater(), [](const Gear& gear) {
        Ref<GearHardData> hard = gear->GetHardData();
        return std::tuple(gear->currentRank, hard ? hard->gearType : GearType::All, hard ? hard->order : 0,
                          gear->currentLevel);
    });
}

Gear GearInventory::GetItem(int id) const {
    auto found = std::ranges::find(gearItems_, id, &GearSoftData::id);
    return found == gearItems_.end() ? nullptr : *found;
}
std::vector<Gear> GearInventory::GetGears(GearType type) const {
    std::vector<Gear> found = gearItems_;
    std::erase_if(found,
                  [&](const Gear& gear) { return gear->gearTypeSoft != type || !gear->GetHardData(); });
    return found;
}
std::vector<Gear> GearInventory::GetDrones() const {
    std::vector<Gear> found = gearItems_;
    std::erase_if(found, [](const Gear& gear) { return !gear->IsDrone() || !gear->GetHardData(); });
    return found;
}
Gear GearInventory::GetEquipped(GearType type) const {
    for (const Gear& gear : gearItems_) {
        const Ref<GearHardData> hard = gear->GetHardData();
        // A drone can be in the left or the right drone slot: only `gearTypeSoft` says in which.
        if (hard && gear->isEquiped && (hard->IsDrone() ? gear->gearTypeSoft : hard->gearType) == type)
            return gear;
    }
    return nullptr;
}
int GearInventory::Count(int id, int rank) const {
    return int(std::ranges::count_if(
        gearItems_, [&](const Gear& gear) { return gear->id == id && gear->currentRank == rank; }));
}

Gear GearInventory::GearEquipCanCombo() const {
    Gear chosen, before;
    for (const Ref<GearSlotData>& slot : Slots()) {
        Gear gear = slot->ItemEquip();
        // The count includes the equipped piece itself, so 2 means one spare copy.
        if (!slot->IsExist() || gear->IsMaxRank() || Count(gear->id, gear->currentRank) != 2)
            continue;
        if (!before || gear->currentRank > before->currentRank)
            chosen = gear;
        before = gear;
    }
    return chosen;
}

void GearInventory::ReloadStats() const {
    for (const Ref<GearSlotData>& slot : Slots())
        slot->RemoveItemStat();
    for (const Ref<GearSlotData>& slot : Slots())
        slot->AddItemStat();
}

void GearInventory::FromJSON(const JSONNode& node) {
    std::vector<GearSoftData> saved;
    node.Read(JSONKey::data, saved);
    gearItems_.clear();
    for (GearSoftData& gear : saved) {
        gear.currentRank = std::clamp(gear.currentRank, 0, GearData::Instance()->MaxRank());
        gear.RepairType();
        gearItems_.push_back(std::make_shared<GearSoftData>(gear));
    }
    // The pieces must be in the list by now, because GetEquipped searches it. A slot without a
    // saved level starts empty at its first level, which is what Reset relies on.
    for (size_t i = 0; i < Slots().size(); ++i) {
        GearSlotData& slot = *Slots()[i];
        int level = 0;
        bool known = node.Read(kLevelKeys[i], level);
        slot.Load(level, known ? GetEquipped(slot.gearType) : nullptr);
    }
}
JSONNode GearInventory::ToJSON() const {
    JSONNode node;
    // kLevelKeys must keep the order of Slots. Only the level is stored for a slot; FromJSON finds
    // its piece by the marks on the pieces.
    for (size_t i = 0; i < Slots().size(); ++i)
        node.Set(kLevelKeys[i], Slots()[i]->CurrentLevel());
    std::vector<JSONNode> gears;
    for (const Gear& gear : gearItems_)
        gears.push_back(*gear);
    return node.Set(JSONKey::data, gears);
}
