#include "shop/shop_panel.h"
#include "economy/inventory.h"
#include "economy/item_view.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/pay.h"
#include "economy/reward_popup.h"
#include "economy/toolbar_scaler.h"
#include "foundation/event_dispatcher.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "shop/open_chest_popup.h"
#include "ui/frames/layers.h"
#include "ui/tutorial_system.h"
#include "ui/ui_helper.h"

COMPONENT(ChestItemDisplayer);
COMPONENT(ChestItemCollectionDisplayer);
COMPONENT(ValueOfferItemDisplayer);
COMPONENT(ValueOfferCollectionDisplayer);
COMPONENT(ShopPackDisplayer);
COMPONENT(ShopPackCollectionDisplayer);
COMPONENT(ShopPanel);
ASSET(OpenShopAction);

// ---- chests -----------------------------------------------------------------------------------------------

void ChestItemDisplayer::OnCreate() {
    btnAds->onClick.Add(this, &ChestItemDisplayer::OpenByAds);
    btnPrice->onClick.Add(this, &ChestItemDisplayer::OpenByPrice);
    btnKey->onClick.Add(this, &ChestItemDisplayer::OpenByKey);
}

void ChestItemDisplayer::Show() {
    Model->GiveFreeKey();
    txtName->Set(Model->displayName);
    txtDescription->Set(Model->description);
    txtSpecialDescription->Set(Model->IsSpecialOpen()
                                   ? Model->specialTypeDescription
                                   : Format("{0} <color=yellow>{1}</color> times", Model->specialDescription,
                                            Model->CurrentNumberSpectialOpen()));
    imgIcon->picture = Model->icon;
    imgLight->color = Model->light.WithAlpha(imgLight->color.a);

    const int keys = Inventory::Instance()->GetItem(Model->keyOpen.i).a;
    const bool canWatch = Model->isOpenFreeWithAds && Model->IsGetFreeReady() && AdsManager::HasRewardVideo();
    // The lesson is about keys.
    const bool byKey = keys > 0 && (!canWatch || !NewTutorialSytemData::Instance()->finishTutorialEquipment);
    btnKey->object.SetActive(byKey);
    btnAds->object.SetActive(canWatch && !byKey);
    btnPrice->object.SetActive(!canWatch && !byKey);
    btnKey->SetTitle(Format("{0}/{1}", keys, Model->keyOpen.a));
    btnKey->SetIconSprite(Model->keyOpen.GetItem()->icon);
    btnPrice->SetTitle(Format("{0}", Model->price.a));

    StopRoutines();
    StartRoutine(CountDown());
}

Routine ChestItemDisplayer::CountDown() {
    timeFreeGO->SetActive(!Model->IsGetFreeReady());
    if (Model->IsGetFreeReady())
        co_return;
    for (; !Model->IsGetFreeReady(); co_await RealSeconds(1)) {
        const int minutes = int(Model->TimeToFree() / 60), hours = minutes / 60;
        txtTimeFree->Set(hours < 24 ? Format("{0}H {1}M", hours, minutes % 60)
                                    : Format("{0}D {1}H", hours / 24, hours % 24));
    }
    Show();
}

void ChestItemDisplayer::Open(bool isPaid) {
    OpenChestPopup::Open(Model, {Model->OpenChest()}, isPaid);
    Model->CountOpening();
}
void ChestItemDisplayer::OpenByAds() {
    AdsManager::ShowRewardVideo({this, [this] {
                                     Tracking::TrackingEventRewardAds(Model->trackingName + "_ads");
                                     Model->ResetFreeOpen();
                                     Open(false);
                                 }});
}
void ChestItemDisplayer::OpenByPrice() {
    if (!Pay(Model->price, "chest", *btnPrice))
        return;
    Tracking::TrackingEventClickButton("shop", Model->trackingName + "_gem");
    Open(true);
}
void ChestItemDisplayer::OpenByKey() {
    Inventory::Instance()->Remove(Model->keyOpen.i, 1, "open_chest");
    Tracking::TrackingEventClickButton("shop", Model->trackingName + "_key");
    Open(false);
}

