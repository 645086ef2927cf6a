#pragma once
#include "economy/item.h"
#include "mods/mod_data.h"

// A card as an item, for prizes during a run. The ship gets the card at once.
class ModItem : public Item {
public:
    Need<ModData> mod;
    FIELDS(Item, mod)
    void Claim(int amount, std::string_view position) override;
};
