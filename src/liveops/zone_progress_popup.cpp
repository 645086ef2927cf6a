/*
 * Shows the first unclaimed milestone of the campaign between its neighbours, and pays out its
 * reward. Milestone is asked afresh each time and gives a pointer into the account's rewards, so
 * setting `claimed` in OnClaim moves the popup one step on. UpdateUI then draws the new state, but
 * enables the button only half a second later. ZoneProgressClaimableCondition uses the same two
 * checks, so it agrees with the popup.
 */
#include "liveops/zone_progress_popup.h"
#include "economy/inventory.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "economy/reward_popup.h"
#include "foundation/game_action.h"
#include "liveops/home_badges.h"
#include "runs/campaign/conqueror_data.h"
#include "ui/frames/layers.h"

COMPONENT(ProgressRewardUI);
COMPONENT(ZoneProgressPopup);

// The first milestone that the player hasn't claimed; null if there is none.
static LevelProcessReward* Milestone() {
    LevelProgressData& account = *LevelProgressData::Instance();
    const int first = account.GetMinLevelClaimable();
    return first < 0 ? nullptr : &account.rewards[size_t(first)];
}
static bool IsReached(const LevelProcessReward& milestone) {
    const ConquerorData& campaign = *ConquerorData::Instance();
    // Milestones count zones from 1, but unlockZoneIndex counts from 0. With an index of 2,
    // `newest` is 3: a milestone in zone 2 is reached whatever its wave, one in zone 3 depends on
    // zoneDatas[2].highestWave, and one in zone 4 isn't reached.
    const int newest = campaign.unlockZoneIndex + 1;
    return !milestone.ComingSoon() &&
           (milestone.zone < newest ||
            (milestone.zone == newest &&
             campaign.zoneDatas[size_t(newest) - 1].highestWave >= milestone.wave));
}
CONDITION(ZoneProgressClaimableCondition) { return Milestone() && IsReached(*Milestone()); }

void ProgressRewardUI::UpdateUI(int zoneIndex, int waveReach) {
    object.SetActive(zoneIndex >= 0 && waveReach >= 0);
    zoneIndexText->Set(Format("Zone {0}", zoneIndex));
    waveReachText->Set(Format("{0}", waveReach));
}

void ZoneProgressPopup::OnCreate() { claimButton->onClick.Add(this, &ZoneProgressPopup::OnClaim); }

void ZoneProgressPopup::UpdateUI() {
    const LevelProgressData& account = *LevelProgressData::Instance();
    const auto before = account.GetPreLevelClaimable(), now = account.GetCurrentLevelClaimable(),
               after = account.GetNextLevelClaimable();
    SetTile("Zone Rewards");
    previous->UpdateUI(before.zone, before.wave);
    current->UpdateUI(now.zone, now.wave);
    next->UpdateUI(after.zone, after.wave);

    const LevelProcessReward* milestone = Milestone();
    const bool isThere = milestone && !milestone->ComingSoon(), isReached = isThere && IsReached(*milestone);
    std::vector<ItemClaim> rewards;
    if (isThere)
        rewards.assign(milestone->itemRewards.begin(), milestone->itemRewards.end());
    rewardContainer->SetItems(std::move(rewards)).Show();
    menuRewardText->object.SetActive(!isThere);
    menuRewardText->Set(milestone ? "Coming Soon" : "All rewards claimed");
    currentClaimed->SetActive(!milestone);
    claimButton->object.SetActive(isThere);
    reachText->Set(Format("Reach Zone {0}, Wave {1}", now.zone, now.wave));

    // Disables the button for half a second, until the markers stand still. Otherwise a second tap could
    // claim the next milestone before the player has seen it.
    SetClaimState(false);
    reachText->object.SetActive(false);
    // A call still waiting from an earlier UpdateUI holds the old isReached, and could enable the
    // button for the wrong milestone.
    settling_.Cancel();
    settling_ = AfterReal(0.5f, [this, isThere, isReached] {
        SetClaimState(isReached);
        reachText->object.SetActive(isThere && !isReached);
        HomeBadges::Gifts().onUpdate();
    });
}

void ZoneProgressPopup::SetClaimState(bool isReached) {
    claimButton->SetState(isReached);
    halo->SetActive(isReached);
}

void ZoneProgressPopup::OnClaim() {
    // The button is enabled only for a reached milestone, so there is one here. The reference is
    // kept because Milestone() gives the next one once `claimed` is set.
    LevelProcessReward& milestone = *Milestone();
    claimButton->SetState(false);
    milestone.claimed = true;
    Inventory::Instance()->Add(milestone.itemRewards, "progress_reward");
    // UpdateUI waits until the reward popup closes, so that the player sees the slide. The claim
    // button stays disabled until then.
    PopupHUD::Instance()
        ->Show<RewardPopup>()
        ->UpdateUI({milestone.itemRewards.begin(), milestone.itemRewards.end()})
        .AddOnClose({this, [this] {
                         UpdateUI();
                         slide.Play();
                     }});
}
