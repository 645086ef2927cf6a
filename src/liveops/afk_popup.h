#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

class ItemCollectionDisplayer;

// Shows the idle income and pays it out.
class AfkPopup : public BasePopup {
public:
    Need<Text> chipPerHourText, timeRemainText;
    Need<ItemCollectionDisplayer> rewards;
    Need<ButtonExplorer> claimButton;               // shown until the idle income is at its maximum
    Need<ButtonExplorer> claim2Button, watchButton; // shown when the idle income is at its maximum
    Need<Object> finishGroup, unfinishGroup, light;
    FIELDS(BasePopup, chipPerHourText, timeRemainText, rewards, claimButton, claim2Button, watchButton,
           finishGroup, unfinishGroup, light)

    void OnCreate() override;
    void SpecialTrigger() override;

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }

private:
    Routine Fill();
    void Generate();
    void ClaimReward(float multi, bool max);
};
