#pragma once
#include "base_popup.h"

class SettingPopup : public BasePopup {
public:
    Ref<ButtonBase> soundButton;
    Ref<Object> soundOn, soundOff;
    Ref<Text> versionText;
    FIELDS(BasePopup, soundButton, soundOn, soundOff, versionText)

    void OnCreate() override { soundButton->onClick.Add(this, &SettingPopup::OnClickSound); }

protected:
    void OnShow() override;

private:
    void OnClickSound();
    void ShowSound();
};

// Whether the ship follows the finger's way or heads for the finger itself.
class MoveFocusGroup : public Component {
public:
    Ref<ButtonBase> focusButton, unfocusButton;
    Ref<Object> focusSelect, unfocusSelect, focusCover, unfocusCover;
    FIELDS(Component, focusButton, unfocusButton, focusSelect, unfocusSelect, focusCover, unfocusCover)

    void OnCreate() override;

private:
    void Choose(bool focus);
    void ChangeFocusUI(bool focus);
};
