/*
 * Draws the challenges tab and its rows, and passes the player's taps on to ChallengeData. While
 * the popup is open, a routine lets the data renew itself once a second and then redraws
 * everything, so a row remembers little more than its slot index and whether it is asking about a
 * skip. A claim goes from the row up to the popup, which applies it, opens the reward popup and
 * checks the special reward when that one closes. Skips and videos go from the row straight to the
 * data.
 */
#include "liveops/challenge_layout.h"
#include "economy/item_view.h"
#include "economy/reward_popup.h"
#include "liveops/challenge_data.h"
#include "liveops/home_badges.h"
#include "services/ads_manager.h"
#include "ui/frames/layers.h"

COMPONENT(ChallengeItem);
COMPONENT(ChallengeContainer);
COMPONENT(ChallengeLayout);

static std::string OutOf(int number, int all) {
    return Format("{0}<color=#9FB0D8>/{1}</color>", number, all);
}

// "3 hours", "1 hour" or "90 minutes".
static std::string DelayText(int seconds) {
    // Only whole hours are told in hours. Other values become minutes, rounded up: 5400 isn't a
    // multiple of 3600, so it gives (5400 + 59) / 60 = 90 minutes, and 61 seconds give 2 minutes.
    const bool isHours = seconds % 3600 == 0;
    const int number = isHours ? seconds / 3600 : (seconds + 59) / 60;
    return Format("{0} {1}{2}", number, isHours ? "hour" : "minute", number == 1 ? "" : "s");
}

void ChallengeItem::OnCreate() {
    // The delay is read once, when the row is created, and Show() doesn't set this text again.
    skipText->Set("Skip this one?\nThe next comes in " + DelayText(ChallengeData::Instance()->delayTime) +
                  ".");
    // The handlers read `Model` at the time of the tap, so a row that was given another slot acts
    // on the new one.
    claimButton->onClick.Add(this, [this] { object.GetInParents<ChallengeLayout>()->Claim(Model); });
    gotoButton->onClick.Add(this,
                            [this] { ChallengeData::Instance()->Challenge(Model).gotoSource->Execute(); });
    skipButton->onClick.Add(this, [this] { Ask(true); });
    skipCancelButton->onClick.Add(this, [this] { Ask(false); });
    skipConfirmButton->onClick.Add(this, [this] {
        ChallengeData::Instance()->Skip(Model);
        Ask(false);
    });
    watchButton->onClick.Add(this, &ChallengeItem::WatchVideo);
}

void ChallengeItem::Ask(bool skip) {
    asks_ = skip;
    Show();
}

void ChallengeItem::WatchVideo() {
    AdsManager::ShowRewardVideo({this, [this] {
                                     ChallengeData::Instance()->GetOneChallenge(Model, true);
                                     // Redraws at once instead of at the next pass of CountDown().
                                     Show();
                                 }});
}

void ChallengeItem::Show() {
    const ChallengeData& data = *ChallengeData::Instance();
    const ChallengeItemData& challenge = data.Challenge(Model);
    const bool open = data.IsOpen(Model), claimable = data.CanApply(Model);
    // The question survives the redraw of each second, but ends as soon as the slot closes or its
    // challenge can be claimed.
    asks_ = asks_ && open && !claimable;
    activeGroup->SetActive(open && !asks_);
    deactiveGroup->SetActive(!open);
    skipGroup->SetActive(asks_);
    timeNextChallenge->Set(TimeText(float(data.SecondsToNext(Model) % 86400)));
    watchButton->SetState(!open && AdsManager::HasRewardVideo());

    icon->picture = challenge.icon;
    rankImage->color = challenge.rank->Color;
    rankText->Set(challenge.rank->Name);
    nameMission->Set(challenge.nameMission);
    // The row has room for one reward, so the challenge's list must have at least one entry.
    reward->SetModel(challenge.Rewards()[0]).Show();
    progressText->Set(OutOf(data.Progress(Model), challenge.pointTarget));
    // Divided as floats, because 3 / 4 as integers would leave the bar empty instead of at 0.75.
    // The target must not be 0.
    progressImage->fillAmount = float(data.Progress(Model)) / float(challenge.pointTarget);
    progressImage->picture = claimable ? highlightFill : normalFill;
    card->picture = claimable ? highlightCard : normalCard;
    claimButton->object.SetActive(claimable);
    skipButton->object.SetActive(!claimable);
    gotoButton->object.SetActive(!claimable && challenge.gotoSource);
    // A challenge may have no source, so the pointer is tested before Unlocked() is called.
    gotoButton->SetState(challenge.gotoSource && challenge.gotoSource->Unlocked());
}

