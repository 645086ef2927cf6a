// Answers what the fight asks.
#include "combat/ship/hangar.h"
#include "hangar/gear_inventory.h"
#include "hangar/ship_data.h"

// Keeps no values of its own. Each call looks up the current ship again, so a changed level or
// ship counts at once.
static struct OwnHangar : Hangar {
    static Ref<ShipInfor> Ship() { return ShipData::Instance()->GetCurrentShip(); }

    // Stays the equipped ship's id during a trial, while Ship() then returns the ship on trial.
    int EquippedShip() const override { return ShipData::Instance()->CurrentShip(); }
    int Attack() const override { return Ship()->GetDamage(); }
    int Hp() const override { return Ship()->GetHP(); }
    // Reads the first level's table value without any passive bonus.
    int TrialAttack() const override { return int(Ship()->levels[0].Attack); }
    int TrialHp() const override { return int(Ship()->levels[0].HP); }
    std::vector<ShipSpecialValue> Special() const override {
        const ShipSpecialInfo* special = Ship()->GetCSpecial();
        return special ? special->SpecialValue : std::vector<ShipSpecialValue>();
    }
    Picture ShipIcon() const override { return Ship()->GetIcon(); }
    void ReloadGear() override { GearInventory::Instance()->ReloadStats(); }
} ownHangar;
