#include "runs/hud/pause_popup.h"
#include "app/scene_loader.h"
#include "app/sound_manager.h"
#include "runs/game_controller.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

COMPONENT(PausePopup);

void PausePopup::OnCreate() {
    resumeButton->onClick.Add(this, [this] { Hide(); });
    quitButton->onClick.Add(this, &PausePopup::Quit);
    soundButton->onClick.Add(this, [this] {
        SoundManager::ToggleSound();
        ShowSound();
    });
}

void PausePopup::OnShow() {
    GameController::Instance()->Pause();
    ShowSound();
}
void PausePopup::OnHide() { GameController::Instance()->Resume(); }
void PausePopup::ShowSound() { soundIcon->picture = SoundManager::SoundEffectEnable() ? soundOn : soundOff; }

void PausePopup::Quit() {
    PopupHUD::Instance()->ShowConfirm({.title = "Are you sure?",
                                       .content = "All this run's progress will be lost!",
                                       .confirm = "QUIT",
                                       .cancel = "CONTINUE",
                                       .onConfirm =
                                           [] {
                                               GameController::Instance()->QuitGame();
                                               SceneLoader::Instance()->LoadHomeScene();
                                           },
                                       .onCancel = [popup = Ref(this)] { popup->Hide(); }});
}
