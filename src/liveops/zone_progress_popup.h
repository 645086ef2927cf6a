#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

class ItemCollectionDisplayer;

// A place in the campaign that brings a reward.
class ProgressRewardUI : public Component {
public:
    Need<Text> zoneIndexText, waveReachText;
    FIELDS(Component, zoneIndexText, waveReachText)
    void UpdateUI(int zoneIndex, int waveReach); // -1: there is none
};

// The campaign's rewards, one after another: the last one taken, the next one, and the one behind it.
class ZoneProgressPopup : public BasePopup {
public:
    Need<ProgressRewardUI> previous, current, next;
    Need<ItemCollectionDisplayer> rewardContainer;
    Need<Text> menuRewardText;   // in place of rewards
    Need<Object> currentClaimed; // shown when nothing is left to take
    Need<Text> reachText;
    Need<ButtonExplorer> claimButton;
    Need<Object> halo;
    TweenAnimation slide; // after a claim: the markers move one place to the left, then the next one fades in
    FIELDS(BasePopup, previous, current, next, rewardContainer, menuRewardText, currentClaimed, reachText,
           claimButton, halo, slide)

    void OnCreate() override;

protected:
    void OnShow() override { UpdateUI(); }

private:
    void UpdateUI();
    void SetClaimState(bool isReached);
    void OnClaim();
    CallRef settling_;
};