// ---- offers and packs -------------------------------------------------------------------------------------

void ValueOfferItemDisplayer::OnCreate() {
    btnBuy->onClick.Add(this, [this] { Model->Claim(1, ""); });
}
void ValueOfferItemDisplayer::Show() {
    txtName->Set(Model->displayName);
    rewardCollection->SetItems(Model->itemClaims).Show();
}

void ShopPackDisplayer::OnCreate() {
    btnBuy->onClick.Add(this, &ShopPackDisplayer::Buy);
    btnTake->onClick.Add(this, [this] { Take(""); });
    watchButton->onClick.Add(this, &ShopPackDisplayer::Watch);
}

void ShopPackDisplayer::Show() {
    const ShopPackItem& pack = *Model;
    const int amount = pack.Contents()[0].amount;
    const bool waits = pack.isFree && pack.SecondsToFree() > 0, hasPrice = !pack.price.IsEmpty();
    txtName->Set(pack.displayName);
    txtAmount->Set(pack.IsDouble() ? Format("{0} <color=yellow>+ {0}</color>", amount / 2)
                                   : Format("{0}", amount));
    imgIcon->picture = pack.icon;
    watchLeftText->Set(Format("{0} Left", pack.TurnsLeft()));
    remainGroup->SetActive(waits);
    tagFree->SetActive(pack.HasFree());
    tagDouble->SetActive(pack.IsDouble());

    btnBuy->object.SetActive(!pack.isFree && hasPrice);
    btnTake->object.SetActive(!pack.isFree && !hasPrice);
    watchButton->object.SetActive(pack.isFree && !waits);
    watchButton->SetState(pack.HasFree() && AdsManager::HasRewardVideo());
    btnBuy->SetTitle(Format("{0}", pack.price.a));

    StopRoutines();
    if (waits)
        StartRoutine(CountDown());
}

Routine ShopPackDisplayer::CountDown() {
    for (; Model->SecondsToFree() > 0; co_await RealSeconds(1))
        timeRemainText->Set(TimeText(Model->SecondsToFree()));
    Show();
}

void ShopPackDisplayer::Take(std::string_view position) {
    Model->Claim(1, position);
    Show();
}
void ShopPackDisplayer::Buy() {
    if (!Pay(Model->price, "shop", *btnBuy))
        return;
    Tracking::TrackingEventClickButton("shop", Model->trackingName);
    Take("shop");
}
// A reroll pack's video is reported when it is asked for, a coin pack's when it was seen.
void ShopPackDisplayer::Watch() {
    const bool isReroll = dynamic_cast<const RerollPackItem*>(Model.Find());
    if (isReroll)
        Tracking::TrackingEventRewardAds(Model->trackingName);
    AdsManager::ShowRewardVideo({this, [this, isReroll] {
                                     if (!isReroll)
                                         Tracking::TrackingEventRewardAds(Model->trackingName);
                                     Take("ads_pack");
                                 }});
}

// ---- the panel --------------------------------------------------------------------------------------------

void ShopPanel::OnCreate() {
    btnOpenChests->onClick.Add(this, &ShopPanel::OpenChests);
    claimButton->onClick.Add(this, [this] { ClaimDailyFree(1); });
    watchVideoButton->onClick.Add(this, [this] {
        AdsManager::ShowRewardVideo({this, [this] { ClaimDailyFree(3); }});
    });
    auto refresh = [this] {
        if (Showed())
            LoadData();
    };
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, refresh);
    EventDispatcher::AddListener<EventKey::OnOpenChest>(this, refresh);
}

