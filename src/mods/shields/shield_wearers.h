#pragma once
// Who wears the shields that cards give: the ship, until a card hands them to its turrets or drones.
#include "combat/allied_hitbox.h"

class ShipBase;

std::vector<Ref<AlliedHitbox>> ShieldWearers(const ShipBase& ship); // those that are in play
void HandShields(ShipBase& ship, const std::vector<Ref<AlliedHitbox>>& wearers);
void AddShieldWearer(ShipBase& ship, AlliedHitbox& wearer); // a turret or drone that came after the hand-over
