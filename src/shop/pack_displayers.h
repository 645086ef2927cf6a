#pragma once
// The rows of the shop's packs.
#include "shop/shop_data.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemCollectionDisplayer;

// ---- packs without a price

// The button that takes a free pack. After that, the time until the next day is shown in its place.
class FreePackButton : public Component {
public:
    Need<ButtonBase> take;
    Need<Object> remainGroup;
    Need<Text> timeRemainText;
    FIELDS(Component, take, remainGroup, timeRemainText)

    void Show(const Ref<FreePackItem>& pack);
    void OnCreate() override;

private:
    Routine CountDown();
    Ref<FreePackItem> pack_;
};

class ValueOfferItemDisplayer : public View<Ref<FreePackItem>> {
public:
    Need<Text> txtName;
    Need<ItemCollectionDisplayer> rewardCollection;
    Need<FreePackButton> btnBuy;
    FIELDS(View<Ref<FreePackItem>>, txtName, rewardCollection, btnBuy)

    void Show() override;
};
class ValueOfferCollectionDisplayer : public CollectionDisplayer<ValueOfferItemDisplayer> {
public:
    FIELDS(CollectionDisplayer<ValueOfferItemDisplayer>)
};

class GemPackItemDisplayer : public View<Ref<GemPackItem>> {
public:
    Need<Text> txtName, txtAmount;
    Need<Image> imgIcon;
    Need<Object> imgX2; // shown until the pack has been taken once
    Need<FreePackButton> btnBuy;
    FIELDS(View<Ref<GemPackItem>>, txtName, txtAmount, imgIcon, imgX2, btnBuy)

    void Show() override;
};
class GemPackItemCollectionDisplayer : public CollectionDisplayer<GemPackItemDisplayer> {
public:
    FIELDS(CollectionDisplayer<GemPackItemDisplayer>)
};

// ---- packs for gems or for a video

class ShopPackDisplayer : public View<Ref<ShopPackItem>> {
public:
    Need<Text> txtName, txtAmount, watchLeftText, timeRemainText;
    Need<Image> imgIcon;
    Need<ButtonExplorer> btnBuy, watchButton;
    Need<Object> remainGroup; // the countdown to the next free turn
    Need<Object> tagFree;     // shown while a free turn is left
    FIELDS(View<Ref<ShopPackItem>>, txtName, txtAmount, watchLeftText, timeRemainText, imgIcon, btnBuy,
           watchButton, remainGroup, tagFree)

    void OnCreate() override;
    void Show() override;

protected:
    // `pack` is the pack that the player has tapped. The row may show another pack after the purchase or the
    // video.
    virtual void Buy(Ref<ShopPackItem> pack) = 0;
    virtual void Watch(Ref<ShopPackItem> pack) = 0;
    virtual std::string WaitText(float seconds) const = 0;

    // For analytics, `claimedAt` names the source of the items, and `paidAt` the purpose of the payment.
    void Give(ShopPackItem& pack, std::string_view claimedAt);
    void Sell(ShopPackItem& pack, std::string_view paidAt, std::string_view claimedAt);

private:
    Routine CountDown();
};
class ShopPackCollectionDisplayer : public CollectionDisplayer<ShopPackDisplayer> {
public:
    FIELDS(CollectionDisplayer<ShopPackDisplayer>)
};

class ChipPackItemDisplayer : public ShopPackDisplayer {
public:
    FIELDS(ShopPackDisplayer)

protected:
    void Buy(Ref<ShopPackItem> pack) override { Sell(*pack, "chip_pack", "buy_chip_pack"); }
    void Watch(Ref<ShopPackItem> pack) override;
    std::string WaitText(float seconds) const override;
};

class RerollPackItemDisplayer : public ShopPackDisplayer {
public:
    FIELDS(ShopPackDisplayer)

protected:
    void Buy(Ref<ShopPackItem> pack) override { Sell(*pack, "reroll", "buy_reroll_pack"); }
    void Watch(Ref<ShopPackItem> pack) override;
    std::string WaitText(float seconds) const override { return TimeText(seconds); }
};

// ---- the free items of the day

class DailyFreeItemDisplayer : public View<Ref<DailyFreePackItem>> {
public:
    Need<Text> txtAmount;
    Need<Image> imgIcon;
    FIELDS(View<Ref<DailyFreePackItem>>, txtAmount, imgIcon)
    void Show() override;
};

// Lists the free items. One claim takes all of them, and a video triples them. After that, the courier in the
// picture sleeps until the next day.
class DailyFreeItemCollectionDisplayer : public CollectionDisplayer<DailyFreeItemDisplayer> {
public:
    Need<Object> unlockGroup, lockGroup; // the first is shown until today's claim, the second afterwards
    Need<ButtonBase> claimButton, watchVideoButton;
    Need<Text> timeRemainText;
    Need<Puppet> anim;
    Symbol animIdle = "Idle", animSleep = "Sleep";
    FIELDS(CollectionDisplayer<DailyFreeItemDisplayer>, unlockGroup, lockGroup, claimButton, watchVideoButton,
           timeRemainText, anim, animIdle, animSleep)

    void OnCreate() override;
    void Show() override;

private:
    bool Claim(int times);
    Routine CountDown();
    Symbol playing_;
};
