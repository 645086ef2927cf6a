#pragma once
// What the player flies with, as the fight sees it. The hangar answers; without one there is no ship.
#include "foundation/event_key.h"
#include "foundation/provided.h"

struct ShipSpecialValue {
    EventKey::StatEvent statEvent = EventKey::StatEvent::None;
    StatModifier Value;
    RECORD(statEvent, Value)
};

class Loadout : public Provided<Loadout> {
public:
    virtual int EquippedShip() const {
        return 0;
    } // the equipped ship's id, also while another one is on trial
    // The ship that flies: at its level, with what the stat manager's passive values add.
    virtual int Attack() const { return 0; }
    virtual int Hp() const { return 0; }
    // The ship on trial: as it was built, without gear.
    virtual int TrialAttack() const { return 0; }
    virtual int TrialHp() const { return 0; }
    virtual std::vector<ShipSpecialValue> Special() const { return {}; }
    virtual Picture ShipIcon() const { return {}; }
    virtual void ReloadGear() {} // every equipped piece takes its stats back, then all add them again
};
