#pragma once
#include "foundation/prelude.h"

class ShipBase;

// An offer that is made between two waves when its condition holds: a popup that the ship waits for.
class WaveCondition : public DataAsset {
public:
    FIELDS(DataAsset)
    // True when the offer was made; `onComplete` then runs when it is over.
    bool Action(const ShipBase& ship, ::Action<> onComplete);

protected:
    virtual bool CheckCondition(const ShipBase& ship) const = 0;
    virtual Ref<class Frame> Open() const = 0; // empty when the popup can't be shown
};
