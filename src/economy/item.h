#pragma once
// Everything the player can be given is an item with an id: coins, keys, gear, ships, packs. Each knows what
// happens when it is claimed. Designers group them in collectors; the catalogue finds them by their ids.
#include "app/json_node.h"
#include "foundation/singleton.h"

class Item;
struct ItemClaim;

// The item ids that the code names. The catalogue has more.
struct ItemId {
    enum : int {
        None,
        Coin,
        Gem,
        Energy,
        RunCoin = 6, // the coin prize of a run's wheels
        NormalKey = 111,
        EliteKey,
        PassExp,
        Reroll,
        WeaponMaterial = 900,
        ShieldMaterial,
        ReactorMaterial,
        PropulsionMaterial,
        DroneMaterial,
        RandomMaterial = 906
    };
};

// An amount of an item that goes straight into the inventory or out of it, such as a price or a level's reward.
struct ItemStack {
    int i = 0; // the item's id
    int a = 0; // how many
    RECORD(i, a)

    Ref<Item> GetItem() const; // none when the catalogue lacks it
    bool IsEmpty() const { return i == ItemId::None || a <= 0; }
    operator ItemClaim() const; // for item views, which show claims
    void Keep(auto& fields) { fields(JSONKey::id, i, JSONKey::amount, a); }
};

// A reward. It may be anything: gear, a ship, a random material.
struct ItemClaim {
    int id = 0;
    int amount = 0;
    RECORD(id, amount)

    Ref<Item> GetItem() const; // none when the catalogue lacks it
    void Claim(std::string_view position = "") const;
    bool operator==(const ItemClaim&) const = default;
    void Keep(auto& fields) { fields(JSONKey::id, id, JSONKey::amount, amount); }
};
inline ItemStack::operator ItemClaim() const { return {i, a}; }

class Item : public DataAsset {
public:
    Picture icon;
    int id = 1;
    std::string displayName, description;
    ItemStack price; // what it costs in the shop
    FIELDS(DataAsset, icon, id, displayName, description, price)

    // Gives the player `amount` of this item. `position` names the source for analytics.
    virtual void Claim(int amount, std::string_view position = "");
    // The concrete items that `amount` of this item stands for. It grants nothing.
    virtual std::vector<ItemClaim> Open(int amount) const { return {{id, amount}}; }
};

class ItemCollector : public DataAsset {
public:
    std::string nameCollector = "other";
    std::vector<Ref<Item>> items;
    FIELDS(DataAsset, nameCollector, items)
};

// A placeholder: each unit becomes an item drawn at random from its collector.
class RandomItem : public Item {
public:
    Need<ItemCollector> materialCollector;
    FIELDS(Item, materialCollector)
    void Claim(int amount, std::string_view position) override;
    std::vector<ItemClaim> Open(int amount) const override;
    void Check() const override;

private:
    Ref<Item> GetItem() const;
};

// A bundle: claiming it grants each of `itemClaims` once, whatever the amount.
class PackItem : public Item {
public:
    std::vector<ItemClaim> itemClaims;
    std::string trackingName;
    FIELDS(Item, itemClaims, trackingName)
    void Claim(int amount, std::string_view position) override;
};

// The catalogue. Where several items have the same id, the first one counts.
class ItemDatabase : public SingletonAsset<ItemDatabase> {
public:
    std::vector<Ref<ItemCollector>> collectors;
    FIELDS(SingletonAsset<ItemDatabase>, collectors)

    static Ref<Item> TryGetItem(int id); // none when it lacks the id
    static bool Constains(int id) { return bool(TryGetItem(id)); }
    void OnLoad() override;

private:
    std::unordered_map<int, Ref<Item>> items_;
};

struct ItemExtension {
    // Each item once, with all that there is of it, in the order of their first appearance.
    static std::vector<ItemClaim> Stack(const std::vector<ItemClaim>& claims);
    // Grants `rewards`, multiplied by `multi`. Returns what was granted, with random items resolved, as a stack.
    static std::vector<ItemClaim> Claim(const std::vector<ItemClaim>& rewards, float multi = 1,
                                        std::string_view position = "");
};
