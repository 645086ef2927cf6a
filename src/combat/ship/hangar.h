#pragma once
// The hangar, as the fight sees it. The hangar's records answer; until they are there, the first ship flies
// as it was built.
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

    virtual int EquippedShip() const { return 1; } // its id, also while another one is on trial
    // The ship that flies: at its level, with what the stat manager's passive values add.
    virtual int Attack() const { return 100; }
    virtual int Hp() const { return 1500; }
    // The ship on trial: as it was built, without gear.
    virtual int TrialAttack() const { return Attack(); }
    virtual int TrialHp() const { return Hp(); }
    virtual std::vector<ShipSpecialValue> Special() const { return {}; }
    virtual Picture ShipIcon() const { return {}; } // none: as its template looks
    virtual void ReloadGear() {} // every equipped piece takes its stats back, then all add them again

protected:
    static void Set(Hangar& hangar);
};
