#pragma once
#include "combat/ingame_data.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

class DailyMode;

// The card of a daily mode: how often it can still be played today, and Play.
class DailyModeFrame : public Component {
public:
    GameMode mode = GameMode::Material;
    Ref<Text> remainTurnText, priceText; // a free mode has no price
    Ref<ButtonExplorer> playButton;
    FIELDS(Component, mode, remainTurnText, priceText, playButton)

    void OnCreate() override;
    void OnEnable() override;

private:
    DailyMode& Data() const;
    void OnPlayGame();
};

// The daily modes' screen at home.
class ModesPanel : public UITweenFrame {
public:
    FIELDS(UITweenFrame)
};
