#pragma once
#include "economy/item.h"
#include "ui/frames/base_popup.h"

// Offers to go on after the ship's death, once in a run and not for long.
class RevivePopup : public BasePopup {
public:
    Ref<ButtonBase> btnGem, btnSkip;
    Ref<Text> gemPrice, txtCountdown;
    Ref<Image> countdownRing;
    ItemStack gemNeed;
    float timeCountdown = 6;
    FIELDS(BasePopup, btnGem, btnSkip, gemPrice, txtCountdown, countdownRing, gemNeed, timeCountdown)

    void SetReviveTime(int reviveTime); // how often it was revived: the second death ends the run
    void OnCreate() override;
    void OnCloseButtonClicked() override { GiveUp(); }

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }

private:
    Routine Countdown();
    Routine OfferSkip();
    void Pay();
    void GiveUp();
};
