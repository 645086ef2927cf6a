// The conditions of the gear badges.
#include "foundation/game_action.h"
#include "hangar/gear_inventory.h"

// Ignores gear that the game doesn't have any more: no screen shows it, so the player could never see it.
static bool AnyNew(const std::vector<Gear>& gears) {
    return std::ranges::any_of(gears,
                               [](const Gear& gear) { return gear->GetHardData() && !gear->isNewChecked; });
}
static bool AnyNew(GearType type) { return AnyNew(GearInventory::Instance()->GetGears(type)); }

CONDITION(AllNewGearCondition) { return AnyNew(GearInventory::Instance()->GearItems()); }
CONDITION(CheckNewWeaponryCondition) { return AnyNew(GearType::Weapon); }
CONDITION(CheckNewShieldCondition) { return AnyNew(GearType::Shield); }
CONDITION(CheckNewCoreCondition) { return AnyNew(GearType::Reactor); }
CONDITION(CheckNewEngineCondition) { return AnyNew(GearType::Propulsion); }
CONDITION(CheckNewDroneCondition) { return AnyNew(GearInventory::Instance()->GetDrones()); }

CONDITION(UpgradeGearCondition) {
    const GearInventory& gears = *GearInventory::Instance();
    return std::ranges::any_of(gears.GearItems(), [&](const Gear& gear) { return gears.CanFuse(*gear); });
}

// A slot that has reached the account's level gets no badge, because the player can't raise it now.
CONDITION(EnhanceGearCondition) {
    return std::ranges::any_of(GearInventory::Instance()->Slots(), [](const Ref<GearSlotData>& slot) {
        return slot->Enhanceable() && slot->EnoughLevel();
    });
}
