#include "setting_popup.h"
#include "app/preferences.h"
#include "app/sound_manager.h"

COMPONENT(SettingPopup);
COMPONENT(MoveFocusGroup);

void SettingPopup::OnShow() {
    UpdateUISound(SoundManager::SoundEffectEnable());
    versionText->Set("Version " + Application::Version());
}

void SettingPopup::UpdateUISound(bool on) {
    soundOn->SetActive(on);
    soundOff->SetActive(!on);
}

void SettingPopup::OnClickSound() {
    bool on = !SoundManager::SoundEffectEnable();
    SoundManager::SetSoundEffectEnable(on); // first: music starts only while effects are on
    SoundManager::SetBackgroundMusicEnable(on);
    UpdateUISound(on);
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
