/*
 * Wraps the showing and hiding of a frame in a flight of two seconds: one for the angel, one for
 * the ship, and only then does the base class play its own part. Both ways go through Fly, which
 * hides the offer, blocks its input and stops a flight that is still under way.
 */
#include "runs/offers/angel_popup.h"

COMPONENT(AngelPopup);

void AngelPopup::PlayShow(Action<> onCompleted, bool instant) {
    object.SetActive(true);
    Fly(AngelShow(std::move(onCompleted), instant));
}

// The angel flies away, and the ship returns to its place. Only then does onOneShotHide run.
void AngelPopup::PlayHide(Action<> onCompleted, bool instant) {
    // Taken out of the member, so that the base class finds nothing to run there; it is called
    // after onCompleted.
    Action<> closed = std::exchange(onOneShotHide, {});
    Fly(AngelHide([=] { onCompleted(), closed(); }, instant));
}

void AngelPopup::Fly(Routine flight) {
    canvasGroup->interactable = false;
    canvasGroup->alpha = 0;
    flying_ = true;
    angelRoutine_.Stop();
    angelRoutine_ = StartRoutine(std::move(flight));
}

Routine AngelPopup::AngelShow(Action<> onCompleted, bool instant) {
    angel->SetPosition(startPosition->Position());
    Tween::Position(*angel, idlePosition->Position(), 1).Ease(Ease::OutBack);
    co_await Seconds(1);
    RestingShip::SetEffectStatus(false);
    ship_.ComeTo(shipPosition->Position());
    co_await Seconds(1);
    canvasGroup->interactable = true;
    canvasGroup->alpha = 1;
    flying_ = false;
    UITweenFrame::PlayShow(onCompleted, instant);
    OnAngelShow();
}

Routine AngelPopup::AngelHide(Action<> onCompleted, bool instant) {
    Tween::Position(*angel, finishPosition->Position(), 1).Ease(Ease::Linear);
    co_await Seconds(1);
    ship_.Return();
    co_await Seconds(1);
    RestingShip::SetEffectStatus(true);
    flying_ = false;
    UITweenFrame::PlayHide(onCompleted, instant);
}

void AngelPopup::OnBack() {
    // The offer is interactable only between flights, so a second press can't restart the flight
    // away.
    if (canvasGroup->interactable)
        Hide();
}
