#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

class ItemCollectionDisplayer;

// A milestone of the campaign: a wave that brings a reward.
class ProgressRewardUI : public Component {
public:
    Need<Text> zoneIndexText, waveReachText;
    FIELDS(Component, zoneIndexText, waveReachText)
    void UpdateUI(int zoneIndex, int waveReach); // a `waveReach` of -1 hides this object
};

// Shows three milestones: the last one that was claimed, the next one, and the one after that. The player
// claims the reward of the next one here.
class ZoneProgressPopup : public BasePopup {
public:
    Need<ProgressRewardUI> previous, current, next;
    Need<ItemCollectionDisplayer> rewardContainer;
    Need<Text> menuRewardText;   // shown when there are no rewards to list
    Need<Object> currentClaimed; // shown when nothing is left to take
    Need<Text> reachText;
    Need<ButtonExplorer> claimButton;
    Need<Object> halo;
    // Plays after a claim: the milestones move one place to the left, then the new one fades in.
    TweenAnimation slide;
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
