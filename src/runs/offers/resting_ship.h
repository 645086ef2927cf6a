#pragma once
#include "foundation/prelude.h"

// Controls the run's ship while an offer is open between two waves.
class RestingShip {
public:
    // A held ship doesn't fire, and can't be steered or hurt. The banner that shows new cards waits until the
    // ship is free.
    static void Hold(bool holds);
    // Sets whether the ship heals over time and shows its health bar.
    static void SetEffectStatus(bool status);

    // ComeTo makes the ship fly to `host` within a second, and Return makes it fly back.
    void ComeTo(Vec2 host);
    void Return();

private:
    Vec2 cacheShipPosition_;
};
