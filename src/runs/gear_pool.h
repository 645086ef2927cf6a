#pragma once
// Lists of gear from which drops, prizes and the merchant's pieces are drawn.
#include "hangar/gear_data.h"

void CheckGearPool(const Ref<ItemCollector>& pool); // throws BadData unless it holds gear, and nothing else
Ref<GearHardData> DrawGear(const ItemCollector& pool); // null from an empty pool
