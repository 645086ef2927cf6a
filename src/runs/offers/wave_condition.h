#pragma once
#include "foundation/prelude.h"

class ShipBase;

// An offer that is made between two waves when its time has come.
class WaveCondition : public DataAsset {
public:
    FIELDS(DataAsset)
    // True: the offer is open, and calls back when it is over. False: not now.
    virtual bool Action(ShipBase& ship, ::Action<> onComplete) = 0;
};
