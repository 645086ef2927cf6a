#pragma once
#include "economy/item.h"
#include "ui/frames/base_popup.h"

class ItemCollectionDisplayer;

// Lists what the player has just been given. It grants nothing itself:
//
//     PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(ItemExtension::Claim(rewards));
class RewardPopup : public BasePopup {
public:
    Need<ItemCollectionDisplayer> items;
    std::string defaultTitle = "REWARDS";
    FIELDS(BasePopup, items, defaultTitle)

    // Lists what was granted while the player was elsewhere, if anything, and forgets it.
    static void Tell(std::vector<ItemClaim>& granted, const std::string& title);

    RewardPopup& UpdateUI(std::vector<ItemClaim> given);
    RewardPopup& AddOnClose(const Action<>& action); // each action runs once, in the order of adding
    void OnCloseButtonClicked() override;

protected:
    void OnHide() override;

private:
    Event<> onClose_;
    CallRef closing_;
};
