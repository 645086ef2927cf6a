#pragma once
#include "foundation/game_action.h"
#include "shop/chest_item_displayer.h"
#include "shop/pack_displayers.h"
#include "ui/frames/ui_tween_frame.h"

// The shop's tab: a list with all its sections. An empty section is hidden.
class ShopPanel : public UITweenFrame {
public:
    enum Section { Offers, Chests, Gems, Coins, Free, Rerolls };

    Need<ValueOfferCollectionDisplayer> valueOfferCollectionDislayer;
    Need<ChestItemCollectionDisplayer> chestCollection;
    Need<ButtonExplorer> btnOpenChests; // opens ten elite chests at once
    Need<Text> oldPriceChestsView;
    Need<GemPackItemCollectionDisplayer> gemPackItemCollectionDisplayer;
    Need<ShopPackCollectionDisplayer> chipPackItemCollectionDisplayer, rerollPackItemCollectionDisplayer;
    Need<DailyFreeItemCollectionDisplayer> dailyFreeItemCollectionDisplayer;
    Need<ScrollView> scrollRect;
    std::vector<Ref<Rect>> sections; // in the order of Section, each with its heading
    FIELDS(UITweenFrame, valueOfferCollectionDislayer, chestCollection, btnOpenChests, oldPriceChestsView,
           gemPackItemCollectionDisplayer, chipPackItemCollectionDisplayer, rerollPackItemCollectionDisplayer,
           dailyFreeItemCollectionDisplayer, scrollRect, sections)

    void FocusAt(Section section); // scrolls to that section

    void OnCreate() override;

protected:
    void OnShow() override;

private:
    template <class List, class Item>
    void Fill(Section section, const Ref<List>& list, const std::vector<Ref<Item>>& items);
    void LoadData();
    void OpenChests();
};

// Opens the shop at one of its sections, if the shop is unlocked.
class OpenShopAction : public GameAction {
public:
    ShopPanel::Section section = ShopPanel::Chests;
    FIELDS(GameAction, section)
    bool Unlocked() const override;
    void Execute(Ref<Object> user, Action<> onCompleted) override;
};
