#include "runs/hud/result_popup.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "runs/game_controller.h"

COMPONENT(ResultPopup);

static float LevelRatio() {
    auto account = LevelProgressData::Instance();
    return float(account->OwnedExp()) / float(account->GetMaxExpInLevel());
}

void ResultPopup::OnShow() {
    isAddExp_ = isSkiped_ = false;
    headerWin->SetActive(false);
    headerLose->SetActive(false);
    txtTapContinue->SetActive(false);
    ShowItems(0);
    ShowLevel(LevelProgressData::Instance()->GetCurrentLevel());
    levelBar->ForceFillAmountBar(LevelRatio());
    StartRoutine(Story());
}

ResultPopup& ResultPopup::SetWin(bool isWin) {
    isWin_ = isWin;
    return *this;
}
ResultPopup& ResultPopup::SetWave(int zoneIndex, int waveIndex) {
    txtReachLevel->Set(GameController::Instance()->isTrial
                           ? "Trial"
                           : Format("Zone {0} - {1}", zoneIndex + 1, waveIndex + 1));
    return *this;
}

Routine ResultPopup::Story() {
    co_await Seconds(delayShowHeader);
    Object& header = isWin_ ? *headerWin : *headerLose;
    header.SetActive(true);
    header.transform.SetLocalScale(0.5f);
    Tween::Scale(header.transform, {1, 1}, 0.3f).Ease(Ease::OutBack);

    co_await Seconds(delayShowLevelBar);
    int level = LevelProgressData::Instance()->GetCurrentLevel();
    float ratio = LevelRatio();
    AddExp();
    for (int reached = LevelProgressData::Instance()->GetCurrentLevel(); level < reached; ratio = 0) {
        levelBar->FillBar(ratio, 1);
        co_await Seconds((1 - ratio) / levelBar->speed);
        ShowLevel(++level);
    }
    levelBar->FillBar(ratio, LevelRatio());

    co_await Seconds(delayShowItems);
    for (size_t i = 1; i <= GameController::Instance()->ItemClaimedCollector().size(); ++i) {
        ShowItems(i);
        co_await Seconds(deltaShowItems);
    }
    co_await Seconds(delayTapEnd);
    txtTapContinue->SetActive(true);
    isSkiped_ = true;
}

void ResultPopup::AddExp() {
    if (std::exchange(isAddExp_, true) || GameController::Instance()->isTrial)
        return;
    LevelProgressData::Instance()->AddExp(GameController::Instance()->Mode().ExpRate(isWin_, isSkiped_));
}

void ResultPopup::ShowLevel(int level) { txtLevlProgress->Set(Format("{0}", level + 1)); }

void ResultPopup::ShowItems(size_t count) {
    std::vector<ItemStack> claimed = GameController::Instance()->ItemClaimedCollector();
    std::sort(claimed.begin(), claimed.end(),
              [](const ItemStack& a, const ItemStack& b) { return a.i < b.i; });
    std::vector<ItemClaim> shown;
    for (size_t i = 0; i < std::min(count, claimed.size()); ++i)
        shown.push_back({claimed[i].i, claimed[i].a});
    if (!shown.empty() && shown[0].id == ItemId::Coin) // with the bonus that the run's end has paid
        shown[0].amount += GameController::Instance()->Mode().ChipGain();
    itemCollection->SetItems(std::move(shown)).Show();
}

void ResultPopup::OnCloseButtonClicked() {
    if (isSkiped_) {
        BasePopup::OnCloseButtonClicked();
        return;
    }
    StopRoutines();
    isSkiped_ = true;
    AddExp();
    (isWin_ ? headerWin : headerLose)->SetActive(true);
    (isWin_ ? headerWin : headerLose)->transform.SetLocalScale(1);
    levelBar->ForceFillAmountBar(LevelRatio());
    ShowLevel(LevelProgressData::Instance()->GetCurrentLevel());
    ShowItems(GameController::Instance()->ItemClaimedCollector().size());
    txtTapContinue->SetActive(true);
}
