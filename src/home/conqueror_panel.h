#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/text_color_system.h"

class LockbarNotify;

// The campaign's screen, which home opens first. The player chooses a zone here, sees how far he has come in
// it, and starts a run.
class ConquerorPanel : public UITweenFrame {
public:
    Need<ButtonExplorer> playGameButton, playInfinityButton, previousZoneButton, nextZoneButton;
    Need<Text> zoneName, highestWave, reachZoneText;
    Need<TextColorSystem> energyPrice;
    Picture nextZoneImage, lockNextZoneImage; // the next zone's icon: when it is open, and when it is locked
    Need<Object> newNextZoneGO, lockInfinity;
    std::vector<Ref<Object>> zones; // one object for each zone, which shows the zone's boss
    Need<Object> dailyLoginButton, RookieLoginButton;
    Need<LockbarNotify> lockbar;
    FIELDS(UITweenFrame, playGameButton, playInfinityButton, previousZoneButton, nextZoneButton, zoneName,
           highestWave, reachZoneText, energyPrice, nextZoneImage, lockNextZoneImage, newNextZoneGO,
           lockInfinity, zones, dailyLoginButton, RookieLoginButton, lockbar)

    void Check() const override;
    void OnCreate() override;
    bool IsHome() const override { return true; }

protected:
    void OnShow() override;
    void OnPause() override { object.SetActive(false); }
    void OnResume() override;

private:
    void UpdateUI();
    void ChangeZone(int by);
    void PlayGame();
    void OpenInfinityPanel();
    Hold inputLock_;      // after a tap on "Play", blocks touches until the scene changes
    int cZoneSelect_ = 0; // the selected zone, counted from 0
};
