#pragma once
#include "economy/item.h"
#include "mods/mod_data.h"

// A card that is won in the middle of a run, as an item: the ship has it from then on.
class ModItem : public Item {
public:
    Need<ModData> mod;
    FIELDS(Item, mod)
    void Claim(int amount, std::string_view position) override;
};
