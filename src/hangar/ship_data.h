#pragma once
// The ship collection: each ship's tables and level, and which ship is equipped.
#include "app/game_data.h"
#include "combat/ship/loadout.h"
#include "economy/item.h"

class ShipBase;

struct ShipLevelInfor {
    float Attack = 0, HP = 0;
    ItemStack Price; // the price of this level; for the first level, the price of the ship
    RECORD(Attack, HP, Price)
};

// A passive bonus that a ship gets at some level.
struct ShipSpecialInfo {
    int Level = 1; // the ship level, counted from 1, at which the bonus becomes active
    std::string Prefix, Suffix, Description;
    std::vector<ShipSpecialValue> SpecialValue;
    RECORD(Level, Prefix, Suffix, Description, SpecialValue)

    std::string GetDescription() const;
};

struct ShipEvolutionary {
    int Level = 0; // the ship level, counted from 1, at which the ship evolves
    RECORD(Level)
};

class ShipInfor : public DataAsset {
public:
    int id = 0;
    std::string name, description, extDescription;
    Picture icon;               // for a ship without `icons`
    std::vector<Picture> icons; // one for every 20 levels
    Picture extIcon;            // the icon of the ship's special bonus
    int canUnlockLevel = 1;     // the account level, counted from 1, at which the player can buy the ship
    bool comingSoon = false;
    Need<ShipBase> ship;
    Color trailColor;
    std::vector<ShipLevelInfor> levels;
    // Only the last bonus that the ship's level has reached is active.
    std::vector<ShipSpecialInfo> shipSpecial;
    std::vector<ShipEvolutionary> shipEvolutionaries;
    FIELDS(DataAsset, id, name, description, extDescription, icon, icons, extIcon, canUnlockLevel, comingSoon,
           ship, trailColor, levels, shipSpecial, shipEvolutionaries)

    int currentLevel = 0;
    bool unlocked = false;
    bool isOpenChecked = false; // the player has selected the ship in the list
    bool isSeeChecked = false;  // the player has seen the ship in the list

    const ShipLevelInfor& Now() const { return levels[size_t(currentLevel)]; }
    const ShipLevelInfor& Next() const { return IsMax() ? Now() : levels[size_t(currentLevel) + 1]; }
    int GetDamage() const; // includes the passive bonus of PlayerStatManager
    int GetHP() const;
    // The damage at the next level, with the special bonus that is active there.
    int GetNextDamage() const;
    int GetNextHP() const;
    // The special bonus that is active at the ship's level; null if there is none yet.
    const ShipSpecialInfo* GetCSpecial() const { return SpecialAt(currentLevel); }
    const ShipEvolutionary* GetShipEvolution() const; // the next evolution; null when there is none left
    Picture GetIcon() const { return icons.empty() ? icon : icons[size_t(currentLevel + 1) / 20]; }

    bool IsMax() const { return currentLevel + 1 >= int(levels.size()); }
    bool CanUnlock(int accountLevel) const { return accountLevel >= canUnlockLevel; }
    bool Enhance(); // the caller takes the price from the player
    void SetUnlock();

    void Check() const override;
    void Reset();
    void Keep(auto& fields) {
        fields(JSONKey::level, currentLevel, JSONKey::unlocked, unlocked, JSONKey::opened, isOpenChecked,
               JSONKey::saw, isSeeChecked);
    }
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const { return JSONNode::FieldsOf(*this); }

private:
    const ShipSpecialInfo* SpecialAt(int level) const;
    float NextShare(int statEvent) const;
};

class ShipData : public SingletonAsset<ShipData>, public IJSONData {
public:
    int defaultShipId = 1;
    std::vector<int> unlockedDefaultShipIds;
    std::vector<Ref<ShipInfor>> datas; // in the order of the list and of the save
    FIELDS(SingletonAsset<ShipData>, defaultShipId, unlockedDefaultShipIds, datas)

    Ref<ShipInfor> GetCurrentShip(); // the ship on trial if there is one, otherwise the equipped ship
    Ref<ShipInfor> GetShipInfor(int id) const; // null when there is no such ship
    bool SetCurrentShip(int id);
    bool BuyShip(int id); // the caller takes the price from the player
    int CurrentShip() const { return cShip_; }

    // The player can try a locked ship for one run. The trial ends when he comes home.
    void SetTrial(bool status, int ship);
    bool Trial() const { return trial_; }
    Ref<ShipInfor> GetTryShipInfor() const { return GetShipInfor(cTryShip_); }

    void OnLoad() override;
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    void AfterLoad() override;
    JSONNode ToJSON() const override;

private:
    int cShip_ = 1, cTryShip_ = 0;
    bool trial_ = false;
};

class ShipClaimItem : public Item {
public:
    int idShip = 0;
    FIELDS(Item, idShip)
    void Claim(int amount, std::string_view position) override;
    // Returns the ship, or its price if the player already owns the ship.
    std::vector<ItemClaim> Open(int amount) const override;
};
