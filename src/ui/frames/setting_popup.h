#pragma once
#include "ui/frames/base_popup.h"

class SettingPopup : public BasePopup {
public:
    Need<ButtonBase> soundButton;
    Need<Object> soundOn, soundOff;
    Need<Text> versionText;
    FIELDS(BasePopup, soundButton, soundOn, soundOff, versionText)

    void OnCreate() override { soundButton->onClick.Add(this, &SettingPopup::OnClickSound); }

protected:
    void OnShow() override;

private:
    void OnClickSound();
    void ShowSound();
};

// Two buttons that choose whether the ship moves as the finger drags, or flies to the finger.
class MoveFocusGroup : public Component {
public:
    Need<ButtonBase> focusButton, unfocusButton;
    Need<Object> focusSelect, unfocusSelect, focusCover, unfocusCover;
    FIELDS(Component, focusButton, unfocusButton, focusSelect, unfocusSelect, focusCover, unfocusCover)

    void OnCreate() override;

private:
    void Choose(bool focus);
    void ChangeFocusUI(bool focus);
};
