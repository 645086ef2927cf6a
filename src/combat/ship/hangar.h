#pragma once
// The hangar, as the fight sees it.
#include "foundation/stat.h"

struct ShipSpecialValue {
    int statEvent = 0;
    StatModifier Value;
    RECORD(statEvent, Value)
};

class Hangar {
public:
    static Hangar& Current();
    virtual ~Hangar() = default;

    virtual int EquippedShip() const = 0; // its id, also while another one is on trial
    // The ship that flies: at its level, with what the stat manager's passive values add.
    virtual int Attack() const = 0;
    virtual int Hp() const = 0;
    // The ship on trial: as it was built, without gear.
    virtual int TrialAttack() const = 0;
    virtual int TrialHp() const = 0;
    virtual std::vector<ShipSpecialValue> Special() const = 0;
    virtual Picture ShipIcon() const = 0;
    virtual void ReloadGear() = 0; // every equipped piece takes its stats back, then all add them again

protected:
    Hangar();
};
