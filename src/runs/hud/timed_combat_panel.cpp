#include "runs/hud/timed_combat_panel.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "ui/frames/layers.h"

COMPONENT(TimedCombatPanel);

static bool IsOver(GameState state) { return state == GameState::Win || state == GameState::Lose; }

void TimedCombatPanel::OnCreate() {
    CombatPanel::OnCreate();
    EventDispatcher::AddListener<EventKey::GameStateChangedParam>(
        this, [this](const EventKey::GameStateChangedParam& change) {
            if (IsOver(change.gameState))
                limit_.Stop();
        });
}

Routine TimedCombatPanel::TimeLimit() {
    for (int left = GameController::Instance()->Mode().TimeLimit(); left >= 0; --left) {
        timeRemainText->Set(Format("{0:D2}:{1:D2}", left / 60, left % 60));
        if (left > 0)
            co_await Seconds(1);
    }
    StartRoutine(TimeOut());
}

Routine TimedCombatPanel::TimeOut() {
    Hold deaf = HUDManager::IgnoreUserInput(*this);
    timeOutGroup->SetActive(true);
    timeOutGroup->transform.SetLocalScale(0);
    Tween::Scale(timeOutGroup->transform, {1, 1}, 1).Ease(Ease::OutQuad).Unscaled();
    co_await RealSeconds(1);
    timeOutGroup->SetActive(false);
    if (IsOver(GameController::Instance()->State())) // won in this last second
        co_return;
    PopupHUD::Instance()->HideAll(); // cards, or the question for a revival
    GameController::Instance()->Lose(true);
}
