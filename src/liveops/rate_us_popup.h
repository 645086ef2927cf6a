#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"

// Asks how many stars the game is worth. All of them lead to the store page if there is one, anything else to a word of thanks.
class RateUsPopup : public UITweenFrame {
public:
    std::vector<Ref<ButtonBase>> starButtons;
    std::vector<Ref<Object>> activeStars; // lit, one on each button
    Need<ButtonBase> rateButton;
    std::vector<Ref<ButtonBase>> closeButtons;
    Need<Object> rateFrame, thankYou; // one at a time
    std::string storePage;            // its address; empty while the game has none
    Need<Object> storePromise;        // shown only when there is a page
    FIELDS(UITweenFrame, starButtons, activeStars, rateButton, closeButtons, rateFrame, thankYou, storePage,
           storePromise)

    void OnCreate() override;
    void OnBack() override {} // it wants an answer
    void SpecialTrigger() override;

protected:
    void OnShow() override;

private:
    void OnStarClick(size_t index);
    void ButtonRateClick();
    void OnClose();
    bool answered_ = false;
};
