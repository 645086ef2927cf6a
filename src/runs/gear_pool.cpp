/*
 * Checks pools of gear and draws from them. DrawGear() casts what it picks, and an item of another
 * class would become null, so a pool should pass CheckGearPool() first.
 */
#include "runs/gear_pool.h"
#include "foundation/random_helper.h"

static Ref<GearHardData> AsGear(const Ref<Item>& item) { return dynamic_cast<GearHardData*>(item.Find()); }

void CheckGearPool(const Ref<ItemCollector>& pool) {
    if (pool->items.empty())
        throw BadData("gearCollector is empty");
    for (const Ref<Item>& item : pool->items)
        if (!dynamic_cast<const GearHardData*>(&*item)) // if the item's file is broken, `*` throws
            throw BadData("gearCollector holds something that is not gear");
}

Ref<GearHardData> DrawGear(const ItemCollector& pool) {
    return AsGear(RandomHelper::RandomInCollection(pool.items));
}
