#pragma once
#include "economy/item.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

class LockbarNotify;

// Offers to revive the dead ship, for gems or for a video. It does so once in a run, and only for a few
// seconds.
class RevivePopup : public BasePopup {
public:
    Need<ButtonExplorer> btnGem;
    Need<ButtonBase> btnAds, btnSkip;
    Need<Text> txtTimeCountdown;
    Need<Image> imgTimeCountdown;
    Need<LockbarNotify> lockbarNotify;
    ItemStack gemNeed;
    float timeCountdown = 6;
    FIELDS(BasePopup, btnGem, btnAds, btnSkip, txtTimeCountdown, imgTimeCountdown, lockbarNotify, gemNeed,
           timeCountdown)

    void OnCreate() override;
    void OnCloseButtonClicked() override { GiveUp(); }

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }

private:
    Routine Countdown();
    Routine OfferSkip();
    void OnGemButtonClicked();
    void OnAdsButtonClicked();
    void OnWatched();
    void OnVideoClosed();
    void Revive();
    void GiveUp();
    float left_ = 0;
    bool watched_ = false;
    RoutineRef countdown_;
    Hold inputLock_;
};
