#pragma once
// Lists of gear. Drops, prizes and the merchant's pieces are picked from them at random.
#include "hangar/gear_data.h"

void CheckGearPool(const Ref<ItemCollector>& pool); // throws BadData unless it holds gear, and nothing else
Ref<GearHardData> DrawGear(const ItemCollector& pool); // a random piece; null if the pool is empty
