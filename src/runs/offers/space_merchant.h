#pragma once
// Offers a few pieces of gear for gems. Each piece can be bought once.
#include "runs/gear_pool.h"
#include "runs/offers/angel_popup.h"
#include "runs/offers/wave_condition.h"
#include "ui/widgets/collection_displayer.h"

class ButtonBase;
class ButtonExplorer;
class LockbarNotify;
class WhiteFrameEffect;

struct SpaceMerchantPackInfo {
    int rank = 0;
    ItemStack price;
    RECORD(rank, price)
};
struct SpaceMerchantPack {
    GearType gearType = GearType::Weapon;
    std::vector<SpaceMerchantPackInfo> packInfoes;
    RECORD(gearType, packInfoes)
};

class SpaceMerchantData : public SingletonAsset<SpaceMerchantData> {
public:
    int MaxItem = 3;
    std::vector<int> rateTypes; // the chance of each rank, in percent
    std::vector<SpaceMerchantPack> spaceMerchantPacks;
    Need<ItemCollector> gearCollector;
    FIELDS(SingletonAsset<SpaceMerchantData>, MaxItem, rateTypes, spaceMerchantPacks, gearCollector)

    ItemStack GetPrice(GearType type, int rank) const; // empty when that gear isn't for sale
    std::vector<Gear> GetOffer() const;
    void Check() const override { CheckGearPool(gearCollector); }
};

class SpaceMerchantItem : public View<Gear> {
public:
    Need<Image> frame, icon;
    Need<Text> itemName, firstStat;
    Need<Object> likeGO; // shown if the player has two pieces like this one, so that he could fuse the three
    Need<ButtonExplorer> buyButton;
    Need<WhiteFrameEffect> showEffect;
    Need<Graphic> blackBg, tick; // shown when the piece is sold
    Need<LockbarNotify> notice;
    FIELDS(View<Gear>, frame, icon, itemName, firstStat, likeGO, buyButton, showEffect, blackBg, tick, notice)

    void OnCreate() override;
    void Show() override;

private:
    void Buy();
    ItemStack price_;
};

class SpaceMerchantOffer : public AngelPopup {
public:
    std::vector<Ref<SpaceMerchantItem>> items;
    Need<ButtonBase> backButton;
    FIELDS(AngelPopup, items, backButton)

    void OnCreate() override;

protected:
    void OnAngelShow() override;
};

class WaveSpaceMerchantCondition : public WaveCondition {
public:
    FIELDS(WaveCondition)

protected:
    bool CheckCondition(const ShipBase&) const override { return true; }
    Ref<Frame> Open() const override;
};
