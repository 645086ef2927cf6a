/*
 * Shows a confirm popup; if the player agrees, it runs the caller's callback and loads the home
 * scene one second later.
 */
#include "spare/login_message.h"
#include "app/scene_loader.h"
#include "ui/frames/layers.h"

void LoginMessage::Show(std::string content, Action<> onConfirm, Action<> onCancel) {
    // Keeps its own copy of onConfirm, because the player may answer after Show has returned.
    auto confirm = [onConfirm] {
        onConfirm();
        SceneLoader::Instance()->AfterReal(1, [] { SceneLoader::Instance()->LoadHomeScene(); });
    };
    PopupHUD::Instance()->ShowConfirm({.content = std::move(content),
                                       .confirm = "Confirm",
                                       .cancel = "Cancel",
                                       .onConfirm = confirm,
                                       .onCancel = std::move(onCancel)});
}
