/*
 * Turns rewards into what the player receives. An ItemClaim finds its item in the catalogue by id
 * and calls the item's Claim: a plain item goes to the inventory, a random item draws others, and
 * a pack claims its contents. ItemExtension::Claim opens each reward first, so that it can return
 * what was drawn.
 */
#include "economy/item.h"
#include "combat/run.h"
#include "economy/inventory.h"
#include "foundation/random_helper.h"

ASSET(Item);
ASSET(ItemCollector);
ASSET(RandomItem);
ASSET(PackItem);
ASSET(ItemDatabase);

Ref<Item> ItemStack::GetItem() const { return ItemDatabase::TryGetItem(i); }

Ref<Item> ItemClaim::GetItem() const { return ItemDatabase::TryGetItem(id); }
// An id that the catalogue doesn't have grants nothing and raises no error.
void ItemClaim::Claim(std::string_view position) const {
    if (Ref<Item> item = GetItem())
        item->Claim(amount, position);
}

void Item::Claim(int amount, std::string_view position) { Inventory::Instance()->Add(id, amount, position); }

static bool IsRandom(const Item& item) { return item.GetType().Is(&typeKey<RandomItem>); }

// GetItem falls back on the first item when its draws fail, so that item must exist and must not
// be random.
void RandomItem::Check() const {
    if (materialCollector->items.empty())
        throw BadData("'materialCollector' has no items");
    if (IsRandom(*materialCollector->items[0]))
        throw BadData("the first item of 'materialCollector' is the fallback, so it can't be a random item");
}

// Picks a random item of the collector, but no RandomItem. After ten tries, it takes the collector's first
// item.
Ref<Item> RandomItem::GetItem() const {
    for (int draws = 0; draws < 10; ++draws)
        if (Ref<Item> item = RandomHelper::RandomInCollection(materialCollector->items); !IsRandom(*item))
            return item;
    return materialCollector->items[0];
}
// Each call draws anew and adds its picks to the run's list, so call it once per reward and claim
// what it returned. An amount of 0 gives no picks.
std::vector<ItemClaim> RandomItem::Open(int amount) const {
    std::vector<ItemClaim> picks;
    for (int i = 0; i < amount; ++i)
        picks.push_back({GetItem()->id, 1});
    for (const ItemClaim& pick : picks) // a run's result lists the items that were picked, not the RandomItem
        Run::Current().AddClaimedItem(pick.id, pick.amount);
    return picks;
}
void RandomItem::Claim(int amount, std::string_view position) {
    for (const ItemClaim& pick : Open(amount))
        pick.Claim(position);
}

void PackItem::Claim(int, std::string_view) {
    for (const ItemClaim& claim : itemClaims)
        claim.Claim();
}

void ItemDatabase::OnLoad() {
    for (const Ref<ItemCollector>& collector : collectors)
        if (collector)
            for (const Ref<Item>& item : collector->items)
                if (item)
                    items_.emplace(item->id, item);
}
Ref<Item> ItemDatabase::TryGetItem(int id) {
    const auto& items = Instance()->items_;
    auto found = items.find(id);
    return found == items.end() ? nullptr : found->second;
}

std::vector<ItemClaim> ItemExtension::Stack(const std::vector<ItemClaim>& claims) {
    std::vector<ItemClaim> stack;
    for (const ItemClaim& claim : claims) {
        auto same = std::ranges::find(stack, claim.id, &ItemClaim::id);
        if (same == stack.end())
            stack.push_back(claim);
        else
            same->amount += claim.amount;
    }
    return stack;
}

std::vector<ItemClaim> ItemExtension::Claim(const std::vector<ItemClaim>& rewards, float multi,
                                            std::string_view position) {
    std::vector<ItemClaim> given;
    for (const ItemClaim& reward : rewards) {
        Ref<Item> item = reward.GetItem();
        if (!item)
            continue;
        // Halves round to the even number in the default rounding mode: 3 times 1.5 gives 4, and 5
        // times 1.5 gives 8.
        for (const ItemClaim& part : item->Open(int(std::nearbyint(float(reward.amount) * multi)))) {
            // Claims the opened parts and not the item itself, because a random item would draw
            // again and grant something other than what is returned.
            part.Claim(position);
            given.push_back(part);
        }
    }
    return Stack(given);
}
