#pragma once
// Lists of gear. Drops, prizes and the merchant's pieces are picked from them at random.
#include "hangar/gear_data.h"

// Throws BadData if the pool is empty or holds anything but gear.
void CheckGearPool(const Ref<ItemCollector>& pool);
Ref<GearHardData> DrawGear(const ItemCollector& pool); // a random piece; null if the pool is empty
