/*
 * Draws the packs of the shop and hands out what they hold. The views with a wait share one
 * pattern: Show sets the view from the model, stops the old routines and starts CountDown only
 * while nothing is free to take; CountDown looks again every second and calls Show when the wait
 * is over. Packs for gems or a video pass through Give, and the free items of the day through
 * Claim. Both check again at the handout whether something is free, because a video may have
 * played since the tap.
 */
#include "shop/pack_displayers.h"
#include "economy/head_panel.h"
#include "economy/item_view.h"
#include "economy/pay.h"
#include "economy/reward_popup.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

COMPONENT(FreePackButton);
COMPONENT(ValueOfferItemDisplayer);
COMPONENT(ValueOfferCollectionDisplayer);
COMPONENT(GemPackItemDisplayer);
COMPONENT(GemPackItemCollectionDisplayer);
COMPONENT(ShopPackCollectionDisplayer);
COMPONENT(ChipPackItemDisplayer);
COMPONENT(RerollPackItemDisplayer);
COMPONENT(DailyFreeItemDisplayer);
COMPONENT(DailyFreeItemCollectionDisplayer);

// ---- packs without a price --------------------------------------------------------------------------------

void FreePackButton::OnCreate() {
    take->onClick.Add(this, [this] {
        // An empty result means that nothing was given, so no popup opens.
        if (std::vector<ItemClaim> given = pack_->Take(); !given.empty())
            PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
    });
}

void FreePackButton::Show(const Ref<FreePackItem>& pack) {
    pack_ = pack;
    const bool claimable = pack->Claimable();
    take->object.SetActive(claimable);
    remainGroup->SetActive(!claimable);
    // Show can run again during a wait. Without this, a second countdown would run beside the
    // first.
    StopRoutines();
    if (!claimable)
        StartRoutine(CountDown());
}

Routine FreePackButton::CountDown() {
    for (; !pack_->Claimable(); co_await RealSeconds(1))
        timeRemainText->Set(TimeText(SecondsToMidnight()));
    Show(pack_);
}

void ValueOfferItemDisplayer::Show() {
    txtName->Set(Model->displayName);
    rewardCollection->SetItems(Model->itemClaims).Show();
    btnBuy->Show(Model);
}

void GemPackItemDisplayer::Show() {
    // The pack must have at least one claim; only the first one is shown.
    const int amount = Model->itemClaims[0].amount;
    txtName->Set(Model->displayName);
    // Until the pack has been bought, the text shows the amount twice: 500 gives "500 + 500". This
    // is display only; nothing is doubled here.
    txtAmount->Set(Format("<color=purple>{0}</color>", amount) +
                   (Model->IsBought ? "" : Format(" <color=yellow>+ {0}</color>", amount)));
    imgIcon->picture = Model->icon;
    imgX2->SetActive(!Model->IsBought);
    btnBuy->Show(Model);
}

// ---- packs for gems or for a video ------------------------------------------------------------------------

void ShopPackDisplayer::OnCreate() {
    btnBuy->onClick.Add(this, [this] { Buy(Model); });
    watchButton->onClick.Add(this, [this] { Watch(Model); });
}

void ShopPackDisplayer::Show() {
    const ShopPackItem& pack = *Model;
    // During a wait, the remaining time takes the place of the watch button. Without a wait the
    // button is visible, and its state follows HasFree.
    const bool waits = pack.isFree && pack.SecondsToFree() > 0;
    txtName->Set(pack.displayName);
    txtAmount->Set(Format("<color=yellow>{0}</color>", pack.itemClaims[0].amount));
    imgIcon->picture = pack.icon;
    watchLeftText->Set(Format("{0} Left", pack.TurnsLeft()));
    watchLeftText->object.SetActive(pack.isFree);
    tagFree->SetActive(pack.isFree && pack.TurnsLeft() > 0);
    remainGroup->SetActive(waits);
    watchButton->object.SetActive(pack.isFree && !waits);
    watchButton->SetState(pack.HasFree());
    btnBuy->object.SetActive(!pack.isFree);
    if (!pack.isFree)
        ShowPrice(pack.price, *btnBuy);

    StopRoutines();
    // Tests HasFree rather than `waits`, so the view also keeps looking for a new turn when no
    // wait is running.
    if (pack.isFree && !pack.HasFree())
        StartRoutine(CountDown());
}

Routine ShopPackDisplayer::CountDown() {
    // Rounds up, so the last part of a second still shows as 1 and not as 0.
    for (; !Model->HasFree(); co_await RealSeconds(1))
        timeRemainText->Set(WaitText(std::ceil(Model->SecondsToFree())));
    Show();
}

