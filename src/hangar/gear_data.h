#pragma once
// Gear: the definitions that designers write, and the pieces that the player owns. A piece changes the
// player's stats only by sending stat events, which add or remove its modifiers.
#include "economy/item.h"
#include "foundation/event_key.h"
#include "foundation/stat_description.h"

class DroneBase;
class DroneGearHardData;
class GearHardData;
class ItemView;

enum class GearType { All, Weapon, Shield, Reactor, Propulsion, Drone1, Drone2 };
enum class Rarety { Basic, Common, Rare, Elite, Legend };

// A stat that gear, slots and abilities can change.
class StatHardData : public DataAsset {
public:
    int id = 0;
    std::string description;
    EventKey::StatEvent statEvent = EventKey::StatEvent::None;
    Need<GetDescriptionStat> descriptionFormat;
    // The screens show the stat's value multiplied by this factor: 2 for stats that both drones get.
    float counts = 1;
    FIELDS(DataAsset, id, description, statEvent, descriptionFormat, counts)

    void AddStat(const StatModifier& value) const { Send(value, true); }
    void RemoveStat(const StatModifier& value) const { Send(value, false); }
    std::string GetDescription(float value) const {
        return descriptionFormat->GetDescriotion(description, value * counts);
    }
    std::string GetValueString(float value) const {
        return descriptionFormat->GetValueString(value * counts);
    }

private:
    void Send(const StatModifier& value, bool isAdd) const;
};

struct LevelStatData {
    Need<StatHardData> statData;
    std::vector<StatModifier> values; // one for each level
    RECORD(statData, values)
};
struct RankStat {
    Need<StatHardData> statData;
    std::vector<StatModifier> statValues; // one for each rank
    RECORD(statData, statValues)
};

// The price of one level-up.
struct LevelGear {
    std::vector<ItemStack> enhanceRequire; // materials
    ItemStack priceUpgrade;
    RECORD(enhanceRequire, priceUpgrade)
    bool Enhanceable() const; // the player can pay the materials and `priceUpgrade`
};

struct RaretyData {
    std::string nameRarety, tagName;
    Color color;
    Picture frame;
    RECORD(nameRarety, tagName, color, frame)
};

// The tables that all gear shares.
class GearData : public SingletonAsset<GearData> {
public:
    std::vector<RaretyData> gearRaretyData; // one for each rank
    std::vector<RankStat> rankStatData;     // the stats that a piece can get at random
    FIELDS(SingletonAsset<GearData>, gearRaretyData, rankStatData)

    // If there is no such rank, logs an error and returns the row of the last rank.
    const RaretyData& GetRarety(int rank) const;
    int MaxRank() const { return int(gearRaretyData.size()) - 1; }
    const RankStat* GetRankStats(int stat) const; // null when the table lacks that stat id
    int RandomRankStat() const;
    void Check() const override;
};

// ---- a piece that the player owns. Slots and screens share it with the inventory.

struct GearSoftData {
    int id = 0;
    int currentLevel = 1;
    int currentRank = 0;
    std::vector<int> secondStatIds; // the piece's stats: first a fixed stat, then a random stat for each rank
    bool isEquiped = false;
    // For a drone, this says in which of the two drone slots it belongs.
    GearType gearTypeSoft = GearType::All;
    bool isNewChecked = false; // the player has seen the piece

    GearSoftData() = default;
    explicit GearSoftData(int id, int rank = 0); // picks the random stats

    Ref<GearHardData> GetHardData() const; // null if the catalogue doesn't have it
    Ref<DroneGearHardData> GetDroneData() const;
    Picture GetIcon() const; // the icon for its rank
    bool IsDrone() const { return gearTypeSoft == GearType::Drone1 || gearTypeSoft == GearType::Drone2; }
    bool IsMaxRank() const { return currentRank >= GearData::Instance()->MaxRank(); }
    const RaretyData& CurrentRaretyData() const { return GearData::Instance()->GetRarety(currentRank); }

    // For a drone, this includes the stats of ranks that it hasn't reached.
    std::vector<const RankStat*> GetStats() const;
    void AddAllStat() const;
    void RemoveAllStat() const;
    void Rankup();
    void RepairType(); // corrects a wrong type from a save, which would hide the piece from every list

    void Keep(auto& fields) {
        fields(JSONKey::id, id);
        fields.Sparse(JSONKey::level, currentLevel);
        fields.Sparse(JSONKey::rank, currentRank);
        fields.Sparse(JSONKey::isEquiped, isEquiped);
        fields.Sparse(JSONKey::isChecked, isNewChecked);
        fields(JSONKey::type, gearTypeSoft);
        fields.Sparse(JSONKey::secondStats, secondStatIds);
    }

private:
    void SendStats(bool isAdd) const;
    void AddNewSecondStat() { secondStatIds.push_back(GearData::Instance()->RandomRankStat()); }
};
using Gear = std::shared_ptr<GearSoftData>;

// ---- a definition in the item catalogue

class GearHardData : public Item {
public:
    GearType gearType = GearType::Weapon;
    int order = 0;       // sorts gear of equal rank and type
    Picture iconSpecial; // for the two highest ranks
    Ref<StatHardData> firstRankStatData;
    // The price of each level. The game can't level up a piece of gear yet, so only the upgrade mark of
    // GearItemView uses the prices.
    std::vector<LevelGear> levels;
    FIELDS(Item, gearType, order, iconSpecial, firstRankStatData, levels)

    void Check() const override;
    bool IsDrone() const { return gearType == GearType::Drone1 || gearType == GearType::Drone2; }
    Picture GetIcon(int rank) const;
    // Shows the gear on a reward's tile, in the frame of its rank.
    void ShowOn(const ItemView& tile, int rank) const;
    Gear AddNewGear(int rank);
    void Claim(int amount, std::string_view position) override; // gives `amount` pieces of the rank Basic
};

class DroneGearHardData : public GearHardData {
public:
    Picture previewIcon; // the drone's picture beside the ship in the hangar
    Need<DroneBase> drone;
    float rebornCooldown = 10;
    std::vector<LevelStatData> primaryStatDatas; // damage and hit points
    // One stat for each rank; the screens dim the stats above the drone's rank.
    std::vector<RankStat> secondStats;
    FIELDS(GearHardData, previewIcon, drone, rebornCooldown, primaryStatDatas, secondStats)

    void Check() const override;
    int GetDamage(int level) const { return Primary(EventKey::StatEvent::DroneAttack, level, 0); }
    int GetHP(int level) const { return Primary(EventKey::StatEvent::DroneHp, level, 100); }
    void Claim(int amount, std::string_view position) override; // always gives one Elite drone

private:
    int Primary(int statEvent, int level, int otherwise) const;
};
