/*
 * Sells random gear between waves. SpaceMerchantOffer draws a new stock when it is shown and gives
 * one piece to each item view. The view looks up the price by gear type and rank and keeps it, and
 * Buy later charges that same amount. The condition holds after any wave, so it sets no limit on
 * how often the merchant comes.
 */
#include "runs/offers/space_merchant.h"
#include "app/sound_manager.h"
#include "economy/inventory.h"
#include "economy/pay.h"
#include "foundation/random_helper.h"
#include "hangar/gear_inventory.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/lockbar_notify.h"
#include "ui/widgets/white_frame_effect.h"

ASSET(SpaceMerchantData);
COMPONENT(SpaceMerchantItem);
COMPONENT(SpaceMerchantOffer);
ASSET(WaveSpaceMerchantCondition);

Ref<Frame> WaveSpaceMerchantCondition::Open() const {
    return IngameHUD::Instance()->Show<SpaceMerchantOffer>();
}

// ---- the stock --------------------------------------------------------------------------------------------

ItemStack SpaceMerchantData::GetPrice(GearType type, int rank) const {
    // A type without a pack, or a rank without a row, gives an empty price, and Show then hides
    // the buy button. If a type or rank is listed twice, the first entry counts.
    auto pack = std::ranges::find(spaceMerchantPacks, type, &SpaceMerchantPack::gearType);
    if (pack == spaceMerchantPacks.end())
        return {};
    auto row = std::ranges::find(pack->packInfoes, rank, &SpaceMerchantPackInfo::rank);
    return row == pack->packInfoes.end() ? ItemStack{} : row->price;
}

// Picks random pieces of gear. If a piece is already on offer, picks another one, up to five times.
std::vector<Gear> SpaceMerchantData::GetOffer() const {
    std::vector<Gear> offer;
    while (int(offer.size()) < MaxItem) {
        Ref<Item> item;
        // Compares ids, not ranks. The sixth draw is kept even if it is a duplicate, so that the
        // outer loop can end: with two kinds of gear and three places, the third piece repeats
        // one.
        for (int draws = 0; draws < 6; ++draws) {
            item = RandomHelper::RandomInCollection(gearCollector->items);
            if (std::ranges::none_of(offer, [&](const Gear& gear) { return gear->id == item->id; }))
                break;
        }
        // A negative draw becomes rank 0, because the rank later serves as an index into the stat
        // values.
        offer.push_back(std::make_shared<GearSoftData>(
            item->id, std::max(RandomHelper::RandomWithPercent(rateTypes), 0)));
    }
    return offer;
}

// ---- a piece ----------------------------------------------------------------------------------------------

void SpaceMerchantItem::OnCreate() { buyButton->onClick.Add(this, &SpaceMerchantItem::Buy); }

void SpaceMerchantItem::Show() {
    Ref<GearHardData> gear = Model->GetHardData();
    const RaretyData& rarety = Model->CurrentRaretyData();
    price_ = SpaceMerchantData::Instance()->GetPrice(gear->gearType, Model->currentRank);
    icon->picture = gear->GetIcon(Model->currentRank);
    frame->picture = rarety.frame;
    itemName->Set(gear->displayName);
    itemName->color = rarety.color;
    // Buy hides the name, so it must be shown again when this view gets a new piece.
    itemName->object.SetActive(true);
    // Shows only the gear's first stat. The other stats are picked at random when the player buys the gear.
    const RankStat& first = *Model->GetStats().front();
    firstStat->Set(first.statData->GetDescription(first.statValues[size_t(Model->currentRank)].Value));
    buyButton->object.SetActive(!price_.IsEmpty());
    if (!price_.IsEmpty())
        ShowPrice(price_, *buyButton);
    blackBg->object.SetActive(false);
    likeGO->SetActive(false);
    transform.SetLocalScale(1.2f);
    Tween::Scale(transform, {1, 1}, 0.2f).Unscaled();
    showEffect->Show({this, [this] {
                          likeGO->SetActive(
                              GearInventory::Instance()->GearCanCombo(Model->id, Model->currentRank));
                      }});
}

void SpaceMerchantItem::Buy() {
    // Checks before taking anything, so a refused purchase costs nothing and leaves the piece for
    // sale.
    if (!Inventory::Instance()->Enough(price_)) {
        notice->SetOriginPos(buyButton->transform.Position() + kDown).SetContent("Not enough Gem!").Show();
        return;
    }
    Inventory::Instance()->Remove(price_, "space_merchance");
    Model->GetHardData()->AddNewGear(Model->currentRank);
    // Hiding the button is what keeps the piece from being bought twice.
    buyButton->object.SetActive(false);
    itemName->object.SetActive(false);
    likeGO->SetActive(false);
    blackBg->object.SetActive(true);
    blackBg->color.a = tick->color.a = 0;
    Tween::Fade(*blackBg, 0.7f, 0.5f);
    // The delay equals the length of the first fade, so the tick starts to appear when the
    // background is done, and is complete after one second.
    Tween::Fade(*tick, 1, 0.5f).Delay(0.5f);
    showEffect->Show();
    SoundManager::PlayReward();
}

// ---- the offer --------------------------------------------------------------------------------------------

void SpaceMerchantOffer::OnCreate() {
    backButton->onClick.Add(this, [this] { Hide(); });
}

void SpaceMerchantOffer::OnAngelShow() {
    std::vector<Gear> offer = SpaceMerchantData::Instance()->GetOffer();
    // Stops at the shorter list: with four views and three pieces, the fourth view is left
    // untouched.
    for (size_t i = 0; i < std::min(items.size(), offer.size()); ++i)
        items[i]->SetModel(offer[i]).Show();
}
