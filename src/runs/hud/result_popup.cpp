/*
 * Reveals the result of a run in steps, and gives the account its experience on the way. OnShow
 * resets the flags, hides the late parts and starts ShowStepByStep, which awaits the level bar,
 * the items and the final tap hint in turn. A tap in between goes to ShowAll, which stops the
 * steps and puts every part in its final state. Both paths call AddExp, and isAddExp_ keeps the
 * second call from paying again. isSkiped_ tells OnCloseButtonClicked whether a tap reveals or
 * closes.
 */
#include "runs/hud/result_popup.h"
#include "app/sound_manager.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "hangar/gear_data.h"
#include "mods/level_up_popup.h"
#include "runs/game_controller.h"
#include "services/ads_manager.h"
#include "ui/frames/hud_manager.h"

COMPONENT(ResultPopup);

static constexpr float kRewardAlpha = 0.1f;

static float LevelRatio() { return LevelProgressData::Instance()->LevelRatio(); }
// A prize of experience can have raised the account's level during the run. The result announces that level,
// too.
static int AnnouncedLevel() { return LevelProgressData::Instance()->pointLevelup - 1; }

void ResultPopup::OnShow() {
    isAddExp_ = isSkiped_ = false;
    for (const Ref<Object>& late : {headerWin, headerLose, infinityGroup, txtTapContinue})
        late->SetActive(false);
    auto run = GameController::Instance();
    if (run->State() == GameState::Win)
        SoundManager::PlayBackgroundWin();
    else
        SoundManager::PlayBackgroundLose();
    menuReward->object.SetActive(!run->ItemClaimedCollector().empty());
    menuReward->color.a = 0;
    // A count of 0 builds the whole list with each item scaled to 0, so the items already have
    // their places.
    ListItems(0);
    ShowLevel(AnnouncedLevel());
    levelBar->ForceFillAmountBar(LevelRatio());
    StartRoutine(ShowStepByStep());
}

ResultPopup& ResultPopup::SetWin(bool isWin) {
    isWin_ = isWin;
    header_ = isWin ? headerWin : headerLose;
    return *this;
}
ResultPopup& ResultPopup::SetWave(int zoneIndex, int waveIndex) {
    txtReachLevel->Set(GameController::Instance()->isTrial
                           ? "Trial"
                           : Format("Zone {0} - {1}", zoneIndex + 1, waveIndex + 1));
    return *this;
}
ResultPopup& ResultPopup::InfinitySetContent(int point) {
    header_ = infinityGroup;
    // The music of a victory, because an endless run always ends with a trophy.
    SoundManager::PlayBackgroundWin();
    txtReachLevel->Set("");
    currentScoreText->Set(Format("Score {0}", point));
    highScroreText->Set(Format("{0}", point));
    return *this;
}

// ---- step by step -----------------------------------------------------------------------------------------

Routine ResultPopup::ShowStepByStep() {
    // SetWin or InfinitySetContent must have chosen header_ before this wait ends, because the
    // next step uses it.
    co_await Seconds(delayShowHeader);
    header_->SetActive(true);
    header_->transform.SetLocalScale(0.5f);
    Tween::Scale(header_->transform, {1, 1}, 0.3f).Ease(Ease::OutBack);

    co_await Seconds(delayShowLevelBar);
    co_await ShowLevels();
    Tween::Fade(*menuReward, kRewardAlpha, 0.5f).Unscaled();
    co_await Seconds(delayShowItems);
    co_await ShowItems();
    co_await TapEnd();
}

Routine ResultPopup::ShowLevels() {
    auto account = LevelProgressData::Instance();
    // The level and the ratio are read before AddExp, because it can change both, and the bar has
    // to start from the old values.
    int level = AnnouncedLevel();
    float ratio = LevelRatio();
    AddExp();
    // Each pass fills the bar to its end for one gained level, then waits until the popup for that
    // level has closed. From a ratio of 0.4 at a speed of 0.5, the first wait is 0.6 / 0.5 = 1.2
    // seconds. Later passes start from 0, and the part of the level that remains is filled after
    // the loop.
    for (; level < account->GetCurrentLevel(); ratio = 0) {
        levelBar->FillBar(ratio, 1);
        co_await Seconds((1 - ratio) / levelBar->speed);
        ShowLevel(++level);
        for (auto popup = LevelUpPopup::Open(); popup->Showed();)
            co_await NextFrame();
    }
    levelBar->FillBar(ratio, LevelRatio());
    co_await Seconds(std::abs(LevelRatio() - ratio) / levelBar->speed);
}

