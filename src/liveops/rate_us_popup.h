#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"

// Asks the player to rate the game with stars. If he gives all stars and there is a store page, it opens that
// page. Otherwise it thanks him.
class RateUsPopup : public UITweenFrame {
public:
    std::vector<Ref<ButtonBase>> starButtons;
    std::vector<Ref<Object>> activeStars; // the lit stars, one on each button
    Need<ButtonBase> rateButton;
    std::vector<Ref<ButtonBase>> closeButtons;
    Need<Object> rateFrame, thankYou; // only one is shown at a time
    std::string storePage;            // the address of the game's store page; empty while there is none
    Need<Object> storePromise;        // shown only if there is a store page
    FIELDS(UITweenFrame, starButtons, activeStars, rateButton, closeButtons, rateFrame, thankYou, storePage,
           storePromise)

    void OnCreate() override;
    void OnBack() override {} // ignores the back key: the player must press a button
    void SpecialTrigger() override;

protected:
    void OnShow() override;

private:
    void OnStarClick(size_t index);
    void ButtonRateClick();
    void OnClose();
    bool answered_ = false;
};
