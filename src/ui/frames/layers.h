#pragma once
// The layers of the game's scenes: assets/templates/layers/.
#include "ui/frames/hud.h"
#include "ui/frames/hud_manager.h"

// The main screens at home.
class PanelHUD : public HUDOf<PanelHUD> {
public:
    Need<class LockbarNotify> exitHint;
    FIELDS(HUDOf<PanelHUD>, exitHint)

    Event<> onBackToHome; // sent when the back key leads home; the toolbar then shows the home panel

    void Back() override;
    void OnStart() override;

private:
    double hinted_ = -2; // when the exit hint was shown; a second press within 2 s minimises the game
};

struct Question; // defined in confirm_popup.h

// Popups, above all layers that they can interrupt.
class PopupHUD : public HUDOf<PopupHUD> {
public:
    FIELDS(HUDOf<PopupHUD>)
    void ShowConfirm(const Question& question);
};

// Panels and offers of a run.
class IngameHUD : public HUDOf<IngameHUD> {
public:
    FIELDS(HUDOf<IngameHUD>)
    void ShowConfirm(const Question& question);
};

// The player's coins, gems and energy, above the panels.
class HeadHUD : public HUDOf<HeadHUD> {
public:
    FIELDS(HUDOf<HeadHUD>)
    bool HandlesBack() const override { return false; }
};

// Holds the health bars of the ship, its drones and turrets. It has no frames.
class CommonHUD : public HUDOf<CommonHUD> {
public:
    FIELDS(HUDOf<CommonHUD>)
};
