/*
 * Plays the film as a timed progress bar and reports at the end whether it ran through.
 */
#include "services/house_video.h"
#include "ui/frames/layers.h"

COMPONENT(HouseVideoPopup);
COMPONENT(HouseVideo);

void HouseVideoPopup::OnCreate() {
    skipButton->onClick.Add(this, [this] { Hide(); });
}

void HouseVideoPopup::OnShow() {
    // Reset at each showing, so that skipping reports false even after an earlier full run.
    seen = false;
    // Five seconds give a speed of 0.2, so `seconds` must be above 0.
    progress->speed = 1 / seconds;
    progress->FillBar(0, 1);
    progress->AddOnComplete({this, [this] {
                                 // Must come before Hide(), because OnHide passes `seen` to onEnd.
                                 seen = true;
                                 Hide();
                             }});
}

void HouseVideo::Play() {
    PopupHUD::Instance()->Show<HouseVideoPopup>()->onEnd = {this, &HouseVideo::OnAdClosed};
}
