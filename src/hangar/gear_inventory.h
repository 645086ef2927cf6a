#pragma once
// All gear that the player owns, and the six slots of the ship.
#include "app/game_data.h"
#include "hangar/gear_data.h"

// A slot of the ship for one piece of gear. The slot has a level of its own, which gives the ship, or the
// drone in the slot, its core stats.
class GearSlotData : public DataAsset {
public:
    int id = 0;
    std::string gearSlotName;
    GearType gearType = GearType::Weapon;
    int materialID = 0;
    std::vector<LevelGear> levels;        // row n is the price of the step from level n to n + 1
    std::vector<LevelStatData> coreStats; // a drone slot has two core stats
    FIELDS(DataAsset, id, gearSlotName, gearType, materialID, levels, coreStats)

    int CurrentLevel() const { return currentLevel_; }
    bool IsMaxLevel() const { return currentLevel_ + 1 >= int(levels.size()); }
    bool Enhanceable() const { return !IsMaxLevel() && levels[size_t(currentLevel_)].Enhanceable(); }
    bool EnoughLevel() const; // false if the slot's level has reached the account's level
    void Levelup();           // the caller takes the price from the player

    Gear ItemEquip() const { return item_; } // null when the slot is empty
    bool IsExist() const { return item_ && item_->GetHardData(); }
    bool IsDroneSlot() const { return gearType == GearType::Drone1 || gearType == GearType::Drone2; }
    void EquipItem(const Gear& gear); // the slot must be empty
    void UnEquipItem();
    // These two functions do nothing in a drone slot, because a drone's stats don't change the ship.
    void AddItemStat() const;
    void RemoveItemStat() const;

    // For loading a save; ReloadStats must add the item's stats afterwards.
    void Load(int level, const Gear& item);
    void Check() const override;

private:
    void SendCoreStats(bool isAdd) const;
    int currentLevel_ = 0;
    Gear item_;
};

class GearInventory : public SingletonAsset<GearInventory>, public IJSONData {
public:
    Need<GearSlotData> weaponrySlot, shieldSlot, coreSlot, engineSlot, droneLSlot, droneRSlot;
    FIELDS(SingletonAsset<GearInventory>, weaponrySlot, shieldSlot, coreSlot, engineSlot, droneLSlot,
           droneRSlot)

    std::array<Ref<GearSlotData>, 6> Slots() const {
        return {weaponrySlot, shieldSlot, coreSlot, engineSlot, droneLSlot, droneRSlot};
    }
    Ref<GearSlotData> SlotOf(GearType type) const;

    const std::vector<Gear>& GearItems() const { return gearItems_; }
    void Add(const Gear& gear);
    void Add(int id, int rank); // logs an error when the id is not gear
    void Remove(const Gear& gear);
    void RemoveAll(bool ignoreEquipped); // only used by the cheats and the test scene
    void SortByRarety();                 // the highest rank first

    // Raises `key` by one rank and consumes the two materials. Returns false and changes nothing unless the
    // materials are two other owned pieces of the same kind and rank.
    bool Fuse(const Gear& key, const std::vector<Gear>& materials);

    Gear GetItem(int id) const; // the first piece with this id; null when there is none
    std::vector<Gear> GetGears(GearType type) const;
    std::vector<Gear> GetDrones() const;
    Gear GetEquipped(GearType type) const; // the first equipped piece of this type; null if there is none
    int Count(int id, int rank) const;
    // The player has enough pieces for a fusion.
    bool GearHasCombo(int id, int rank) const { return Count(id, rank) > 2; }
    bool CanFuse(const GearSoftData& gear) const {
        return gear.GetHardData() && !gear.IsMaxRank() && GearHasCombo(gear.id, gear.currentRank);
    }
    // Despite its name, true if the player has at least two of the three pieces that a fusion needs.
    bool GearCanCombo(int id, int rank) const {
        return rank < GearData::Instance()->MaxRank() && Count(id, rank) > 1;
    }
    // Finds an equipped piece that needs exactly one more copy for a fusion; null when there is none. If
    // there are several, the result can be any of them.
    Gear GearEquipCanCombo() const;

    void ReloadStats() const; // removes the stats of all equipped pieces, then adds them again

    void Reset() override { FromJSON({}); } // empties the inventory and sets each slot to its first level
    void FromJSON(const JSONNode& node) override;
    void AfterLoad() override { ReloadStats(); }
    JSONNode ToJSON() const override;

private:
    std::vector<Gear> gearItems_; // oldest first, until a screen sorts them
};
