/*
 * Fills the daily missions popup and pays out claims. The rows and milestones hold only an index
 * as their Model, and read DailyMissionData afresh whenever they are shown. Both kinds of claim
 * button end in Claim, which applies the missions, sorts the list again and starts the stars. The
 * points bar and the milestones follow later, when FlyStars calls Progress. The stars share
 * flying_ and flights_, which ResetEffect clears. GotoAction closes the popups and opens another
 * screen.
 */
#include "liveops/mission_popup.h"
#include "economy/reward_popup.h"
#include "liveops/daily_mission_data.h"
#include "liveops/home_badges.h"
#include "ui/frames/layers.h"

COMPONENT(DailyMissionItem);
COMPONENT(DailyMissionContainer);
COMPONENT(DailyMissionProgressItem);
COMPONENT(DailyMissionProgressContainer);
COMPONENT(MissionPopup);
ASSET(GotoAction);

static const DailyMissionItemData& Mission(size_t index) {
    return DailyMissionData::Instance()->datas[index];
}

void DailyMissionItem::OnCreate() {
    // Looks the mission up at the click, since UpdateUI can give this row another one.
    gotoButton->onClick.Add(this, [this] { Mission(Model).gotoSource->Execute(); });
}

void DailyMissionItem::Show() {
    const DailyMissionItemData& mission = Mission(Model);
    const bool claimable = mission.CanApply(),
               canGo = !claimable && !mission.isComplete && mission.gotoSource;
    icon->picture = mission.icon;
    nameMission->Set(mission.nameMission);
    progressText->Set(Format("{0}/{1}", mission.pointProgress, mission.pointTarget));
    rewardValue->Set(Format("{0}", mission.reward.amount));
    progressImage->fillAmount = float(mission.pointProgress) / float(mission.pointTarget);
    progressImage->picture = claimable ? highlightFill : normalFill;
    card->picture = claimable ? highlightCard : normalCard;
    tick->SetActive(mission.isComplete);
    claimButton->object.SetActive(claimable);
    gotoButton->object.SetActive(canGo);
    // `canGo` is tested first because gotoSource can be null.
    gotoButton->SetState(canGo && mission.gotoSource->Unlocked());
}

void DailyMissionProgressItem::Show() {
    const DailyMissionData& missions = *DailyMissionData::Instance();
    const DailyMissionProgressItemData& milestone = missions.progressDatas[Model];
    icon->object.SetActive(!milestone.rewards.empty());
    amount->object.SetActive(!milestone.rewards.empty());
    if (!milestone.rewards.empty()) {
        icon->picture = milestone.rewards[0].GetItem()->icon;
        amount->Set(Format("{0}", milestone.rewards[0].amount));
    }
    progressText->Set(Format("{0}", milestone.target));
    const bool reached = missions.PointProgress() >= milestone.target;
    progressText->color = reached ? reachedColor : farColor;
    tick->SetActive(reached);
}

// ---- the popup --------------------------------------------------------------------------------------------

void MissionPopup::OnCreate() {
    missions->onClaim.Add(this, [this](DailyMissionItem& row) { Claim({&row}); });
    claimAllButton->onClick.Add(this, [this] { Claim(missions->Rows()); });
}

void MissionPopup::OnShow() {
    SetTile(DailyMissionData::Instance()->nameEvent);
    ResetEffect();
    UpdateUI();
    Progress();
    scroll->SetNormalizedPosition({0, 1});
    StartRoutine(CountDown());
}

// This can cut FlyStars short, which leaves flying_ set and stars in the air. The ResetEffect in
// OnShow clears that; otherwise later claims would start no stars.
void MissionPopup::OnHide() {
    StopRoutines();
    HomeBadges::Missions().onUpdate();
}

Routine MissionPopup::CountDown() {
    for (;; co_await RealSeconds(1))
        resetText->Set("Reset in " + TimeToMidnightText());
}

// Sorts the list: first the claimable missions in reverse order, then the unfinished ones, then the claimed
// ones.
static int PlaceInList(size_t mission) {
    // With five missions, of which 1 and 3 are claimable and 0 is claimed, the keys are 1, -2, 0,
    // -4, 0, so the list runs 3, 1, 2, 4, 0. The stable sort keeps 2 before 4.
    if (Mission(mission).CanApply())
        return -1 - int(mission);
    return Mission(mission).isComplete ? 1 : 0;
}

