#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemView;

class ChallengeItem : public View<size_t> { // the slot's index
public:
    Need<Image> icon, card, progressImage, rankImage;
    Picture normalCard, highlightCard, normalFill, highlightFill;
    Need<Text> nameMission, progressText, rankText, timeNextChallenge, skipText;
    Need<ItemView> reward;
    Need<ButtonExplorer> claimButton, gotoButton, skipButton, skipConfirmButton, skipCancelButton,
        watchButton;
    // Shown for a challenge, during the wait for the next one, and while the row asks whether to skip.
    Need<Object> activeGroup, deactiveGroup, skipGroup;
    FIELDS(View<size_t>, icon, card, progressImage, rankImage, normalCard, highlightCard, normalFill,
           highlightFill, nameMission, progressText, rankText, timeNextChallenge, reward, claimButton,
           gotoButton, skipButton, skipConfirmButton, skipCancelButton, watchButton, activeGroup,
           deactiveGroup, skipGroup, skipText)
    void OnCreate() override;
    void OnDisable() override { asks_ = false; }
    void Show() override;

private:
    void Ask(bool skip);
    void WatchVideo();
    bool asks_ = false; // the row asks whether to skip
};
class ChallengeContainer : public CollectionDisplayer<ChallengeItem> {
public:
    FIELDS(CollectionDisplayer<ChallengeItem>)
};

// The second tab of the missions popup.
class ChallengeLayout : public BasePopup {
public:
    Need<ChallengeContainer> challengeItems;
    Need<Image> specialProgressImage;
    Need<Text> progressText, resetText, resetOnDeativeText;
    std::vector<Ref<ItemView>> specialRewards; // the same reward, before and after it was given
    Need<Object> activeGroup, deactiveGroup;   // shown before and after the special reward was given
    FIELDS(BasePopup, challengeItems, specialProgressImage, progressText, resetText, resetOnDeativeText,
           specialRewards, activeGroup, deactiveGroup)

    void Claim(size_t slot);
    void SpecialTrigger() override { TellPeriodsEnd(); } // for a period that ended while the game was closed

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Routine CountDown();
    void UpdateUI();
    void CheckClaimSpecialReward();
    static void TellPeriodsEnd();
};
