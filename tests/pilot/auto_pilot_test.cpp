#include "combat/range.h"
#include "combat/ship/ship_health.h"
#include "engine/platform/pilot.h"
#include "pilot/auto_pilot.h"

// A ship that stands still doesn't survive these 40 seconds.
TEST_F(Range, TheAutoPilotDodges) {
    FlyIn();
    AutoPilot pilot;
    for (int frame = 0; frame < 40 * 60; ++frame) {
        Pilot::Steer(pilot.Wish(*ship));
        AdvanceFrame();
    }
    EXPECT_GT(ship->shipHealth->GetPercentHPRemain(), 0.7f);
}
