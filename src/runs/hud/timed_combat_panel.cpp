#include "runs/hud/timed_combat_panel.h"
#include "runs/game_controller.h"
#include "ui/frames/layers.h"

COMPONENT(TimedCombatPanel);

// True when the run is over or its last boss is beaten: then the clock stops. If the ship is dead, too, its
// revival wins the run.
static bool IsDecided() {
    const GameController& run = *GameController::Instance();
    return run.IsOver() || run.Mode().IsCompleted();
}

Routine TimedCombatPanel::TimeLimit() {
    for (left_ = GameController::Instance()->Mode().TimeLimit(); left_ >= 0; --left_) {
        timeRemainText->Set(Format("{0:D2}:{1:D2}", left_ / 60, left_ % 60));
        if (left_ > 0)
            co_await Seconds(1);
        while (IsDecided())
            co_await NextFrame();
    }
    StartRoutine(TimeOut());
}

Routine TimedCombatPanel::TimeOut() {
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    timeOutGroup->SetActive(true);
    timeOutGroup->transform.SetLocalScale(0);
    Tween::Scale(timeOutGroup->transform, {1, 1}, 1).Ease(Ease::OutQuad).Unscaled();
    // If the run is won or lost in this last second, the sign leaves at once: it would cover the result.
    for (const double end = Clock::real + 1; Clock::real < end && !IsDecided();)
        co_await NextFrame();
    timeOutGroup->SetActive(false);
    if (IsDecided())
        co_return;
    PopupHUD::Instance()->HideAll(); // closes an open choice of cards, or the offer of a revival
    GameController::Instance()->Lose(true);
}
