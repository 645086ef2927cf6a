/*
 * Collects a star rating and passes it to RateUsData. The lit stars are the only record of the
 * choice: OnStarClick lights them, and ButtonRateClick reads the last one. answered_ separates
 * closing after an answer from closing without one, which counts as a dismissal. OnShow resets
 * both, so the popup can be shown again.
 */
#include "liveops/rate_us_popup.h"
#include "engine/platform/browser.h"
#include "runs/campaign/conqueror_data.h"
#include "services/rate_us_data.h"
#include "ui/frames/layers.h"

COMPONENT(RateUsPopup);

void RateUsPopup::OnCreate() {
    for (size_t i = 0; i < starButtons.size(); ++i)
        starButtons[i]->onClick.Add(this, [this, i] { OnStarClick(i); });
    for (const Ref<ButtonBase>& button : closeButtons)
        button->onClick.Add(this, &RateUsPopup::OnClose);
    rateButton->onClick.Add(this, &RateUsPopup::ButtonRateClick);
    storePromise->SetActive(!storePage.empty());
}

void RateUsPopup::OnShow() {
    answered_ = false;
    rateFrame->SetActive(true);
    thankYou->SetActive(false);
    rateButton->object.SetActive(false);
    for (const Ref<Object>& star : activeStars)
        star->SetActive(false);
}

void RateUsPopup::OnStarClick(size_t index) {
    for (size_t i = 0; i < activeStars.size(); ++i)
        activeStars[i]->SetActive(i <= index);
    rateButton->object.SetActive(true);
}

void RateUsPopup::ButtonRateClick() {
    // The top rating means that the last star is lit. With five stars, a tap on the fourth gives
    // false.
    const bool isTop = activeStars.back()->Active();
    // Set before the thank-you frame appears, so that closing it doesn't call Dismiss too.
    answered_ = true;
    RateUsData::Instance()->Rate(isTop);
    if (isTop && !storePage.empty()) {
        OpenPage(storePage);
        Hide();
    } else {
        rateFrame->SetActive(false);
        thankYou->SetActive(true);
    }
}

void RateUsPopup::OnClose() {
    if (!answered_)
        RateUsData::Instance()->Dismiss(ConquerorData::Instance()->currentZoneIndex);
    Hide();
}

void RateUsPopup::SpecialTrigger() {
    if (RateUsData::Instance()->CanSpecialTrigger())
        PopupHUD::Instance()->Show<RateUsPopup>();
}
