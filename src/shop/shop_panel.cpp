/*
 * Shows the shop's sections from ShopData, sells the elite chests in bulk, and lets an action open
 * the tab at a chosen section. LoadData refills all sections on each showing and, while the panel
 * is visible, whenever the inventory, the day or the opened chests change. The rows therefore
 * never need to be updated one by one here.
 */
#include "shop/shop_panel.h"
#include "economy/pay.h"
#include "economy/toolbar_scaler.h"
#include "foundation/event_dispatcher.h"
#include "services/tracking.h"
#include "shop/open_chest_popup.h"
#include "ui/frames/layers.h"
#include "ui/tutorial_system.h"
#include "ui/ui_helper.h"

COMPONENT(ShopPanel);
ASSET(OpenShopAction);

void ShopPanel::OnCreate() {
    btnOpenChests->onClick.Add(this, &ShopPanel::OpenChests);
    auto refresh = [this] {
        // A hidden panel can skip the refresh, because OnShow loads everything again.
        if (Showed())
            LoadData();
    };
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, refresh);
    EventDispatcher::AddListener(EventKey::OnNewDay, this, refresh);
    EventDispatcher::AddListener<EventKey::OnOpenChest>(this, refresh);
}

void ShopPanel::OnShow() {
    // Must come before the tutorial step, which points at the key button of the first chest row.
    LoadData();
    scrollRect->SetNormalizedPosition({0, 1});
    if (TutorialSystem::IsRunning(TutorialKey::TutorialOpenChest))
        TutorialSystem::Instance().SetTimeActiveCanvas(0.1f).AssignTarget(
            TutorialKey::TutorialOpenChest, 1, &chestCollection->Rows()[0]->btnKey->object);
}

// `sections` needs an entry for each Section. The items are copied into a new list because a
// displayer may take a base type: chip packs are shown as ShopPackItem.
template <class List, class Item>
void ShopPanel::Fill(Section section, const Ref<List>& list, const std::vector<Ref<Item>>& items) {
    sections[section]->object.SetActive(!items.empty());
    if (!items.empty())
        list->SetItems({items.begin(), items.end()}).Show();
}

void ShopPanel::LoadData() {
    const ShopData& shop = *ShopData::Instance();
    Fill(Offers, valueOfferCollectionDislayer, shop.packs);
    Fill(Gems, gemPackItemCollectionDisplayer, shop.gems);
    Fill(Coins, chipPackItemCollectionDisplayer, shop.chips.packs);
    Fill(Free, dailyFreeItemCollectionDisplayer, shop.dailyFree.packs);
    Fill(Rerolls, rerollPackItemCollectionDisplayer, shop.rerolls.packs);
    Fill(Chests, chestCollection, shop.GetAllChest());
    ShowPrice(shop.priceChests, *btnOpenChests);
    oldPriceChestsView->Set(Format("{0}", shop.oldPriceChests.a));
}

void ShopPanel::OpenChests() {
    const ShopData& shop = *ShopData::Instance();
    // Nothing is opened unless the payment succeeds.
    if (!Pay(shop.priceChests, "open_chest", *btnOpenChests))
        return;
    std::vector<Gear> gears;
    for (int i = 0; i < shop.numberOpenChests; ++i) {
        gears.push_back(shop.eliteChest->OpenChest());
        // Each chest is counted before the next one is opened, as if they were opened singly.
        shop.eliteChest->CountOpening();
    }
    OpenChestPopup::Open(shop.eliteChest, std::move(gears));
    Tracking::TrackingEventClickButton("shop", "chest_elite_10");
}

void ShopPanel::FocusAt(Section section) {
    scrollRect->ScrollTo({0, UIHelper::GetVerticalNormalizedPositionAt(*scrollRect, *sections[section])}, 1);
}

bool OpenShopAction::Unlocked() const { return !ToolbarScaler::IsLocked(ToolBarType::Shop); }
void OpenShopAction::Execute(Ref<Object>, Action<> onCompleted) {
    // Completes the action at once, so that its caller isn't left waiting. The check for
    // Initialized also comes before the use of Instance.
    if (!Unlocked() || !ToolbarScaler::Initialized()) // the shop is locked, or the player isn't at home
        return onCompleted();
    PopupHUD::Instance()->HideAll();
    // The panel is shown before it is scrolled, because OnShow sets the scroll position and would
    // undo FocusAt if it ran later.
    ToolbarScaler::Instance()->ShowPanel(ToolBarType::Shop);
    PanelHUD::Instance()->Get<ShopPanel>()->FocusAt(section);
}
