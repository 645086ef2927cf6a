/*
 * Shows the sound switch and the version, and lets the player choose how the ship moves. In both
 * classes a tap first changes the setting and then updates the display to match.
 */
#include "ui/frames/setting_popup.h"
#include "app/preferences.h"
#include "app/sound_manager.h"

COMPONENT(SettingPopup);
COMPONENT(MoveFocusGroup);

// The popup is kept between uses, so it reads the sound setting each time it is shown.
void SettingPopup::OnShow() {
    ShowSound();
    versionText->Set("Version " + Application::Version());
}

void SettingPopup::ShowSound() {
    bool on = SoundManager::SoundEffectEnable();
    soundOn->SetActive(on);
    soundOff->SetActive(!on);
}

void SettingPopup::OnClickSound() {
    SoundManager::ToggleSound();
    ShowSound();
}

void MoveFocusGroup::OnCreate() {
    focusButton->onClick.Add(this, [this] { Choose(true); });
    unfocusButton->onClick.Add(this, [this] { Choose(false); });
    ChangeFocusUI(GamePrefData::MoveFocus());
}

void MoveFocusGroup::Choose(bool focus) {
    GamePrefData::SetMoveFocus(focus);
    ChangeFocusUI(focus);
}

void MoveFocusGroup::ChangeFocusUI(bool focus) {
    focusSelect->SetActive(focus);
    focusCover->SetActive(!focus);
    unfocusSelect->SetActive(!focus);
    unfocusCover->SetActive(focus);
}
