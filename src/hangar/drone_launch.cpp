/*
 * Brings the drones of the two drone slots into combat. PreloadDrones calls PreloadIngame on their
 * prefabs; LaunchDrones copies the prefabs, fills in the stats and sends the copies off. Both go
 * through DroneIn, whose null result makes them skip a slot without a drone.
 */
#include "hangar/drone_launch.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "hangar/gear_inventory.h"
#include "weapons/drones/drone_base.h"

static Ref<DroneGearHardData> DroneIn(const GearSlotData& slot) {
    return slot.IsExist() ? slot.ItemEquip()->GetDroneData() : nullptr;
}

void PreloadDrones() {
    const GearInventory& gear = *GearInventory::Instance();
    for (const Ref<GearSlotData>& slot : {gear.droneLSlot, gear.droneRSlot})
        if (Ref<DroneGearHardData> drone = DroneIn(*slot))
            drone->drone->PreloadIngame();
}

static void Launch(const GearSlotData& slot, const Ref<Transform>& place) {
    Ref<DroneGearHardData> gear = DroneIn(slot);
    if (!gear)
        return;
    const GearSoftData& own = *slot.ItemEquip();
    Ref<DroneBase> drone =
        Copy(gear->drone->object, &GameLoader::Instance()->object, At{place->Position()})->Get<DroneBase>();
    Ref<DroneStat> stat = drone->Get<DroneStat>();
    stat->atk.SetBaseValue(gear->GetDamage(own.currentLevel));
    stat->maxHP.SetBaseValue(gear->GetHP(own.currentLevel));
    stat->rebornCooldown.SetBaseValue(gear->rebornCooldown);
    // Two different progressions meet here: the slot's own stats are read at the slot's level, the
    // gear's second stats at the piece's rank.
    for (const LevelStatData& core : slot.coreStats)
        stat->SetModifier(core.statData->statEvent, core.values[size_t(slot.CurrentLevel())]);
    for (const RankStat& rank : gear->secondStats)
        stat->SetModifier(rank.statData->statEvent, rank.statValues[size_t(own.currentRank)]);
    // Launch comes last, so the drone starts with its stats already set.
    drone->Launch(place);
}

void LaunchDrones(const ShipBase& ship) {
    const GearInventory& gear = *GearInventory::Instance();
    Launch(*gear.droneLSlot, ship.DroneLeftPos);
    Launch(*gear.droneRSlot, ship.DroneRightPos);
}
