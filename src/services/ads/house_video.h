#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/progress_fill_amount_base.h"

// The game's own short film, shown instead of a video ad. The player gets the reward if he watches it to the
// end.
class HouseVideoPopup : public UITweenFrame {
public:
    Need<ProgressFillAmountBase> progress;
    Need<ButtonExplorer> skipButton;
    Need<Object> promise; // the text that promises the reward; hidden if there is no reward
    float seconds = 5;
    FIELDS(UITweenFrame, progress, skipButton, promise, seconds)

    Action<bool> onEnd; // gets true if the player has watched the film to its end

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { std::exchange(onEnd, {})(seen_); }
    // If the scene changes while the film plays, this reports the film's end.
    void OnDestroy() override { OnHide(); }

private:
    bool seen_ = false;
};

// The game's own banner: a strip along the screen's upper or lower edge, which the player can close.
class HouseBanner : public Component {
public:
    Need<Rect> strip;
    Need<ButtonBase> closeButton;
    FIELDS(Component, strip, closeButton)

    static constexpr float kScreenWidth = 360; // in points, the unit for the size of banners
    Action<> onClosed;

    // A width of 0, or one that is too large, means the screen's width.
    void Place(Vec2 points, bool atBottom);
    void Show() { strip->object.SetActive(true); }
    void OnCreate() override;
};
