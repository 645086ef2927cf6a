#pragma once
// Everything that the player can get is an item with an id: coins, keys, gear, ships, packs. Claim gives it
// to him. Designers group items in collectors; the catalogue (ItemDatabase) finds an item by its id.
#include "app/json_node.h"
#include "foundation/singleton.h"

class Item;
struct ItemClaim;

// The ids that the code uses. The catalogue has more items.
struct ItemId {
    enum : int {
        None,
        Coin,
        Gem,
        Energy,
        RunCoin = 6, // coins won on a wheel of fortune during a run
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

// An amount of an item that goes straight into the inventory or out of it, such as a price or a level's
// reward.
struct ItemStack {
    int i = 0; // the item's id
    int a = 0; // how many
    RECORD(i, a)

    Ref<Item> GetItem() const; // null if the catalogue doesn't have it
    bool IsEmpty() const { return i == ItemId::None || a <= 0; }
    operator ItemClaim() const; // so that an ItemView can show it
    void Keep(auto& fields) { fields(JSONKey::id, i, JSONKey::amount, a); }
};

// A reward. It can be any item, such as gear, a ship or a random material.
struct ItemClaim {
    int id = 0;
    int amount = 0;
    RECORD(id, amount)

    Ref<Item> GetItem() const; // null if the catalogue doesn't have it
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
    // Returns what the player would get for `amount` of this item, but grants nothing. A random item returns
    // the items that it has picked.
    virtual std::vector<ItemClaim> Open(int amount) const { return {{id, amount}}; }
};

class ItemCollector : public DataAsset {
public:
    std::string nameCollector = "other";
    std::vector<Ref<Item>> items;
    FIELDS(DataAsset, nameCollector, items)
};

// Gives random items of `materialCollector`: an amount of 3 gives three items, each picked at random.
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

// A pack of items. Claiming it grants each of `itemClaims` once, whatever `amount` is.
class PackItem : public Item {
public:
    std::vector<ItemClaim> itemClaims;
    std::string trackingName;
    FIELDS(Item, itemClaims, trackingName)
    void Claim(int amount, std::string_view position) override;
};

// The catalogue of all items. If several items have the same id, the first one counts.
class ItemDatabase : public SingletonAsset<ItemDatabase> {
public:
    std::vector<Ref<ItemCollector>> collectors;
    FIELDS(SingletonAsset<ItemDatabase>, collectors)

    static Ref<Item> TryGetItem(int id); // null if no item has this id
    static bool Constains(int id) { return bool(TryGetItem(id)); }
    void OnLoad() override;

private:
    std::unordered_map<int, Ref<Item>> items_;
};

struct ItemExtension {
    // Adds up the amounts of equal items, in the order of their first appearance.
    static std::vector<ItemClaim> Stack(const std::vector<ItemClaim>& claims);
    // Grants `rewards`, with their amounts multiplied by `multi`. Returns what was granted, with equal items
    // added up. In place of a random item, it returns the items that were picked.
    static std::vector<ItemClaim> Claim(const std::vector<ItemClaim>& rewards, float multi = 1,
                                        std::string_view position = "");
};
