#pragma once
#include "foundation/prelude.h"

class ShipBase;

// An offer that is made between two waves when its time has come: a popup that the ship waits for.
class WaveCondition : public DataAsset {
public:
    FIELDS(DataAsset)
    // True: the offer is open, and calls back when it is over. False: not now.
    bool Action(const ShipBase& ship, ::Action<> onComplete);

protected:
    virtual bool CheckCondition(const ShipBase& ship) const = 0;
    virtual Ref<class Frame> Open() const = 0; // none: it can't be shown
};
