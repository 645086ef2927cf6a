/*
 * Holds the ship before the popup opens, and frees it in one callback that runs when the popup
 * hides, or at once if none has opened.
 */
#include "runs/offers/wave_condition.h"
#include "runs/game_controller.h"
#include "runs/offers/resting_ship.h"
#include "ui/frames/frame.h"

bool WaveCondition::Action(const ShipBase& ship, ::Action<> onComplete) {
    if (!CheckCondition(ship))
        return false;
    RestingShip::Hold(true);
    auto resume = [onComplete = std::move(onComplete)] {
        // If the run has ended meanwhile, the ship isn't freed and onComplete doesn't run.
        if (GameController::Instance()->IsOver())
            return;
        RestingShip::Hold(false);
        onComplete();
    };
    if (Ref<Frame> popup = Open())
        popup->onOneShotHide = std::move(resume);
    else
        resume();
    return true;
}
