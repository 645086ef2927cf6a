#include "economy/reward_popup.h"
#include "app/sound_manager.h"
#include "economy/head_panel.h"
#include "economy/item_view.h"
#include "services/rate_us_data.h"
#include "ui/frames/layers.h"

COMPONENT(RewardPopup);

void RewardPopup::Tell(std::vector<ItemClaim>& granted, const std::string& title) {
    if (!granted.empty())
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::exchange(granted, {})).SetTile(title);
}

// Adds up equal items, because `given` can come from several claims.
RewardPopup& RewardPopup::UpdateUI(std::vector<ItemClaim> given) {
    closing_.Cancel(); // the popup can get new rewards while it waits to close
    SetTapState(true, true);
    SetTile(defaultTitle);
    onClose_.Clear();
    given = ItemExtension::Stack(given);
    std::erase_if(given, [](const ItemClaim& item) { return item.amount <= 0; });
    items->SetItems(std::move(given)).Show();
    for (size_t i = 0; i < items->GetAllItem().size(); ++i) {
        Transform& tile = items->Rows()[i]->transform;
        tile.SetLocalScale(0);
        Tween::Scale(tile, {1, 1}, 0.3f).Ease(Ease::OutBack).Unscaled();
    }
    SoundManager::PlayReward();
    return *this;
}

RewardPopup& RewardPopup::AddOnClose(const Action<>& action) {
    onClose_.Add(action);
    return *this;
}

void RewardPopup::OnHide() {
    std::exchange(onClose_, {})();
    RateUsData::Ask();
}

// The rewards start flying to the head panel a moment before the popup closes.
void RewardPopup::OnCloseButtonClicked() {
    if (closing_.Waiting())
        return;
    SetTapState(false, true);
    for (size_t i = 0; i < items->GetAllItem().size(); ++i)
        HeadPanel::Collect(items->GetItem(i), items->Rows()[i]->transform.Position());
    closing_ = AfterReal(0.3f, [this] { BasePopup::OnCloseButtonClicked(); });
}
