#pragma once
#include "foundation/game_action.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

struct BuyEnergyData;

// Sells energy for gems. A few times a day, the player can also get some for watching a video.
class MoreEnergyPopup : public BasePopup {
public:
    Need<ButtonExplorer> buyByGemButton, buyByAds;
    Need<Text> remainText, rewardBuyByGemText, rewardBuyByAdsText;
    Need<Text> energyText;   // the amount just bought
    TweenAnimation energyUI; // makes `energyText` rise and fade
    FIELDS(BasePopup, buyByGemButton, buyByAds, remainText, rewardBuyByGemText, rewardBuyByAdsText,
           energyText, energyUI)

    void OnCreate() override;

protected:
    void OnShow() override { UpdateUI(); }

private:
    void UpdateUI();
    void BuyByGem();
    void BuyByAds();
    static void Give(const BuyEnergyData& offer, std::string_view position);
};

class OpenBuyEnergyAction : public GameAction {
public:
    FIELDS(GameAction)
    void Execute(Ref<Object> user, Action<> onCompleted) override;
};
