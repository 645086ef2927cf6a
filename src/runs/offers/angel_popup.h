#pragma once
// An offer that the angel brings. The angel flies in, the ship flies to it, and then the offer appears. When
// the player closes the offer, both fly back; only then onOneShotHide runs.
#include "runs/offers/resting_ship.h"
#include "ui/frames/ui_tween_frame.h"

class AngelPopup : public UITweenFrame {
public:
    Need<CanvasGroup> canvasGroup; // the offer
    Need<Transform> angel, startPosition, idlePosition, finishPosition;
    Need<Transform> shipPosition; // where the ship waits, in front of the angel
    FIELDS(UITweenFrame, canvasGroup, angel, startPosition, idlePosition, finishPosition, shipPosition)

    void OnBack() override;
    bool AtRest() const override { return UITweenFrame::AtRest() && !flying_; }

protected:
    virtual void OnAngelShow() {} // the flight is over and the offer comes into view
    void PlayShow(Action<> onCompleted, bool instant) override;
    void PlayHide(Action<> onCompleted, bool instant) override;

private:
    Routine AngelShow(Action<> onCompleted, bool instant);
    Routine AngelHide(Action<> onCompleted, bool instant);
    void Fly(Routine flight);
    RoutineRef angelRoutine_;
    RestingShip ship_;
    bool flying_ = false;
};