void MissionPopup::UpdateUI() {
    const DailyMissionData& data = *DailyMissionData::Instance();
    std::vector<size_t> order(data.datas.size());
    std::iota(order.begin(), order.end(), size_t(0));
    std::ranges::stable_sort(order, {}, PlaceInList);
    missions->SetItems(std::move(order)).Show();
    claimAllButton->SetState(data.Claimable());
}

void MissionPopup::Progress() {
    const DailyMissionData& data = *DailyMissionData::Instance();
    std::vector<size_t> places(data.progressDatas.size());
    std::iota(places.begin(), places.end(), size_t(0));
    milestones->SetItems(std::move(places)).Show();
    pointsText->Set(Format("{0}", data.PointProgress()));
    // The bar grows with an animation, but shrinks at once.
    const float share = float(data.PointProgress()) / float(data.pointTarget);
    // The duration equals the distance, so the bar grows at one full length per second: from 0.2
    // to 0.6 takes 0.4 seconds. If the share is below the shown fill, std::min cuts the bar to it
    // and the duration is 0. The old tween is killed first, or both would set the fill.
    filling_.Kill();
    progressImage->fillAmount = std::min(progressImage->fillAmount, share);
    filling_ =
        Tween::Fill(*progressImage, share, share - progressImage->fillAmount).Ease(Ease::Linear).Unscaled();
}

// Claims all `rows`, and shows all their rewards in one popup.
void MissionPopup::Claim(const std::vector<Ref<DailyMissionItem>>& rows) {
    // All Apply calls must finish before UpdateUI: it sorts the list again, so a row's Model can
    // then mean another mission.
    std::vector<ItemClaim> given;
    for (const Ref<DailyMissionItem>& row : rows)
        for (const ItemClaim& reward : DailyMissionData::Instance()->Apply(row->Model))
            given.push_back(reward);
    UpdateUI();
    // A claim during a flight starts no second one. The running FlyStars still covers it, because
    // Progress reads the points at the end.
    if (!flying_)
        StartRoutine(FlyStars());
    if (!given.empty())
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
}

// Lets stars fly to the bar. The bar grows when the last star has landed.
Routine MissionPopup::FlyStars() {
    constexpr float flight = 1.5f;
    flying_ = true;
    for (const Ref<Object>& star : effect) {
        // The star is placed while still hidden, so its jump back from the target isn't seen.
        star->Get<Rect>()->SetAnchoredPosition({Random::Range(-100.0f, 100.0f), -100});
        co_await Seconds(Random::Range(0.0f, 0.3f));
        star->SetActive(true);
        const float size = Random::Range(1.0f, 2.0f);
        flights_.push_back(Tween::Scale(star->transform, {size, size}, 0.5f));
        flights_.push_back(Tween::Position(star->transform, coinTarget->transform.Position(), flight));
        flights_.back().Ease(Ease::InExpo).OnComplete(this, [star] { star->SetActive(false); });
    }
    if (!effect.empty())
        co_await RealSeconds(flight);
    ResetEffect();
    Progress();
}

void MissionPopup::ResetEffect() {
    flying_ = false;
    for (Tween& flight : std::exchange(flights_, {}))
        flight.Kill();
    // A flight that was cut short hasn't hidden its star or finished its scaling, so both are set
    // back here.
    for (const Ref<Object>& star : effect) {
        star->SetActive(false);
        star->transform.SetLocalScale(1);
    }
}

void GotoAction::Check() const {
    HUD::RequireFrame(panel);
    HUD::RequireFrame(popup);
}

void GotoAction::Execute(Ref<Object>, Action<>) {
    // Must come before the new popup is shown, or it would close that one too. The result tells
    // whether the new popup takes the place of an open one.
    const bool replaces = PopupHUD::Instance()->HideAll() > 0;
    ToolbarScaler::Instance()->ShowPanel(tab);
    if (!panel.empty())
        PanelHUD::Instance()->Show(panel, {.pauseCurrent = true});
    if (!popup.empty())
        PopupHUD::Instance()->Show(popup, {.instant = replaces});
}
