#pragma once
#include "combat/ingame_data.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/fact_view.h"
#include "ui/widgets/text_color_system.h"

class DailyMode;

// The card of a daily mode: how often it can still be played today, and the "Play" button.
class DailyModeFrame : public FactView {
public:
    GameMode mode = GameMode::Material;
    Need<Text> remainTurnText;
    Ref<TextColorSystem> priceText; // null if the mode is free
    Need<ButtonExplorer> playButton;
    FIELDS(FactView, mode, remainTurnText, priceText, playButton)

    void OnCreate() override;

private:
    void Refresh() override;
    DailyMode& Data() const;
    void OnPlayGame();
};

// A prize on a mode's card. It is dimmed while a win can't bring it.
class DailyPrize : public FactView {
public:
    FIELDS(FactView)
    void OnCreate() override;

protected:
    virtual bool CanBeWon() const = 0;

private:
    void Refresh() override;
};

// The prizes of the material mode depend on the day of the week.
class MaterialPrize : public DailyPrize {
public:
    int item = 0;
    FIELDS(DailyPrize, item)

protected:
    bool CanBeWon() const override;
};

// The ranks of the gear mode's prizes rise with the account's level.
class GearPrize : public DailyPrize {
public:
    int rank = 0;
    FIELDS(DailyPrize, rank)

protected:
    bool CanBeWon() const override;
};

// The daily modes' screen at home.
class ModesPanel : public UITweenFrame {
public:
    FIELDS(UITweenFrame)
};
