#pragma once
// The wearers of the shields that cards give: first the ship, but a card can hand them to turrets or drones.
#include "combat/allied_hitbox.h"

class ShipBase;

std::vector<Ref<AlliedHitbox>> ShieldWearers(const ShipBase& ship); // only the wearers that are active now
void HandShields(ShipBase& ship, const std::vector<Ref<AlliedHitbox>>& wearers);
// Gives the ship's shields to one more wearer, which was spawned later than the others.
void AddShieldWearer(ShipBase& ship, AlliedHitbox& wearer);
