/*
 * Stores one slot per item and reports changes to the rest of the game. Add and Remove let Change
 * do the arithmetic, then Announce sends the events and the analytics. Loading calls Change alone,
 * so it sends nothing. An item marked as infinite reads as the largest int, whatever its slot
 * holds.
 */
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"
#include "services/tracking.h"

ASSET(Inventory);
SAVED(Inventory, "inventory");

void Inventory::OnLoad() { Wallet::Provide(*this); }

ItemStack Inventory::GetItem(int id) const {
    if (IsInfinite(id))
        return {id, std::numeric_limits<int>::max()};
    auto slot = std::ranges::find(slots_, id, &ItemStack::i);
    return slot == slots_.end() ? ItemStack{id, 0} : *slot;
}

void Inventory::Add(int id, int amount, std::string_view position) {
    if (!ItemDatabase::Constains(id))
        return;
    Change(id, amount);
    Announce(id, amount, true, position);
}
void Inventory::Add(const std::vector<ItemStack>& stacks, std::string_view position) {
    for (const ItemStack& stack : stacks)
        Add(stack, position);
}
void Inventory::Remove(int id, int amount, std::string_view position) {
    if (!Enough({id, amount}))
        LogError(Format("the player must pay {0} of item {1}, but has only {2}", amount, id, GetItem(id).a));
    // Without a slot there is nothing to take. Change would create an empty slot, and Announce
    // would report a payment.
    if (std::ranges::find(slots_, id, &ItemStack::i) == slots_.end())
        return;
    Change(id, -int64_t(amount));
    Announce(id, amount, false, position);
}

void Inventory::Change(int id, int64_t by) {
    auto slot = std::ranges::find(slots_, id, &ItemStack::i);
    if (slot == slots_.end())
        slot = slots_.insert(slot, {id, 0});
    // The sum is made in 64 bits, so it can't overflow before the clamp: 2,147,483,000 plus 1,000
    // stays at 2,147,483,647.
    slot->a = int(std::clamp<int64_t>(slot->a + by, 0, std::numeric_limits<int>::max()));
}

void Inventory::Announce(int id, int amount, bool isAdd, std::string_view position) {
    EventDispatcher::Dispatch(EventKey::OnInventoryChanged);
    if (id == ItemId::Coin)
        EventDispatcher::Dispatch(EventKey::OnChipChanged);
    else if (id == ItemId::Gem)
        EventDispatcher::Dispatch(EventKey::OnGemChanged);
    else if (id == ItemId::Energy)
        EventDispatcher::Dispatch(EventKey::OnEnergyChanged);
    else if (id >= ItemId::WeaponMaterial && id <= ItemId::RandomMaterial)
        EventDispatcher::Dispatch(EventKey::OnMaterialChanged);
    if ((id == ItemId::Coin || id == ItemId::Gem) && !position.empty())
        Tracking::TrackingEventCurrencyChange(id, amount, isAdd, position);
}

void Inventory::FromJSON(const JSONNode& node) {
    std::vector<ItemStack> saved;
    node.Read(saved);
    // Change adds to what is there, so the slots must be empty before loading. Two saved entries
    // of 5 and 3 for one id become 8, and a negative amount counts as 0.
    for (const ItemStack& stack : saved)
        if (ItemDatabase::Constains(stack.i))
            Change(stack.i, std::max(stack.a, 0));
}