// ---- the popup --------------------------------------------------------------------------------------------

void ChallengeLayout::OnShow() {
    SetTile(ChallengeData::Instance()->nameEvent);
    StartRoutine(CountDown());
    // Gives a special reward that is already due when the popup opens, without waiting for another
    // claim.
    CheckClaimSpecialReward();
}

void ChallengeLayout::OnHide() {
    StopRoutines();
    // CountDown() has cleared the flag for new challenges in the meantime, so the badges are
    // refreshed as the popup closes.
    HomeBadges::Missions().onUpdate();
}

Routine ChallengeLayout::CountDown() {
    // The wait is the loop's step, so the first pass doesn't wait. UpdateUI() comes last in the
    // pass, to draw what the calls before it have changed.
    for (;; co_await RealSeconds(1)) {
        ChallengeData& data = *ChallengeData::Instance();
        if (data.IsReset())
            TellPeriodsEnd();
        data.GetAlreadyFullChallenge();
        data.IsFirstOpen(); // clears the badge's flag, because the player now sees the new challenges
        UpdateUI();
    }
}

void ChallengeLayout::UpdateUI() {
    const ChallengeData& data = *ChallengeData::Instance();
    // Rounded up to whole minutes.
    const int minutes = std::max(data.DaysLeft() * 24 * 60 + int(SecondsToMidnight()) / 60 + 1, 0);
    const std::string left = Format("{0}d {1}h {2}m", minutes / (24 * 60), minutes / 60 % 24, minutes % 60);
    resetText->Set("Reset in " + left);
    resetOnDeativeText->Set(left);
    activeGroup->SetActive(!data.IsComplete());
    deactiveGroup->SetActive(data.IsComplete());
    for (const Ref<ItemView>& special : specialRewards)
        special->SetModel(data.specialReward[0]).Show();
    progressText->Set(OutOf(data.PointProgress(), data.pointTarget));
    specialProgressImage->fillAmount = float(data.PointProgress()) / float(data.pointTarget);

    // The rows get only the indices 0 to maxChallenge - 1, for open and closed slots alike. Each
    // row looks up its own slot, so a redraw shows the current data.
    std::vector<size_t> slots(size_t(data.maxChallenge));
    std::iota(slots.begin(), slots.end(), size_t(0));
    challengeItems->SetItems(std::move(slots)).Show();
}

void ChallengeLayout::TellPeriodsEnd() {
    RewardPopup::Tell(ChallengeData::Instance()->leftOver, "CHALLENGES ENDED");
}

// Shows the challenge's reward in a popup. When the player closes the popup, he gets the special reward if he
// has enough points.
void ChallengeLayout::Claim(size_t slot) {
    std::vector<ItemClaim> given = ChallengeData::Instance()->Apply(slot);
    if (given.empty())
        return;
    PopupHUD::Instance()
        ->Show<RewardPopup>()
        ->UpdateUI(std::move(given))
        .AddOnClose({this, &ChallengeLayout::CheckClaimSpecialReward});
    // Redraws the tab behind the reward popup at once, so the claimed row doesn't wait for the
    // next second.
    UpdateUI();
}

void ChallengeLayout::CheckClaimSpecialReward() {
    // ChallengeData decides whether the reward is due. An empty list means that nothing was given,
    // so no popup opens.
    std::vector<ItemClaim> given = ChallengeData::Instance()->CheckClaimSpecialReward();
    if (given.empty())
        return;
    PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
    UpdateUI();
}
