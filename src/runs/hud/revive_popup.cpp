/*
 * Gives the player a few seconds to choose between reviving and losing the run. OnShow starts two
 * routines: Countdown, which gives up when left_ runs out, and OfferSkip, which brings the skip
 * button later. Gems revive at once, while a video first stops the count-down and revives after
 * its reward. Every way out ends in Revive or GiveUp, which hide the popup before they tell the
 * GameController. left_ is a member, so a restarted Countdown goes on from the time that remained.
 */
#include "runs/hud/revive_popup.h"
#include "economy/inventory.h"
#include "economy/pay.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/hud_manager.h"
#include "ui/widgets/lockbar_notify.h"

COMPONENT(RevivePopup);

void RevivePopup::OnCreate() {
    btnGem->onClick.Add(this, &RevivePopup::OnGemButtonClicked);
    btnAds->onClick.Add(this, &RevivePopup::OnAdsButtonClicked);
    btnSkip->onClick.Add(this, &RevivePopup::GiveUp);
}

void RevivePopup::OnShow() {
    ShowPrice(gemNeed, *btnGem);
    btnAds->SetState(AdsManager::HasRewardVideo());
    btnSkip->object.SetActive(false);
    lockbarNotify->ResetState();
    watched_ = false;
    left_ = timeCountdown;
    countdown_ = StartRoutine(Countdown());
    StartRoutine(OfferSkip());
}

// Counts frames, because the game's clock stands still while this popup is open.
Routine RevivePopup::Countdown() {
    while (left_ > 0) {
        imgTimeCountdown->fillAmount = left_ / timeCountdown;
        left_ -= Clock::kStep;
        // Rounds up to whole seconds: 4.3 shows 5. The last frame, where left_ is 0 or just below,
        // still shows 1, so the player doesn't see a 0.
        txtTimeCountdown->Set(Format("{0}", int(left_) + 1));
        co_await NextFrame();
    }
    GiveUp();
}

Routine RevivePopup::OfferSkip() {
    co_await RealSeconds(2);
    btnSkip->object.SetActive(true);
    // The button ignores taps at first, because it appears under the thumb that has steered.
    btnSkip->Rest(kTimeToNotice);
}

void RevivePopup::OnGemButtonClicked() {
    // Without enough gems the popup stays open and the count-down goes on.
    if (!Inventory::Instance()->Enough(gemNeed)) {
        lockbarNotify->SetOriginPos(btnGem->transform.Position() + kDown)
            .SetContent("Insufficient Resources")
            .Show();
        return;
    }
    Inventory::Instance()->Remove(gemNeed, "revive");
    Revive();
}

// The count-down stops during the video, and goes on only if the player has skipped the video.
void RevivePopup::OnAdsButtonClicked() {
    countdown_.Stop();
    AdsManager::ShowRewardVideo({this, &RevivePopup::OnWatched}, {this, &RevivePopup::OnVideoClosed});
}

void RevivePopup::OnVideoClosed() {
    // After a reward the count-down stays stopped. With 0.2 seconds left it would otherwise lose
    // the run in the half second before Revive.
    if (!watched_)
        countdown_ = StartRoutine(Countdown());
}

void RevivePopup::OnWatched() {
    watched_ = true;
    // The lock is a member because it must outlast this call: it blocks other choices until Revive
    // ends it.
    inputLock_ = HUDManager::IgnoreUserInput(*this);
    Tracking::TrackingEventRewardAds("revive_ads");
    AfterReal(0.5f, {this, &RevivePopup::Revive});
}

void RevivePopup::Revive() {
    inputLock_.End();
    Hide();
    GameController::Instance()->Revive();
    EventDispatcher::Dispatch(EventKey::OnRevive);
}

void RevivePopup::GiveUp() {
    Hide();
    GameController::Instance()->Lose();
}
