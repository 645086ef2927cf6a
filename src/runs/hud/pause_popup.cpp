/*
 * Ties the pause of the run to the visibility of this popup: showing it pauses, hiding it resumes,
 * whichever button closes it. The home button either finishes a run that is already won or asks
 * before it gives the run up. The switches are read from SoundManager again after each change, so
 * the popup keeps no copy of them.
 */
#include "runs/hud/pause_popup.h"
#include "app/scene_loader.h"
#include "app/sound_manager.h"
#include "runs/game_controller.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

COMPONENT(PausePopup);

void PausePopup::Open() {
    if (GameController::Instance()->CanPause())
        PopupHUD::Instance()->Show<PausePopup>();
}

void PausePopup::OnCreate() {
    btnResume->onClick.Add(this, &PausePopup::OnBack);
    btnHome->onClick.Add(this, &PausePopup::OnHomeButtonClicked);
    btnSetting->onClick.Add(this, &PausePopup::OnSettingButtonClicked);
    btnVibrate->onClick.Add(this, &PausePopup::OnVibrateButtonClicked);
    btnSound->onClick.Add(this, [this] {
        SoundManager::ToggleSound();
        ShowSwitches();
    });
}

void PausePopup::OnShow() {
    GameController::Instance()->Pause();
    // The popup may have been closed with its settings open, so each showing starts with them
    // folded in.
    settingsOpen_ = false;
    openSettings.ResetState();
    ShowSwitches();
}
void PausePopup::OnHide() { GameController::Instance()->Resume(); }

void PausePopup::OnHomeButtonClicked() {
    if (GameController::Instance()->IsWin()) { // a won run ends without the question "Are you sure?"
        // Hiding comes first because it resumes the run, and a run can be won only from Playing,
        // not from Pause.
        Hide();
        GameController::Instance()->WinNow();
        return;
    }
    PopupHUD::Instance()->ShowConfirm({.title = "Are you sure?",
                                       .content = "All this run's progress will be lost!",
                                       .confirm = "QUIT",
                                       .cancel = "CONTINUE",
                                       .onConfirm =
                                           [] {
                                               // The run is settled, with its coin bonus, before
                                               // the scene is left.
                                               GameController::Instance()->QuitGame();
                                               SceneLoader::Instance()->LoadHomeScene();
                                           },
                                       .onCancel = {this, &PausePopup::OnBack}});
}

// ---- switches ---------------------------------------------------------------------------------------------

void PausePopup::OnSettingButtonClicked() {
    (settingsOpen_ ? openSettings : closeSettings).Finish();
    // Up to here the flag names the old state, whose animation may still be running after a quick
    // second press and was therefore finished above.
    settingsOpen_ = !settingsOpen_;
    (settingsOpen_ ? openSettings : closeSettings).Play();
}

void PausePopup::OnVibrateButtonClicked() {
    SoundManager::SetVibrateEnable(!SoundManager::VibrateEnable());
    // The vibration serves as a sample, so it comes only when the switch has just been turned on.
    if (SoundManager::VibrateEnable())
        Application::Vibrate();
    ShowSwitches();
}

void PausePopup::ShowSwitches() {
    soundOn->SetActive(SoundManager::SoundEffectEnable());
    soundOff->SetActive(!SoundManager::SoundEffectEnable());
    vibrateOn->SetActive(SoundManager::VibrateEnable());
    vibrateOff->SetActive(!SoundManager::VibrateEnable());
}
