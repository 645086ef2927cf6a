#include "liveops/afk_popup.h"
#include "app/dates.h"
#include "economy/item_view.h"
#include "economy/level_progress_data.h"
#include "economy/reward_popup.h"
#include "liveops/afk_data.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

COMPONENT(AfkPopup);

void AfkPopup::OnCreate() {
    claimButton->onClick.Add(this, [this] { ClaimReward(1, false); });
    claim2Button->onClick.Add(this, [this] { ClaimReward(1, true); });
    watchButton->onClick.Add(this, [this] {
        AdsManager::ShowRewardVideo({this, [this] {
                                         ClaimReward(2, true);
                                         Tracking::TrackingEventRewardAds("afk_x2");
                                     }});
    });
}

// Opens by itself only if there is at least an hour's income. If there is less, the popup can still open
// later that day.
void AfkPopup::SpecialTrigger() {
    constexpr float worthOpening = 3600;
    if (AfkData::Instance()->GetTimeUse() >= worthOpening && AfkData::Instance()->CanSpecialTrigger())
        PopupHUD::Instance()->Show<AfkPopup>();
}

void AfkPopup::OnShow() { StartRoutine(Fill()); }

// Updates the popup every second, because the income grows while it is open, and a film may become ready.
Routine AfkPopup::Fill() {
    for (;; co_await RealSeconds(1))
        Generate();
}

void AfkPopup::Generate() {
    AfkData& store = *AfkData::Instance();
    const bool full = store.Maxable();
    SetTile(store.nameEvent);
    watchButton->SetState(AdsManager::HasRewardVideo());
    finishGroup->SetActive(full);
    unfinishGroup->SetActive(!full);
    SetCloseState(true, !full);
    light->SetActive(full);
    chipPerHourText->Set(Format("+{0}/h", LevelProgressData::Instance()->CoinsIn(1)));
    timeRemainText->Set("AFK Time " + TimeText(store.GetTimeUse()));
    std::vector<ItemClaim> inside = store.Rewards();
    std::erase_if(inside, [](const ItemClaim& reward) { return reward.amount <= 0; });
    rewards->SetItems(std::move(inside)).Show();
}

void AfkPopup::ClaimReward(float multi, bool max) {
    std::vector<ItemClaim> given = AfkData::Instance()->Claim(multi, max);
    OnCloseButtonClicked();
    PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
}
