#pragma once
#include "economy/toolbar_scaler.h"
#include "foundation/game_action.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class DailyMissionItem : public View<size_t> { // `size_t`: the mission's index
public:
    Need<Image> icon, card, progressImage;
    Need<Text> nameMission, progressText, rewardValue;
    Need<ButtonExplorer> claimButton, gotoButton;
    Need<Object> tick;
    Picture normalCard, highlightCard, normalFill, highlightFill;
    FIELDS(View<size_t>, icon, card, progressImage, nameMission, progressText, rewardValue, claimButton,
           gotoButton, tick, normalCard, highlightCard, normalFill, highlightFill)
    void OnCreate() override;
    void Show() override;
};
class DailyMissionContainer : public CollectionDisplayer<DailyMissionItem> {
public:
    FIELDS(CollectionDisplayer<DailyMissionItem>)
    Event<DailyMissionItem&> onClaim;

protected:
    void OnNewRow(DailyMissionItem& item) override {
        item.claimButton->onClick.Add(this, [this, &item] { onClaim(item); });
    }
};

// A milestone on the points bar.
class DailyMissionProgressItem : public View<size_t> {
public:
    Need<Image> icon;
    Need<Object> tick;
    Need<Text> progressText, amount;
    Color farColor, reachedColor;
    FIELDS(View<size_t>, icon, tick, progressText, amount, farColor, reachedColor)
    void Show() override;
};
class DailyMissionProgressContainer : public CollectionDisplayer<DailyMissionProgressItem> {
public:
    FIELDS(CollectionDisplayer<DailyMissionProgressItem>)
};

// Shows the daily missions. The second tab is a popup of its own, ChallengeLayout, which replaces this one.
class MissionPopup : public BasePopup {
public:
    Need<DailyMissionContainer> missions;
    Need<DailyMissionProgressContainer> milestones;
    Need<Image> progressImage;
    Need<Text> pointsText, resetText;
    std::vector<Ref<Object>> effect; // the stars that fly after a claim
    Need<Object> coinTarget;         // where the stars fly to
    Need<ButtonExplorer> claimAllButton;
    Need<ScrollView> scroll;
    FIELDS(BasePopup, scroll, missions, milestones, progressImage, pointsText, resetText, effect, coinTarget,
           claimAllButton)

    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Routine CountDown();
    void UpdateUI();
    void Progress();
    void Claim(const std::vector<Ref<DailyMissionItem>>& rows);
    Routine FlyStars();
    void ResetEffect();
    Tween filling_;
    std::vector<Tween> flights_;
    bool flying_ = false;
};

// Opens one of the main screens, and then a panel or a popup on it. A locked tab shows the level that unlocks
// it.
class GotoAction : public GameAction {
public:
    ToolBarType tab = ToolBarType::Conqueror;
    std::string panel, popup; // the class of the panel and of the popup to open; both can be empty
    FIELDS(GameAction, tab, panel, popup)
    void Check() const override;
    void Execute(Ref<Object> user, Action<> onCompleted) override;
};
