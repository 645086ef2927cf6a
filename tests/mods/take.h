#pragma once
#include "mods/mod_data.h"

// The player chooses a card.
inline void Take(ShipBase& ship, std::string_view card) {
    FindAsset<ModData>("cards/" + std::string(card))->ApplyTo(ship);
}
