/*
 * Shows one chest of the shop and opens it in one of three ways. Show fills the view, picks the
 * button and starts CountDown, which calls Show again when the free opening becomes ready. The
 * three button handlers differ in how the player pays, but all end in Open, which draws the gear,
 * shows the popup and counts the opening.
 */
#include "shop/chest_item_displayer.h"
#include "economy/inventory.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/pay.h"
#include "services/ads_manager.h"
#include "services/tracking.h"
#include "shop/open_chest_popup.h"

COMPONENT(ChestItemDisplayer);
COMPONENT(ChestItemCollectionDisplayer);

void ChestItemDisplayer::OnCreate() {
    btnAds->onClick.Add(this, &ChestItemDisplayer::OpenByAds);
    btnPrice->onClick.Add(this, &ChestItemDisplayer::OpenByPrice);
    btnKey->onClick.Add(this, &ChestItemDisplayer::OpenByKey);
}

void ChestItemDisplayer::Show() {
    // Comes first, because a key given here changes the number of keys that ShowButton reads.
    Model->GiveFreeKey();
    txtName->Set(Model->displayName);
    txtDescription->Set(Model->description);
    txtSpecialDescription->Set(Model->GetSpecialDescription());
    txtSpecialDescription->object.SetActive(!Model->IsSpecialOpen());
    txtSpecialGearType->Set(Model->specialTypeDescription);
    gearSpecialGO->SetActive(Model->IsSpecialOpen());
    imgIcon->picture = Model->icon;
    frameIcon->picture = Model->frameIcon;
    // Takes only the hue from the chest; the image keeps its own transparency.
    imgLight->color = Model->light.WithAlpha(imgLight->color.a);
    effect->SetActive(Model->showEffect);
    ShowButton();
    StopRoutines();
    StartRoutine(CountDown());
}

void ChestItemDisplayer::ShowButton() {
    const int keys = Inventory::Instance()->GetItem(Model->keyOpen.i).a;
    const bool canWatch = Model->isOpenFreeWithAds && Model->IsGetFreeReady() && AdsManager::HasRewardVideo();
    // During the lessons, shows the key button instead of the video button, because the lesson on chests
    // points at the key button.
    const bool byKey = keys > 0 && (!canWatch || !NewTutorialSytemData::Instance()->finishTutorialEquipment);
    // The three conditions exclude each other and cover all cases, so exactly one button is
    // visible.
    btnKey->object.SetActive(byKey);
    btnAds->object.SetActive(canWatch && !byKey);
    btnPrice->object.SetActive(!canWatch && !byKey);
    btnKey->SetTitle(Format("{0}/{1}", keys, Model->keyOpen.a));
    btnKey->SetIconSprite(Model->keyOpen.GetItem()->icon);
    ShowPrice(Model->price, *btnPrice);
}

Routine ChestItemDisplayer::CountDown() {
    timeFreeGO->SetActive(!Model->IsGetFreeReady());
    // Without this return, a free video opening that stays ready would make Show and CountDown
    // call each other without end.
    if (Model->IsGetFreeReady())
        co_return;
    for (; !Model->IsGetFreeReady(); co_await RealSeconds(1)) {
        // 5400 seconds are 90 minutes, shown as "1H 30M". 100000 seconds are 1666 minutes or 27
        // hours, shown as "1D 3H".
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
    // The wait restarts in the callback, not at the tap, so the free opening stays ready until the
    // callback runs.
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
    if (!Pay({Model->keyOpen.i, 1}, "open_chest", *btnKey))
        return;
    Tracking::TrackingEventClickButton("shop", Model->trackingName + "_key");
    Open(false);
}
