#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

// The campaign's screen, the first one at home: which zone, how far, and Play.
class ConquerorPanel : public UITweenFrame {
public:
    Ref<ButtonBase> settingButton, playGameButton, previousZoneButton, nextZoneButton;
    Ref<Text> zoneName, highestWave, energyPrice;
    Ref<Image> planet;
    std::vector<Picture> planets;
    FIELDS(UITweenFrame, settingButton, playGameButton, previousZoneButton, nextZoneButton, zoneName,
           highestWave, energyPrice, planet, planets)

    void OnCreate() override;
    bool IsHome() const override { return true; }

protected:
    void OnShow() override;

private:
    void UpdateUI();
    void ChangeZone(int by);
    void PlayGame();
    int cZoneSelect_ = 0; // from 0
};

// Opens it when home begins.
class HomeStart : public Component {
public:
    FIELDS(Component)
    void OnStart() override;
};
