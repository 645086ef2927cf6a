#pragma once
// Collectors from which drops, prizes and the merchant draw their gear.
#include "hangar/gear_data.h"

void CheckGearPool(const Ref<ItemCollector>& pool); // throws BadData unless it holds gear, and nothing else
Ref<GearHardData> DrawGear(const ItemCollector& pool); // none from an empty pool
