#pragma once
#include "economy/item.h"
#include "ui/frames/base_popup.h"

class ItemCollectionDisplayer;

// Shows the rewards that the player has just got. It grants nothing itself:
//
//     PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(ItemExtension::Claim(rewards));
class RewardPopup : public BasePopup {
public:
    Need<ItemCollectionDisplayer> items;
    std::string defaultTitle = "REWARDS";
    FIELDS(BasePopup, items, defaultTitle)

    // Shows the rewards in `granted`, if there are any, and empties the list.
    static void Tell(std::vector<ItemClaim>& granted, const std::string& title);

    RewardPopup& UpdateUI(std::vector<ItemClaim> given);
    // Each action runs once, in the order in which they were added.
    RewardPopup& AddOnClose(const Action<>& action);
    void OnCloseButtonClicked() override;

protected:
    void OnHide() override;

private:
    Event<> onClose_;
    CallRef closing_;
};
