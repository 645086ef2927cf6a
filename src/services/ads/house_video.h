#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/progress_fill_amount_base.h"

// The game's own short film about what waits in its sky. Whoever sees it to the end has earned the reward.
class HouseVideoPopup : public UITweenFrame {
public:
    Need<ProgressFillAmountBase> progress;
    Need<ButtonExplorer> skipButton;
    Need<Object> promise; // tells that the reward waits at the film's end, when there is one
    float seconds = 5;
    FIELDS(UITweenFrame, progress, skipButton, promise, seconds)

    Action<bool> onEnd; // true: seen to the end

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { std::exchange(onEnd, {})(seen); }
    void OnDestroy() override { OnHide(); } // the scene may change while it plays

private:
    bool seen = false;
};

// The game's own banner: a strip along the screen's upper or lower edge, which the player can close.
class HouseBanner : public Component {
public:
    Need<Rect> strip;
    Need<ButtonBase> closeButton;
    FIELDS(Component, strip, closeButton)

    static constexpr float kScreenWidth = 360; // in the points that banners are measured in
    Action<> onClosed;

    void Place(Vec2 points, bool atBottom); // a width of 0, or more than the screen's: the screen's
    void Show() { strip->object.SetActive(true); }
    void OnCreate() override;
};
