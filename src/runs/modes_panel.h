#pragma once
#include "combat/ingame_data.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/text_color_system.h"

class DailyMode;

// The card of a daily mode: how often it can still be played today, and Play.
class DailyModeFrame : public Component {
public:
    GameMode mode = GameMode::Material;
    Ref<Text> remainTurnText;
    Ref<TextColorSystem> priceText; // a free mode has no price
    Ref<ButtonExplorer> playButton;
    FIELDS(Component, mode, remainTurnText, priceText, playButton)

    void OnCreate() override;
    void OnEnable() override;

private:
    DailyMode& Data() const;
    void OnPlayGame();
};

// Something that the material mode gives on some days of the week: dim on the others.
class DailyPrize : public Component {
public:
    int item = 0;
    Ref<CanvasGroup> tile;
    FIELDS(Component, item, tile)
    void OnEnable() override;
};

// The daily modes' screen at home.
class ModesPanel : public UITweenFrame {
public:
    FIELDS(UITweenFrame)
};
