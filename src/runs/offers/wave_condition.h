#pragma once
#include "foundation/prelude.h"

class ShipBase;

// An offer that is made between two waves if its condition holds. It opens a popup, and the next wave waits
// until the popup is closed.
class WaveCondition : public DataAsset {
public:
    FIELDS(DataAsset)
    // Makes the offer if its condition holds, and returns whether it did. `onComplete` then runs when the
    // offer is over.
    bool Action(const ShipBase& ship, ::Action<> onComplete);

protected:
    virtual bool CheckCondition(const ShipBase& ship) const = 0;
    virtual Ref<class Frame> Open() const = 0; // empty when the popup can't be shown
};
