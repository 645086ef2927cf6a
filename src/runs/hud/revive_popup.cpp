#include "runs/hud/revive_popup.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "ui/widgets/notification_text.h"

COMPONENT(RevivePopup);

void RevivePopup::OnCreate() {
    btnGem->onClick.Add(this, &RevivePopup::Pay);
    btnSkip->onClick.Add(this, &RevivePopup::GiveUp);
}

void RevivePopup::OnShow() {
    gemPrice->Set(Format("{0}", gemNeed.a));
    btnSkip->object.SetActive(false);
    StartRoutine(Countdown());
    StartRoutine(OfferSkip());
}

void RevivePopup::SetReviveTime(int reviveTime) {
    if (reviveTime > 0)
        GiveUp();
}

// The game stands still meanwhile.
Routine RevivePopup::Countdown() {
    for (float left = timeCountdown; left > 0; left -= Clock::kStep) {
        countdownRing->fillAmount = left / timeCountdown;
        txtCountdown->Set(Format("{0}", int(left) + 1));
        co_await NextFrame();
    }
    GiveUp();
}

Routine RevivePopup::OfferSkip() {
    co_await RealSeconds(2);
    btnSkip->object.SetActive(true);
}

void RevivePopup::Pay() {
    if (!Inventory::Instance()->Enough(gemNeed)) {
        NotificationText::Show("Insufficient Resources", NotificationText::Error);
        return;
    }
    Inventory::Instance()->Remove(gemNeed, "revive");
    Hide();
    GameController::Instance()->Revive();
    EventDispatcher::Dispatch(EventKey::OnRevive);
}

void RevivePopup::GiveUp() {
    Hide();
    GameController::Instance()->Lose();
}
