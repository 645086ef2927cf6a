#pragma once
#include "foundation/prelude.h"

// The run's ship while somebody makes it an offer between two waves.
class RestingShip {
public:
    // A held ship doesn't fire and can't be steered. It can't be hurt either, because it couldn't evade a trap that is
    // still on the field. The banner of new cards waits meanwhile.
    static void Hold(bool holds);
    // Whether the ship heals over time and shows its health bar.
    static void SetEffectStatus(bool status);

    // The ship flies to `host` in a second, and back to where it was.
    void ComeTo(Vec2 host);
    void Return();

private:
    Vec2 cacheShipPosition_;
};
