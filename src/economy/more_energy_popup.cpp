/*
 * Sells energy in two ways that meet in Give, which adds the item and tells the listeners. The gem
 * button pays first and leaves the popup open for another purchase. The video button gives the
 * energy in a callback, which also uses up one of the day's views and closes the popup. UpdateUI
 * reads both offers from EnergyData at each opening and when a new day starts.
 */
#include "economy/more_energy_popup.h"
#include "economy/energy_data.h"
#include "economy/head_panel.h"
#include "economy/inventory.h"
#include "economy/pay.h"
#include "foundation/event_dispatcher.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

COMPONENT(MoreEnergyPopup);
ASSET(OpenBuyEnergyAction);

void OpenBuyEnergyAction::Execute(Ref<Object>, Action<>) {
    // Must run before Show, or it would close the new popup too. The new popup skips its opening
    // animation if it takes the place of another.
    const bool replaces = PopupHUD::Instance()->HideAll() > 0;
    PopupHUD::Instance()->Show<MoreEnergyPopup>({.instant = replaces});
}

void MoreEnergyPopup::OnCreate() {
    buyByGemButton->onClick.Add(this, &MoreEnergyPopup::BuyByGem);
    buyByAds->onClick.Add(this, &MoreEnergyPopup::BuyByAds);
    EventDispatcher::AddListener(EventKey::OnNewDay, this, &MoreEnergyPopup::UpdateUI);
}

void MoreEnergyPopup::UpdateUI() {
    const EnergyData& energy = *EnergyData::Instance();
    remainText->Set(Format("Remaining today: {0}", energy.adsBuy.currentRemain));
    rewardBuyByGemText->Set(Format("{0}", energy.gemBuy.item.a));
    rewardBuyByAdsText->Set(Format("{0}", energy.adsBuy.item.a));
    ShowPrice(energy.gemBuy.price, *buyByGemButton);
    buyByAds->SetState(energy.adsBuy.HasRemain() && AdsManager::HasRewardVideo());
}

void MoreEnergyPopup::Give(const BuyEnergyData& offer, std::string_view position) {
    Inventory::Instance()->Add(offer.item, position);
    EventDispatcher::Dispatch(EventKey::OnBuyMoreEnergy);
}

void MoreEnergyPopup::BuyByGem() {
    const BuyEnergyData& offer = EnergyData::Instance()->gemBuy;
    // Pay has already shown its message when it returns false, so nothing else is needed here.
    if (!Pay(offer.price, "energy_popup_gem", *buyByGemButton))
        return;
    Give(offer, "energy_popup_gem");
    energyText->Set(Format("+{0}", offer.item.a));
    energyUI.Play();
}

void MoreEnergyPopup::BuyByAds() {
    AdsManager::ShowRewardVideo(Action<>(this,
                                         [this] {
                                             BuyEnergyData& offer = EnergyData::Instance()->adsBuy;
                                             // The count falls before Give sends its event, so a
                                             // listener that reads it sees the new value.
                                             --offer.currentRemain;
                                             Give(offer, "energy_popup_ads");
                                             // Takes the text's position while the popup is still
                                             // open, so it comes before the closing.
                                             HeadPanel::Collect(offer.item,
                                                                rewardBuyByAdsText->transform.Position());
                                             OnCloseButtonClicked();
                                             Tracking::TrackingEventRewardAds("energy");
                                         }),
                                Action<>(this, &MoreEnergyPopup::UpdateUI));
}
