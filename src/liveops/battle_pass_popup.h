#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemView;

// One of a level's two rewards.
class BattlePassRewardView : public View<size_t> { // `size_t`: the level, counted from 0
public:
    bool isFree = true;
    Need<Image> card;
    Picture normalCard, claimableCard;
    Need<CanvasGroup> group;
    Need<ItemView> reward;
    Need<Object> lockIcon;
    Need<ButtonExplorer> claimButton;
    FIELDS(View<size_t>, isFree, card, normalCard, claimableCard, group, reward, lockIcon, claimButton)
    void OnCreate() override;
    void Show() override;
};

class BattlePassItem : public View<size_t> {
public:
    Need<Text> indexText, index1Text; // the level's number: one text for complete levels, one for the others
    Need<Object> indexIcon, index1Icon, way;
    std::vector<Ref<BattlePassRewardView>> rewards;
    FIELDS(View<size_t>, indexText, index1Text, indexIcon, index1Icon, way, rewards)
    void Show() override;
};
class BattlePassContainer : public CollectionDisplayer<BattlePassItem> {
public:
    FIELDS(CollectionDisplayer<BattlePassItem>)
};

class BattlePassPopup : public UITweenFrame {
public:
    Need<BattlePassContainer> container;
    Need<ButtonExplorer> closeButton, claimAllButton;
    Need<Text> timeRemain, levelText, seasonText;
    Need<ScrollView> scroll;
    Need<Image> progress;
    FIELDS(UITweenFrame, container, closeButton, claimAllButton, timeRemain, levelText, seasonText, scroll,
           progress)

    void OnCreate() override;
    void UpdateClaimState();
    // Shows the rewards of a season that ended while the game was closed.
    void SpecialTrigger() override { TellSeasonsEnd(); }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateUI();
    void UpdateRemainText();
    static void TellSeasonsEnd();
    CallRef minute_;
};

// Shows the season's progress at home.
class BattlePassSlider : public Component {
public:
    Need<Image> progressImage;
    Need<Object> spreadEffect; // shown while there is a reward to claim
    Need<Text> level, nextLevel, seasonText;
    FIELDS(Component, progressImage, spreadEffect, level, nextLevel, seasonText)

    void OnEnable() override;
};
