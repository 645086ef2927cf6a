#pragma once

class ShipBase;

void PreloadDrones();
// Spawns the drones of the two drone slots beside the ship, with the stats of their gear and their slot.
void LaunchDrones(const ShipBase& ship);
