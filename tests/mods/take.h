#pragma once
#include "mods/mod_data.h"

// Gives the ship a card, as if the player had chosen it.
inline void Take(ShipBase& ship, std::string_view card) {
    FindAsset<ModData>("cards/" + std::string(card))->ApplyTo(ship);
}
