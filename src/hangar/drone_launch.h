#pragma once

class ShipBase;

void PreloadDrones();
// The drones in the player's two slots come to their sides of the ship.
void LaunchDrones(const ShipBase& ship);
