// Cards for the satellites round the ship. The fireball card is in hit_mods.cpp.
#include "combat/ship/ship_hitbox.h"
#include "mods/mod_data.h"
#include "weapons/satellites/satellite_manager.h"

// The cards below all change this one manager, so their effects add up on the same ring.
static SatelliteManager& Ring(ShipBase& ship) { return *ship.shipHitbox->satelliteManager; }

class ProtectSatelliteModData : public BuffModData {
public:
    float rotateSpeed = -200;   // degrees a second, clockwise
    float distanceWithShip = 1; // multiplies the ring's radius
    FIELDS(BuffModData, rotateSpeed, distanceWithShip)
    void Buff(ShipBase& ship) override { Ring(ship).EnableProtectSatallite(rotateSpeed, distanceWithShip); }
};
ASSET(ProtectSatelliteModData);

CARD(SatelliteQuantityModData) { Ring(ship).EnableSatelliteQuantity(); }
CARD(SatelliteRangeModData, std::vector<float>, range) { Ring(ship).EnableSatelliteRange(Next(ship, range)); }
// The value is a share, and repeated cards multiply: with 0.2, a speed of -200 becomes -240, then
// -288. The sign, and so the direction, stays.
CARD(SatelliteRotationModData, float, speedRotationPercent) {
    Ring(ship).rotateSpeed *= 1 + speedRotationPercent;
}
// Also a share, but it shortens the delay: with 0.2, 2 becomes 1.6, then 1.28. It must stay below
// 1 to leave any delay.
CARD(SatelliteSpeedModData, float, delayTimePercent) {
    Ring(ship).delayperAttackAutomatic *= 1 - delayTimePercent;
}
CARD(AssaultSatelliteModData, float, percentColliderDamage) {
    Ring(ship).EnableAssault(percentColliderDamage);
}

class AutomaticSatelliteModData : public BuffModData {
public:
    float timeDelay = 2, speed = 10, percentDamage = 0.2f;
    FIELDS(BuffModData, timeDelay, speed, percentDamage)
    void Buff(ShipBase& ship) override {
        // The speed goes before the delay here, unlike in the fields. Both are floats, so the
        // compiler wouldn't notice a swap.
        Ring(ship).EnableAutomaticSatellite(speed, timeDelay, percentDamage);
    }
};
ASSET(AutomaticSatelliteModData);
