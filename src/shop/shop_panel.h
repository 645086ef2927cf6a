#pragma once
#include "foundation/game_action.h"
#include "shop/shop_data.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemCollectionDisplayer;

// Both chests in turn: free by a video, by a key, or for gems.
class ChestItemDisplayer : public View<Ref<ChestItem>> {
public:
    Ref<Text> txtName, txtDescription, txtSpecialDescription, txtTimeFree;
    Ref<Image> imgIcon, imgLight;
    Ref<Object> timeFreeGO;
    Ref<ButtonExplorer> btnAds, btnPrice, btnKey; // one of them at a time
    FIELDS(View<Ref<ChestItem>>, txtName, txtDescription, txtSpecialDescription, txtTimeFree, imgIcon,
           imgLight, timeFreeGO, btnAds, btnPrice, btnKey)

    void OnCreate() override;
    void Show() override;

private:
    void Open(bool isPaid);
    void OpenByAds();
    void OpenByPrice();
    void OpenByKey();
    Routine CountDown();
};
class ChestItemCollectionDisplayer : public CollectionDisplayer<ChestItemDisplayer> {
public:
    FIELDS(CollectionDisplayer<ChestItemDisplayer>)
};

// A few things together, to be taken.
class ValueOfferItemDisplayer : public View<Ref<PackItem>> {
public:
    Ref<Text> txtName;
    Ref<ItemCollectionDisplayer> rewardCollection;
    Ref<ButtonBase> btnBuy;
    FIELDS(View<Ref<PackItem>>, txtName, rewardCollection, btnBuy)

    void OnCreate() override;
    void Show() override;
};
class ValueOfferCollectionDisplayer : public CollectionDisplayer<ValueOfferItemDisplayer> {
public:
    FIELDS(CollectionDisplayer<ValueOfferItemDisplayer>)
};

// Gems, coins or rerolls.
class ShopPackDisplayer : public View<Ref<ShopPackItem>> {
public:
    Ref<Text> txtName, txtAmount, watchLeftText, timeRemainText;
    Ref<Image> imgIcon;
    Ref<ButtonExplorer> btnBuy, btnTake, watchButton; // for its price, without one, for a video
    Ref<Object> remainGroup, tagFree, tagDouble;
    FIELDS(View<Ref<ShopPackItem>>, txtName, txtAmount, watchLeftText, timeRemainText, imgIcon, btnBuy,
           btnTake, watchButton, remainGroup, tagFree, tagDouble)

    void OnCreate() override;
    void Show() override;

private:
    void Take(std::string_view position);
    void Buy();
    void Watch();
    Routine CountDown();
};
class ShopPackCollectionDisplayer : public CollectionDisplayer<ShopPackDisplayer> {
public:
    FIELDS(CollectionDisplayer<ShopPackDisplayer>)
};

class ShopPanel : public UITweenFrame {
public:
    enum Section { Offers, Chests, Gems, Coins, Free, Rerolls };

    Ref<ValueOfferCollectionDisplayer> valueOfferCollectionDislayer;
    Ref<ChestItemCollectionDisplayer> chestCollection;
    Ref<ButtonExplorer> btnOpenChests; // ten at once
    Ref<Text> oldPriceChestsView;
    Ref<ShopPackCollectionDisplayer> gemPacks, chipPacks, rerollPacks;
    Ref<ItemCollectionDisplayer> dailyFree;
    Ref<ButtonExplorer> claimButton, watchVideoButton;
    Ref<Object> unlockGroup, lockGroup; // today's is there, or taken
    Ref<Text> timeRemainText;
    Ref<ScrollView> scrollRect;
    std::vector<Ref<Rect>> sections; // with their headings
    FIELDS(UITweenFrame, valueOfferCollectionDislayer, chestCollection, btnOpenChests, oldPriceChestsView,
           gemPacks, chipPacks, rerollPacks, dailyFree, claimButton, watchVideoButton, unlockGroup, lockGroup,
           timeRemainText, scrollRect, sections)

    void FocusAt(Section section);

    void OnCreate() override;

protected:
    void OnShow() override;

private:
    template <class List, class Item>
    void Fill(Section section, const Ref<List>& list, const std::vector<Ref<Item>>& items);
    void LoadData();
    void OpenChests();
    void ClaimDailyFree(float multi);
    Routine CountDown();
    Tween focusTween_;
};

// Leads to a part of the shop, or says when it opens.
class OpenShopAction : public GameAction {
public:
    ShopPanel::Section section = ShopPanel::Chests;
    FIELDS(GameAction, section)
    bool Unlocked() const override;
    void Execute(Ref<Object> user, Action<> onCompleted) override;
};
