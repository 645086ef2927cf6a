#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

class PausePopup : public UITweenFrame {
public:
    Ref<ButtonBase> resumeButton, quitButton, soundButton;
    Ref<Image> soundIcon;
    Picture soundOn, soundOff;
    FIELDS(UITweenFrame, resumeButton, quitButton, soundButton, soundIcon, soundOn, soundOff)

    void OnCreate() override;
    bool AlwaysHearsBack() const override { return true; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void Quit();
    void ShowSound();
};