Routine ResultPopup::ShowItems() {
    // Pass i shows the first i items. The coins get the run's bonus only in ListAllItems, after
    // the last pass.
    for (size_t i = 1; i <= GameController::Instance()->ItemClaimedCollector().size(); ++i) {
        ListItems(i);
        co_await Seconds(deltaShowItems);
    }
    ListAllItems();
}

// Taps are ignored for a moment, so that a player who tapped to skip doesn't also close the result.
Routine ResultPopup::TapEnd() {
    // The lock lasts until this routine ends, so input comes back only once isSkiped_ is true and
    // the hint is visible.
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    co_await Seconds(delayTapEnd);
    txtTapContinue->SetActive(true);
    isSkiped_ = true;
}

void ResultPopup::OnCloseButtonClicked() {
    // TapEnd also sets isSkiped_ when the steps have played to their end without a tap. Then the
    // first tap already closes the popup, after the advert.
    if (isSkiped_)
        AdsManager::ShowInterstitial({this, [this] { BasePopup::OnCloseButtonClicked(); }});
    else
        ShowAll();
}

void DailyResultPopup::OnBack() {
    if (wasBackPressed_)
        return OnCloseButtonClicked();
    wasBackPressed_ = true;
    ShowAll();
}

void ResultPopup::ShowAll() {
    showAnimation.Finish();
    // The steps must stop first. Otherwise they would go on to list fewer items again or open
    // popups for levels over the finished result.
    StopRoutines();
    isSkiped_ = true;
    // A tap can come before ShowLevels has paid the experience. It is paid here, ahead of the bar
    // and the level, which read the new values.
    AddExp();
    header_->SetActive(true);
    header_->transform.SetLocalScale(1);
    levelBar->ForceFillAmountBar(LevelRatio());
    ShowLevel(LevelProgressData::Instance()->GetCurrentLevel());
    LevelProgressData::Instance()->SkipNewLevels();
    menuReward->color.a = kRewardAlpha;
    ListAllItems();
    StartRoutine(TapEnd());
}

// ---- the contents -----------------------------------------------------------------------------------------

void ResultPopup::AddExp() {
    // A trial run gives no experience, so its bar ends where it began.
    if (isAddExp_ || GameController::Instance()->isTrial)
        return;
    isAddExp_ = true;
    LevelProgressData::Instance()->AddExp(GameController::Instance()->Mode().ExpRate(isWin_, isSkiped_));
}

void ResultPopup::ShowLevel(int level) { txtLevlProgress->Set(Format("{0}", level + 1)); }

void ResultPopup::ListAllItems() {
    auto run = GameController::Instance();
    ListItems(run->ItemClaimedCollector().size(), run->Mode().ChipGain());
}

void ResultPopup::ListItems(size_t count, int coinBonus) {
    std::vector<ItemStack> claimed = GameController::Instance()->ItemClaimedCollector();
    // The bonus below looks for coins only in the first place, so the items must be in order of
    // their ids. The vector is a copy, and sorting it leaves the run's own list alone.
    std::sort(claimed.begin(), claimed.end(),
              [](const ItemStack& a, const ItemStack& b) { return a.i < b.i; });
    std::vector<ItemClaim> items;
    for (const ItemStack& item : claimed)
        items.push_back({item.i, item.a});
    if (!items.empty() && items[0].id == ItemId::Coin)
        items[0].amount += coinBonus;
    Ref<LayoutGroup> grid = itemCollection->Get<LayoutGroup>();
    // Eight items still fit the large cells in 4 columns; the ninth switches to 6 columns of small
    // cells.
    bool many = claimed.size() > 8;
    grid->columns = many ? 6 : 4;
    grid->cellSize = many ? Vec2{136, 136} : Vec2{212, 212};
    grid->Arrange();
    itemCollection->SetItems(std::move(items)).Show();
    // Hides the items that appear later, but keeps their places, so that the row doesn't move.
    for (size_t i = 0; i < itemCollection->Rows().size(); ++i)
        itemCollection->Rows()[i]->transform.SetLocalScale(i < count ? 1 : 0);
    SetFrameGear();
}

void ResultPopup::SetFrameGear() {
    // The cast gives null for items that aren't gear, and their rows keep their look.
    for (const Ref<ItemView>& row : itemCollection->Rows())
        if (auto* gear = dynamic_cast<GearHardData*>(row->Model.GetItem().Find()))
            gear->ShowOn(*row, GearRank(gear->id));
}
