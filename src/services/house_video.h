#pragma once
#include "services/ad_slot.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/progress_fill_amount_base.h"

// The game's own short film about what waits in its sky. Whoever sees it to the end has earned the reward.
class HouseVideoPopup : public UITweenFrame {
public:
    Ref<ProgressFillAmountBase> progress;
    Ref<ButtonExplorer> skipButton;
    float seconds = 5;
    FIELDS(UITweenFrame, progress, skipButton, seconds)

    Action<bool> onEnd; // true: seen to the end

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { onEnd(seen); }

private:
    bool seen = false;
};

// Plays it where no ad network is: it needs no loading.
class HouseVideo : public AAdBase {
public:
    FIELDS(AAdBase)

private:
    void Load() override { OnAdLoaded(); }
    void Play() override;
};
