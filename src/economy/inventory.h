#pragma once
// The amounts of what the player owns: currencies, materials and keys. GearInventory has the gear, ShipData
// the ships. Every change sends OnInventoryChanged. A change of a currency or a material also sends an event
// of its own.
#include "app/game_data.h"
#include "app/player_facts.h"
#include "economy/item.h"

class Inventory : public SingletonAsset<Inventory>, public IJSONData, public Wallet {
public:
    FIELDS(SingletonAsset<Inventory>)

    ItemStack GetItem(int id) const; // amount 0 for an item that was never owned
    bool Enough(const ItemStack& price) const { return GetItem(price.i).a >= price.a; }

    // `position` names the source or the purpose. Changes of coins and gems are reported to analytics, unless
    // `position` is empty. An id that isn't in the catalogue is ignored.
    void Add(int id, int amount, std::string_view position = "");
    void Add(const ItemStack& stack, std::string_view position = "") { Add(stack.i, stack.a, position); }
    void Add(const std::vector<ItemStack>& stacks, std::string_view position = "");
    // Call Enough first. If the player has too little, Remove logs an error and sets the amount to 0.
    void Remove(int id, int amount, std::string_view position = "");
    void Remove(const ItemStack& price, std::string_view position = "") {
        Remove(price.i, price.a, position);
    }

    void ClearQuietly(int id) { Change(id, -GetItem(id).a); } // sends no events

    // The player never runs out of an infinite item. The save doesn't keep which items are infinite.
    bool IsInfinite(int id) const { return std::ranges::count(infiniteItemIds_, id) > 0; }
    void AddInfiniteItem(int id) { infiniteItemIds_.push_back(id); }
    void RemoveInfiniteItem(int id) { std::erase(infiniteItemIds_, id); }

    int Owned(int item) const override { return GetItem(item).a; }

    void OnLoad() override;
    void Reset() override {
        slots_.clear();
        infiniteItemIds_.clear();
    }
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override { return slots_; }

private:
    void Change(int id, int64_t by);
    static void Announce(int id, int amount, bool isAdd, std::string_view position);
    std::vector<ItemStack> slots_; // in the order in which they were first added
    std::vector<int> infiniteItemIds_;
};
