// Cards for the drones. They are offered only while a drone is equipped.
#include "combat/ship/ship_hitbox.h"
#include "hangar/gear_inventory.h"
#include "mods/mod_data.h"
#include "mods/shields/reflective_shield_manager.h"
#include "mods/shields/shield_wearers.h"
#include "weapons/drones/drone_base.h"

// Base of the drone cards. Buff passes the drones of the run to Change one by one, so a derived
// card only has to say what happens to a single drone.
class DroneModData : public BuffModData {
public:
    FIELDS(BuffModData)
    bool CanApplyTo(const ShipBase& ship) const override {
        const GearInventory& gear = *GearInventory::Instance();
        // One filled slot is enough, on either side, but the conditions of BuffModData must hold
        // as well.
        return (gear.droneLSlot->IsExist() || gear.droneRSlot->IsExist()) && BuffModData::CanApplyTo(ship);
    }

protected:
    void Buff(ShipBase& ship) override {
        for (const Ref<DroneBase>& drone : DronesInRun())
            Change(ship, *drone);
    }
    virtual void Change(ShipBase& ship, DroneBase& drone) = 0;
};

// Raises the drones' damage. The player can take several of these cards: `damage` has a value for each.
class DroneDamageModData : public DroneModData {
public:
    std::vector<StatModifier> damage;
    FIELDS(DroneModData, damage)
    void Change(ShipBase& ship, DroneBase& drone) override {
        drone.droneStat->atk.AddModifier(Next(ship, damage));
    }
};
ASSET(DroneDamageModData);

class DroneFireRateModData : public DroneModData {
public:
    std::vector<StatModifier> fireRate;
    FIELDS(DroneModData, fireRate)
    void Change(ShipBase& ship, DroneBase& drone) override {
        drone.droneStat->fireRate.AddModifier(Next(ship, fireRate));
    }
};
ASSET(DroneFireRateModData);

class DroneHPModData : public DroneModData {
public:
    std::vector<StatModifier> hp;
    FIELDS(DroneModData, hp)
    void Change(ShipBase& ship, DroneBase& drone) override {
        // Read before the modifier is added, because the difference is what the drone gains in
        // current hit points: a rise from 100 to 120 adds 20.
        int before = drone.droneStat->GetFinalHPWeapon();
        drone.droneStat->maxHP.AddModifier(Next(ship, hp));
        // A drone that is out of action gets only the higher maximum, not the extra hit points.
        if (drone.object.Active())
            drone.characterHealth->AddHp(drone.droneStat->GetFinalHPWeapon() - before);
    }
};
ASSET(DroneHPModData);

class DroneRespawnModData : public DroneModData {
public:
    StatModifier cooldown;
    FIELDS(DroneModData, cooldown)
    void Change(ShipBase&, DroneBase& drone) override {
        // A single value instead of a list, so Next is not needed here.
        drone.droneStat->rebornCooldown.AddModifier(cooldown);
    }
};
ASSET(DroneRespawnModData);

// Moves the ship's shields to the drones. The ship itself has no shields afterwards.
class DroneShieldModData : public DroneModData {
public:
    FIELDS(DroneModData)
    void Buff(ShipBase& ship) override {
        // Replaces the loop of DroneModData::Buff, because the shields are handed over to all
        // drones in one call.
        std::vector<Ref<AlliedHitbox>> wearers;
        for (const Ref<DroneBase>& drone : DronesInRun()) {
            Ref<AlliedHitbox> wearer = drone->Get<AlliedHitbox>();
            wearers.push_back(wearer);
            // A drone that is inactive now becomes a shield wearer when it is reborn. The listener
            // is registered under the ship, which it also holds by reference.
            if (!drone->object.Active())
                drone->onReborn.Add(&ship, [&ship, wearer] { AddShieldWearer(ship, *wearer); });
        }
        // The ship gives up its own shield before the drones receive theirs.
        ship.shipHitbox->reflectiveShieldManager->DisableShield();
        HandShields(ship, wearers);
    }
    // Change is pure virtual in the base and must be defined, but this card's Buff never calls it.
    void Change(ShipBase&, DroneBase&) override {}
};
ASSET(DroneShieldModData);