// Coins fly to their counter. Rerolls have no counter on the screen, so a popup shows them.
void ShopPackDisplayer::Give(ShopPackItem& pack, std::string_view claimedAt) {
    const std::vector<ItemClaim> given = pack.itemClaims;
    // The player gets nothing if the last free turn was used up while the video played.
    const bool isGiven = !pack.isFree || pack.HasFree();
    // Must follow the check above, because a claim that uses the last free turn changes what
    // HasFree returns. It is called even if `isGiven` is false; that flag only decides whether a
    // reward is shown.
    pack.Claim(1, claimedAt);
    if (isGiven && !HeadPanel::Collect(given[0], imgIcon->transform.Position()))
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(given);
}

void ShopPackDisplayer::Sell(ShopPackItem& pack, std::string_view paidAt, std::string_view claimedAt) {
    // If the payment fails, nothing is given and no event is sent.
    if (!Pay(pack.price, paidAt, *btnBuy))
        return;
    Give(pack, claimedAt);
    Tracking::TrackingEventClickButton("shop", pack.trackingName);
}

void ChipPackItemDisplayer::Watch(Ref<ShopPackItem> pack) {
    // Captures the pack itself, so the callback gives the one that was tapped even if this view
    // shows another by then.
    AdsManager::ShowRewardVideo({this, [this, pack] {
                                     Give(*pack, "ads_chip_pack");
                                     Tracking::TrackingEventRewardAds(pack->trackingName);
                                 }});
}
std::string ChipPackItemDisplayer::WaitText(float seconds) const {
    // Shows minutes and seconds only: 125 gives "02:05".
    return Format("{0:D2}:{1:D2}", int(seconds) / 60 % 60, int(seconds) % 60);
}

void RerollPackItemDisplayer::Watch(Ref<ShopPackItem> pack) {
    // Reports the event at the tap, before the video. The chip pack reports it in the callback, so
    // the two counts don't measure the same thing.
    Tracking::TrackingEventRewardAds(pack->trackingName);
    AdsManager::ShowRewardVideo({this, [this, pack] { Give(*pack, "ads_reroll_pack"); }});
}

// ---- the free items of the day ----------------------------------------------------------------------------

static ShopData::DailyFreePackInfo& DailyFree() { return ShopData::Instance()->dailyFree; }

void DailyFreeItemDisplayer::Show() {
    txtAmount->Set(Format("{0}", Model->itemClaims[0].amount));
    imgIcon->picture = Model->icon;
}

void DailyFreeItemCollectionDisplayer::OnCreate() {
    claimButton->onClick.Add(this, [this] {
        if (Claim(1))
            Tracking::TrackingEventClickButton("shop", DailyFree().trackingName);
    });
    watchVideoButton->onClick.Add(this, [this] {
        AdsManager::ShowRewardVideo({this, [this] {
                                         // Gives three times the items. Claim checks again, so
                                         // nothing is given or reported if the items were taken in
                                         // the meantime.
                                         if (Claim(3))
                                             Tracking::TrackingEventRewardAds(DailyFree().trackingName +
                                                                              "_x3");
                                     }});
    });
}

void DailyFreeItemCollectionDisplayer::Show() {
    CollectionDisplayer::Show();
    const bool claimable = DailyFree().Claimable();
    unlockGroup->SetActive(claimable);
    lockGroup->SetActive(!claimable);
    const Symbol wanted = claimable ? animIdle : animSleep;
    // Show also runs after each claim and each wait. The animation starts only when the state
    // changes; otherwise it would jump back to its beginning.
    if (playing_ != wanted) {
        playing_ = wanted;
        anim->Play(wanted, true);
    }
    StopRoutines();
    if (!claimable)
        StartRoutine(CountDown());
}

Routine DailyFreeItemCollectionDisplayer::CountDown() {
    for (; !DailyFree().Claimable(); co_await RealSeconds(1))
        timeRemainText->Set(TimeText(SecondsToMidnight()));
    Show();
}

bool DailyFreeItemCollectionDisplayer::Claim(int times) {
    // Read before the claim, which ends this state, because the callers need to know whether
    // something was given.
    const bool claimable = DailyFree().Claimable();
    if (claimable) {
        const std::vector<ItemClaim> given = DailyFree().Claim(times);
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(given);
    }
    // Runs even if nothing was given, so that the view matches the current state.
    Show();
    return claimable;
}