void ShopPanel::OnShow() {
    focusTween_.Kill(); // the last visit may have ended in the middle of a scroll
    LoadData();
    scrollRect->SetNormalizedPosition({0, 1});
    if (TutorialSystem::IsRunning(TutorialKey::TutorialOpenChest))
        TutorialSystem::Instance().SetTimeActiveCanvas(0.1f).AssignTarget(
            TutorialKey::TutorialOpenChest, 1, &chestCollection->Rows()[0]->btnKey->object);
}

// A section without anything in it isn't there.
template <class List, class Item>
void ShopPanel::Fill(Section section, const Ref<List>& list, const std::vector<Ref<Item>>& items) {
    std::vector<typename List::Item> shown(items.begin(), items.end());
    if constexpr (std::is_base_of_v<ShopPackItem, Item>)
        if (!AdsManager::HasRewardVideo()) // which is how free ones are got
            std::erase_if(shown, [](const Ref<ShopPackItem>& pack) { return pack->isFree; });
    sections[section]->object.SetActive(!shown.empty());
    list->SetItems(std::move(shown)).Show();
}

void ShopPanel::LoadData() {
    const ShopData& shop = *ShopData::Instance();
    Fill(Offers, valueOfferCollectionDislayer, shop.packs);
    Fill(Chests, chestCollection, std::vector{shop.normalChest, shop.eliteChest});
    Fill(Gems, gemPacks, shop.gems);
    Fill(Coins, chipPacks, shop.chips);
    Fill(Rerolls, rerollPacks, shop.rerolls);
    btnOpenChests->SetTitle(Format("{0}", shop.priceChests.a));
    oldPriceChestsView->Set(Format("{0}", shop.oldPriceChests.a));

    const bool claimable = shop.dailyFreeDay.IsOver();
    dailyFree->SetItems(shop.DailyFree()).Show();
    unlockGroup->SetActive(claimable);
    lockGroup->SetActive(!claimable);
    watchVideoButton->SetState(AdsManager::HasRewardVideo());
    StopRoutines();
    if (!claimable)
        StartRoutine(CountDown());
}

Routine ShopPanel::CountDown() {
    for (; !ShopData::Instance()->dailyFreeDay.IsOver(); co_await RealSeconds(1))
        timeRemainText->Set(TimeText(SecondsToMidnight()));
    LoadData();
}

void ShopPanel::OpenChests() {
    const ShopData& shop = *ShopData::Instance();
    if (!Pay(shop.priceChests, "open_chest", *btnOpenChests))
        return;
    std::vector<Gear> gears;
    for (int i = 0; i < shop.numberOpenChests; ++i)
        gears.push_back(shop.eliteChest->OpenChest());
    OpenChestPopup::Open(shop.eliteChest, std::move(gears));
    Tracking::TrackingEventClickButton("shop", "chest_elite_10");
}

void ShopPanel::ClaimDailyFree(float multi) {
    std::vector<ItemClaim> given = ShopData::Instance()->ClaimDailyFree(multi);
    if (given.empty())
        return;
    PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
    if (multi > 1)
        Tracking::TrackingEventRewardAds("daily_free_x3");
    else
        Tracking::TrackingEventClickButton("shop", "daily_free");
}

void ShopPanel::FocusAt(Section section) {
    const ScrollView& list = *scrollRect;
    focusTween_.Kill();
    focusTween_ =
        Tween::Value(*this, list.NormalizedPosition().y,
                     UIHelper::GetVerticalNormalizedPositionAt(list, *sections[section]), 1, [this](float y) {
                         scrollRect->SetNormalizedPosition({0, y});
                     });
    focusTween_.Ease(Ease::InOutCubic);
}

bool OpenShopAction::Unlocked() const { return !ToolbarScaler::IsLocked(ToolBarType::Shop); }
void OpenShopAction::Execute(Ref<Object>, Action<> onCompleted) {
    if (!Unlocked())
        return onCompleted();
    PopupHUD::Instance()->HideAll();
    ToolbarScaler::Instance()->ShowPanel(ToolBarType::Shop);
    PanelHUD::Instance()->Get<ShopPanel>()->FocusAt(section);
}
