#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"

// Asks the player to rate the game with stars. For all stars, it opens the store page if there is one;
// otherwise it thanks him.
class RateUsPopup : public UITweenFrame {
public:
    std::vector<Ref<ButtonBase>> starButtons;
    std::vector<Ref<Object>> activeStars; // lit, one on each button
    Need<ButtonBase> rateButton;
    std::vector<Ref<ButtonBase>> closeButtons;
    Need<Object> rateFrame, thankYou; // only one is shown at a time
    std::string storePage;            // its address; empty while the game has none
    Need<Object> storePromise;        // shown only when there is a page
    FIELDS(UITweenFrame, starButtons, activeStars, rateButton, closeButtons, rateFrame, thankYou, storePage,
           storePromise)

    void OnCreate() override;
    void OnBack() override {} // the player must choose a button
    void SpecialTrigger() override;

protected:
    void OnShow() override;

private:
    void OnStarClick(size_t index);
    void ButtonRateClick();
    void OnClose();
    bool answered_ = false;
};
