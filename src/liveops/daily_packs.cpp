/*
 * Offers packs that lock for the rest of the day once taken, and shows them as rows of a popup.
 * The only saved state of a pack is the day on which it was last taken. A row holds the pack's
 * index, and both of its buttons lead to Take(), which claims the pack, shows what was given and
 * redraws the row. While a pack is locked, its row runs a countdown that redraws it when the pack
 * opens again.
 */
#include "liveops/daily_packs.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "economy/reward_popup.h"
#include "foundation/event_dispatcher.h"
#include "foundation/game_action.h"
#include "liveops/home_badges.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

ASSET(DailyPacksData);
SAVED(DailyPacksData, "dailyPack");
COMPONENT(DailyPacksItem);
COMPONENT(DailyPacksCollectionDisplayer);
COMPONENT(DailyPacksPopup);

std::vector<ItemClaim> DailyPacksInfo::Rewards() const {
    const LevelProgressData& account = *LevelProgressData::Instance();
    // Works on a copy, so the pack keeps its configured amounts and each call computes with the
    // account's current level. Rewards other than coins and random materials keep the configured
    // amount.
    std::vector<ItemClaim> now = rewards;
    for (ItemClaim& reward : now)
        if (reward.id == ItemId::Coin)
            reward.amount = account.CoinsIn(multiChipAfk);
        else if (reward.id == ItemId::RandomMaterial)
            reward.amount = account.MaterialsIn(multiMaterialAfk);
    return now;
}
std::vector<ItemClaim> DailyPacksInfo::Claim() {
    if (!Claimable())
        return {};
    // The day is set before the event goes out, so a listener already sees the pack as taken.
    checkin_ = DayStamp::Today();
    std::vector<ItemClaim> given = ItemExtension::Claim(Rewards());
    // Counts for the PurchaseDailyPack mission, also if the pack was taken for a video.
    EventDispatcher::Dispatch(EventKey::OnPurchaseDailyPacks);
    return given;
}

void DailyPacksData::Reset() {
    for (DailyPacksInfo& pack : packs)
        pack.Reset();
}

CONDITION(DailyPacksClaimableCondition) {
    // Only packs that are taken for a video light this badge.
    return std::ranges::any_of(DailyPacksData::Instance()->packs,
                               [](const DailyPacksInfo& pack) { return pack.isFree && pack.Claimable(); });
}

// ---- the popup --------------------------------------------------------------------------------------------

void DailyPacksItem::OnCreate() {
    claimButton->onClick.Add(this, &DailyPacksItem::Take);
    watchButton->onClick.Add(this, [this] {
        AdsManager::ShowRewardVideo({this, [this] {
                                         Take();
                                         Tracking::TrackingEventRewardAds(
                                             DailyPacksData::Instance()->packs[Model].trackingName);
                                     }});
    });
}

void DailyPacksItem::Show() {
    const DailyPacksInfo& pack = DailyPacksData::Instance()->packs[Model];
    const bool claimable = pack.Claimable();
    packName->Set(pack.packName);
    rewards->SetItems(pack.Rewards()).Show();
    card->picture = claimable ? claimableCard : normalCard;
    lockedBg->SetActive(!claimable);
    claimButton->object.SetActive(claimable && !pack.isFree);
    watchButton->object.SetActive(claimable && pack.isFree);
    // Show() runs again after each change. Without this stop, every redraw of a locked pack would
    // add another countdown.
    StopRoutines();
    if (!claimable)
        StartRoutine(CountDown());
}

Routine DailyPacksItem::CountDown() {
    // This reference is held across the waits, so `packs` must not change its size while a row
    // counts down.
    const DailyPacksInfo& pack = DailyPacksData::Instance()->packs[Model];
    const std::string words = pack.isFree ? "Free in " : "Reset in ";
    for (; !pack.Claimable(); co_await RealSeconds(1))
        timeRemainText->Set(words + TimeToMidnightText());
    // The pack is claimable now, so this call shows its button and starts no new countdown.
    Show();
}

void DailyPacksItem::Take() {
    DailyPacksInfo& pack = DailyPacksData::Instance()->packs[Model];
    std::vector<ItemClaim> given = pack.Claim();
    if (given.empty())
        return;
    PopupHUD::Instance()
        ->Show<RewardPopup>()
        ->UpdateUI(std::move(given))
        .SetTile(pack.isFree ? "REWARDS" : "YOU'VE GOT");
    Show();
    // Taking the last claimable video pack ends DailyPacksClaimableCondition, so the gift badges
    // have to be updated.
    HomeBadges::Gifts().onUpdate();
}

void DailyPacksPopup::OnShow() {
    std::vector<size_t> places(DailyPacksData::Instance()->packs.size());
    std::iota(places.begin(), places.end(), size_t(0));
    SetTile("Daily Packs");
    packs->SetItems(std::move(places)).Show();
    scroll->SetNormalizedPosition({0, 1});
}
