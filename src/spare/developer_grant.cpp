/*
 * Adds the currencies at once and the gear after a delay.
 */
#include "spare/developer_grant.h"
#include "economy/inventory.h"
#include "hangar/gear_inventory.h"

COMPONENT(DeveloperGrant);

void DeveloperGrant::OnDebugEnable() {
    const std::vector<ItemStack> riches{
        {ItemId::Coin, 9'700'000}, {ItemId::Gem, 970'000}, {ItemId::Energy, 1000}};
    Inventory::Instance()->Add(riches, "cheat");
    AfterReal(5, [] {
        // MaxRank is included: if it is 4, each piece of gear is added five times, at ranks 0 to
        // 4.
        for (int rank = 0; rank <= GearData::Instance()->MaxRank(); ++rank)
            for (const Ref<Item>& gear : FindAsset<ItemCollector>("items/gear")->items)
                GearInventory::Instance()->Add(gear->id, rank);
    });
}
