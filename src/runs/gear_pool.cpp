#include "runs/gear_pool.h"
#include "foundation/random_helper.h"

static Ref<GearHardData> AsGear(const Ref<Item>& item) { return dynamic_cast<GearHardData*>(item.Find()); }

void CheckGearPool(const Ref<ItemCollector>& pool) {
    if (!pool || pool->items.empty())
        throw BadData("gearCollector is empty");
    for (const Ref<Item>& item : pool->items)
        if (!AsGear(item))
            throw BadData("gearCollector holds something that is not gear");
}

Ref<GearHardData> DrawGear(const ItemCollector& pool) {
    return AsGear(RandomHelper::RandomInCollection(pool.items));
}
