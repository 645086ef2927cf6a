#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"

// Pauses the run. The settings button opens the switches for sound and vibration.
class PausePopup : public UITweenFrame {
public:
    Need<ButtonBase> btnResume, btnHome, btnSound, btnSetting, btnVibrate;
    Need<Object> soundOn, soundOff, vibrateOn, vibrateOff;
    TweenAnimation openSettings, closeSettings;
    FIELDS(UITweenFrame, btnResume, btnHome, btnSound, btnSetting, btnVibrate, soundOn, soundOff, vibrateOn,
           vibrateOff, openSettings, closeSettings)

    static void Open(); // does nothing if the run can't be paused now

    void OnCreate() override;
    bool AlwaysHandlesBack() const override { return true; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnHomeButtonClicked();
    void OnSettingButtonClicked();
    void OnVibrateButtonClicked();
    void ShowSwitches();
    bool settingsOpen_ = false;
};
