#include "ui/frames/frame.h"
#include "ui/frames/hud.h"
#include "ui/frames/hud_manager.h"

void Frame::Show(Action<> onCompleted, bool instant) {
    showed_ = true;
    leaving_ = false;
    if (hud_)
        hud_->OnFrameShowed(*this);
    paused_ = false;
    PlayShow(std::move(onCompleted), instant);
    OnShow();
}

void Frame::Hide(Action<> onCompleted, bool instant) {
    showed_ = false;
    leaving_ = true;
    if (hud_)
        hud_->OnFrameHidden(*this);
    PlayHide(std::move(onCompleted), instant);
    std::exchange(onOneShotHide, {})(); // the action is removed first, because it may set a new one
    OnHide();
}

void Frame::Pause(Action<> onCompleted, bool instant) {
    if (paused_)
        return;
    paused_ = true;
    PlayPause(std::move(onCompleted), instant);
    OnPause();
}

void Frame::Resume(Action<> onCompleted, bool instant) {
    if (!paused_)
        return;
    paused_ = false;
    PlayResume(std::move(onCompleted), instant);
    OnResume();
}

// Switches the frame on. If the game itself opens the frame while the player can tap, the frame ignores taps
// for a moment.
void Frame::ComeIntoView() {
    object.SetActive(true);
    const bool surprises = !HUDManager::PlayerActs() && Pointer::Enabled();
    noticed_ = surprises ? Clock::real + kTimeToNotice : 0;
}

void Frame::PlayShow(Action<> onCompleted, bool) {
    ComeIntoView();
    onCompleted();
}

void Frame::PlayHide(Action<> onCompleted, bool) {
    object.SetActive(false);
    onCompleted();
}
