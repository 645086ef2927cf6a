#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemView;

class ChallengeItem : public View<size_t> { // `size_t`: the slot's index
public:
    Need<Image> icon, card, progressImage, rankImage;
    Picture normalCard, highlightCard, normalFill, highlightFill;
    Need<Text> nameMission, progressText, rankText, timeNextChallenge, skipText;
    Need<ItemView> reward;
    Need<ButtonExplorer> claimButton, gotoButton, skipButton, skipConfirmButton, skipCancelButton,
        watchButton;
    // `activeGroup` shows the challenge, `deactiveGroup` the time until the next challenge, and `skipGroup`
    // the question whether to skip the challenge.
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
    bool asks_ = false; // the row asks whether to skip the challenge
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
    // Both show the special reward: the first before it is given, the second afterwards.
    std::vector<Ref<ItemView>> specialRewards;
    // `activeGroup` is shown until the special reward is given, `deactiveGroup` afterwards.
    Need<Object> activeGroup, deactiveGroup;
    FIELDS(BasePopup, challengeItems, specialProgressImage, progressText, resetText, resetOnDeativeText,
           specialRewards, activeGroup, deactiveGroup)

    void Claim(size_t slot);
    // Shows the rewards of a period that ended while the game was closed.
    void SpecialTrigger() override { TellPeriodsEnd(); }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Routine CountDown();
    void UpdateUI();
    void CheckClaimSpecialReward();
    static void TellPeriodsEnd();
};
