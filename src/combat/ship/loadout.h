#pragma once
// The combat code asks these functions for the stats, special bonuses and picture of the player's ship.
// ShipLoadout in the hangar overrides them.
#include "foundation/event_key.h"
#include "foundation/provided.h"

struct ShipSpecialValue {
    EventKey::StatEvent statEvent = EventKey::StatEvent::None;
    StatModifier Value;
    RECORD(statEvent, Value)
};

class Loadout : public Provided<Loadout> {
public:
    // The id of the equipped ship, even while the player tries another ship.
    virtual int EquippedShip() const { return 0; }
    // The stats of the current ship at its level, including the passive bonuses of the stat manager.
    virtual int Attack() const { return 0; }
    virtual int Hp() const { return 0; }
    // The stats of a ship that the player tries before buying it: at the first level, without gear.
    virtual int TrialAttack() const { return 0; }
    virtual int TrialHp() const { return 0; }
    virtual std::vector<ShipSpecialValue> Special() const { return {}; }
    virtual Picture ShipIcon() const { return {}; }
    virtual void ReloadGear() {} // removes the stats of all equipped gear and adds them again
};
