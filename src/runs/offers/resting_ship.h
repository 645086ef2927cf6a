#pragma once
#include "foundation/prelude.h"

// The run's ship while somebody makes it an offer between two waves.
class RestingShip {
public:
    // Holds its fire, can't be steered, and can't be hurt: it couldn't evade.
    static void Hold(bool holds);
    // Heals by itself and shows its bar.
    static void SetEffectStatus(bool status);

    // Flies to its host in a second, and back to where it was.
    void ComeTo(Vec2 host);
    void Return();

private:
    Vec2 cacheShipPosition_;
};
