#pragma once
// The wearer of the shields is the ship. A card can move the shields to the turrets or the drones.
#include "combat/allied_hitbox.h"

class ShipBase;

std::vector<Ref<AlliedHitbox>> ShieldWearers(const ShipBase& ship); // without destroyed turrets and drones
void HandShields(ShipBase& ship, const std::vector<Ref<AlliedHitbox>>& wearers);
// Gives the shields to a turret or drone that was built later than the others.
void AddShieldWearer(ShipBase& ship, AlliedHitbox& wearer);
