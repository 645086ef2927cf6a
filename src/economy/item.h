#pragma once
// Everything the player can be given is an item with an id: coins, keys, gear, ships, packs. Each knows what
// happens when it is claimed. Designers group them in collectors; the catalogue finds them by their ids.
#include "app/json_node.h"
#include "foundation/singleton.h"

class Item;
struct ItemClaim;

// Those that rules name. The catalogue has more.
struct ItemId {
    enum : int {
        None,
        Coin,
        Gem,
        Energy,
        RunCoin = 6, // what the wheels of a run pay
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

// An amount that goes straight into the inventory or out of it: a price, a level's reward, what is owned.
struct ItemStack {
    int i = 0; // the item's id
    int a = 0; // how many
    RECORD(i, a)

    Ref<Item> GetItem() const; // none when the catalogue lacks it
    bool IsEmpty() const { return i == ItemId::None || a <= 0; }
    operator ItemClaim() const; // to be shown
    void Keep(auto& fields) { fields(JSONKey::id, i, JSONKey::amount, a); }
};

// A reward. It may be anything: gear, a ship, a random material.
struct ItemClaim {
    int id = 0;
    int amount = 0;
    RECORD(id, amount)

    Ref<Item> GetItem() const; // none when the catalogue lacks it
    void Claim(std::string_view position = "") const;
};
inline ItemStack::operator ItemClaim() const { return {i, a}; }

class Item : public DataAsset {
public:
    Picture icon;
    int id = 1;
    std::string displayName, description;
    ItemStack price; // where a shop sells it
    FIELDS(DataAsset, icon, id, displayName, description, price)

    // Gives the player so many. `position` says where they come from.
    virtual void Claim(int amount, std::string_view position = "");
    // What so many of it turn out to be.
    virtual std::vector<ItemClaim> Open(int amount) const { return {{id, amount}}; }
};

class ItemCollector : public DataAsset {
public:
    std::string nameCollector = "other";
    std::vector<Ref<Item>> items;
    FIELDS(DataAsset, nameCollector, items)
};

// Each one turns out to be another item of its collector.
class RandomItem : public Item {
public:
    Ref<ItemCollector> materialCollector;
    FIELDS(Item, materialCollector)
    void Claim(int amount, std::string_view position) override;
    std::vector<ItemClaim> Open(int amount) const override;
    void Check() const override;
};

// All that it holds, once.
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
    // Gives the player these rewards, and returns what that really was, each item once: for the popup that
    // shows it.
    static std::vector<ItemClaim> Claim(const std::vector<ItemClaim>& rewards, float multi = 1,
                                        std::string_view position = "");
};
