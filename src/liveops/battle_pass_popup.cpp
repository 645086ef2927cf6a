/*
 * Draws the battle pass, both as a full popup and as a small progress display. The row and reward
 * views hold just a level's index and look up its state in BattlePassData when they are shown, so
 * they must be shown again after a claim. While the popup is open, a timer that renews itself
 * updates the remaining time and starts the next season when the current one is over.
 */
#include "liveops/battle_pass_popup.h"
#include "economy/head_panel.h"
#include "economy/item_view.h"
#include "economy/reward_popup.h"
#include "economy/toolbar_scaler.h"
#include "liveops/battle_pass_data.h"
#include "ui/frames/layers.h"
#include "ui/ui_helper.h"

COMPONENT(BattlePassRewardView);
COMPONENT(BattlePassItem);
COMPONENT(BattlePassContainer);
COMPONENT(BattlePassPopup);
COMPONENT(BattlePassSlider);

static void ShowRewards(std::vector<ItemClaim> given) {
    // A claim can give nothing, and then no empty reward popup should appear.
    if (!given.empty())
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
}

void BattlePassRewardView::OnCreate() {
    claimButton->onClick.Add(this, [this] {
        // After a single claim, this view and the state of the claim-all button are refreshed. A
        // full UpdateUI would also move the scroll position away from where the player is.
        ShowRewards(BattlePassData::Instance()->Claim(Model, isFree));
        Show();
        object.GetInParents<BattlePassPopup>()->UpdateClaimState();
    });
}

void BattlePassRewardView::Show() {
    const BattlePassData& pass = *BattlePassData::Instance();
    const BattlePassItemData& level = pass.datas[Model];
    const bool claimable = pass.Claimable(Model, isFree);
    reward->SetModel(isFree ? level.freeReward : level.purchaseReward).Show();
    card->picture = claimable ? claimableCard : normalCard;
    // A complete level whose reward can't be claimed has already paid it out, so the card is
    // dimmed. A locked level keeps full opacity and shows the lock instead.
    group->alpha = level.isComplete && !claimable ? 0.3f : 1;
    lockIcon->SetActive(!level.isComplete);
    claimButton->object.SetActive(claimable);
}

void BattlePassItem::Show() {
    const bool complete = BattlePassData::Instance()->datas[Model].isComplete;
    for (const Ref<Text>& text : {indexText, index1Text})
        text->Set(Format("{0}", Model + 1));
    indexIcon->SetActive(complete);
    index1Icon->SetActive(!complete);
    way->SetActive(complete);
    for (const Ref<BattlePassRewardView>& reward : rewards)
        reward->SetModel(Model).Show();
}

// ---- the popup --------------------------------------------------------------------------------------------

void BattlePassPopup::OnCreate() {
    closeButton->onClick.Add(this, [this] { PanelHUD::Instance()->Hide(this); });
    claimAllButton->onClick.Add(this, [this] {
        ShowRewards(BattlePassData::Instance()->ClaimAvailable());
        UpdateUI();
    });
}

void BattlePassPopup::OnShow() {
    UpdateUI();
    UpdateRemainText();
    ToolbarScaler::Instance()->SetActive(false);
    HeadHUD::Instance()->HideAll();
}
void BattlePassPopup::OnHide() {
    // The timer starts itself again after each run, so it would go on after the popup is hidden.
    // The toolbar and the head panel, which OnShow took away, are brought back here too.
    minute_.Cancel();
    ToolbarScaler::Instance()->SetActive(true);
    HeadHUD::Instance()->Show<HeadPanel>();
}

// The first level with a reward to claim, otherwise the level that is being filled.
static size_t LevelToSee() {
    const BattlePassData& pass = *BattlePassData::Instance();
    for (size_t level = 0; level < pass.datas.size(); ++level)
        if (pass.Claimable(level, true) || pass.Claimable(level, false))
            return level;
    // When the whole pass is complete, Progress equals the number of levels, which is one past the
    // last row. With 30 levels, 30 becomes 29.
    return std::min(size_t(pass.Progress()), pass.datas.size() - 1);
}

void BattlePassPopup::UpdateUI() {
    const BattlePassData& pass = *BattlePassData::Instance();
    // The items are the plain indices 0, 1, 2 and so on, which become the Model of the rows.
    std::vector<size_t> levels(pass.datas.size());
    std::iota(levels.begin(), levels.end(), size_t(0));
    // The rows must be filled first, because the scroll position below is calculated from one of
    // them.
    container->SetItems(std::move(levels)).Show();
    UpdateClaimState();
    scroll->SetNormalizedPosition({0, UIHelper::GetVerticalNormalizedPositionAt(
                                          *scroll, *container->Rows()[LevelToSee()]->Get<Rect>())});
    progress->fillAmount = pass.Ratio();
    levelText->Set(Format("{0}", pass.Progress()));
    seasonText->Set(Format("Season {0}", pass.seasonIndex));
}

void BattlePassPopup::UpdateClaimState() {
    claimAllButton->SetState(BattlePassData::Instance()->Claimable());
}

// The unit is darker than its number. In one colour, "29d11h" looks like "29d1 1h", because all digits are
// equally wide.
static std::string TimePart(int number, const char* unit) {
    return Format("{0}<color=grey>{1}</color>", number, unit);
}

void BattlePassPopup::UpdateRemainText() {
    BattlePassData& pass = *BattlePassData::Instance();
    // The season can end while the popup is open, so this is checked at each update, before the
    // time is calculated.
    if (pass.IsReset()) {
        UpdateUI();
        TellSeasonsEnd();
    }
    // TimeLeft counts from the start of today, so today's full day is replaced by what remains of
    // it. If the season ends in 2 days and it is 18:00, this gives 172800 - 86400 + 21600 = 108000
    // seconds, shown as "1d6h".
    const int left = std::max(pass.TimeLeft() - 86400 + int(SecondsToMidnight()), 0);
    const int hours = left / 3600, minutes = left / 60 % 60;
    timeRemain->Set("This season ends in " +
                    (hours >= 24   ? TimePart(hours / 24, "d") + TimePart(hours % 24, "h")
                     : hours > 0   ? TimePart(hours, "h") + TimePart(minutes, "m")
                     : minutes > 0 ? TimePart(minutes, "m") + TimePart(left % 60, "s")
                                   : TimePart(left, "s")));
    minute_ = AfterReal(60, [this] { UpdateRemainText(); });
}

void BattlePassPopup::TellSeasonsEnd() {
    RewardPopup::Tell(BattlePassData::Instance()->leftOver, "SEASON ENDED");
}

// ---- at home ----------------------------------------------------------------------------------------------

void BattlePassSlider::OnEnable() {
    const BattlePassData& pass = *BattlePassData::Instance();
    const int done = pass.Progress();
    spreadEffect->SetActive(pass.Claimable());
    seasonText->Set(Format("Season {0}", pass.seasonIndex));
    level->Set(Format("{0}", done));
    nextLevel->Set(Format("{0}", done + 1));
    // After the last level there is no next one, and the number set above would be one too high.
    nextLevel->object.SetActive(done < int(pass.datas.size()));
    progressImage->fillAmount = pass.Ratio();
}
