#pragma once
// The wearers of the shields that cards give: first the ship, but a card can hand them to turrets or drones.
#include "combat/allied_hitbox.h"

class ShipBase;

std::vector<Ref<AlliedHitbox>> ShieldWearers(const ShipBase& ship); // only active ones
void HandShields(ShipBase& ship, const std::vector<Ref<AlliedHitbox>>& wearers);
void AddShieldWearer(ShipBase& ship, AlliedHitbox& wearer); // one that appears after HandShields
