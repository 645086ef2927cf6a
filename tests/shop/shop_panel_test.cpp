/*
 * Plays a customer in the shop on the home screens: taking packs, buying chests, watching videos
 * and coming back on another day. The tests tap controls by name or call the buttons of a row, and
 * then check the inventory, the rows or the toast. Days pass by shifting the calendar, and a video
 * becomes ready once a test has started AdsManager and let time go by.
 */
#include "economy/currency_infor.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_detail_popup.h"
#include "services/ads_manager.h"
#include "services/analytics/house_analytics.h"
#include "shop/home_screens.h"
#include "shop/shop_panel.h"
#include "ui/widgets/lockbar_notify.h"

namespace {

class InTheShop : public HomeScreens {
public:
    // ShopData is a shared instance that the tests change, so each starts from a reset one.
    InTheShop() { shop.Reset(); }
    static ShopPanel& Panel() { return *PanelHUD::Instance()->Get<ShopPanel>(); }
    ShopData& shop = *ShopData::Instance();
};

TEST_F(InTheShop, OffersAndGemPacksGiveWhatTheyShow) {
    Ref<FreePackItem> offer = new FreePackItem;
    offer->displayName = "Starter Pack";
    offer->itemClaims = {{ItemId::Coin, 900}, {ItemId::Reroll, 3}, {ItemId::EliteKey, 1}};
    shop.packs = {offer};
    shop.gems.clear();
    for (int size : {1, 2, 3}) {
        Ref<GemPackItem> gems = new GemPackItem;
        gems->displayName = Format("Gems {0}", size);
        gems->icon = Picture(Format("pictures/pack-gems-{0}", size));
        gems->itemClaims = {{ItemId::Gem, 80 * size}};
        shop.gems.push_back(gems);
    }
    Tap("shop");
    Tap("Get");
    EXPECT_EQ(Owned(ItemId::Coin), 900);
    EXPECT_EQ(Owned(ItemId::Reroll), 3);

    GemPackItemDisplayer& row = *Panel().gemPackItemCollectionDisplayer->Rows()[0];
    const Ref<ButtonBase> take = row.btnBuy->take;
    EXPECT_TRUE(row.imgX2->ActiveSelf());
    take->onClick();
    // The first claim is doubled: 80 gems give 160. The next day the same pack gives the plain 80,
    // which makes 240.
    EXPECT_EQ(Owned(ItemId::Gem), 160);
    EXPECT_FALSE(row.imgX2->ActiveSelf());
    EXPECT_FALSE(take->object.ActiveSelf()) << "one a day";
    PopupHUD::Instance()->HideAll();
    AdvanceSeconds(1.2f);
    Photograph("shop-offers");

    Calendar::Shift(86400);
    AdvanceSeconds(1.2f);
    EXPECT_TRUE(take->object.ActiveSelf()) << "also if the shop stayed open";
    take->onClick();
    EXPECT_EQ(Owned(ItemId::Gem), 240);
}

TEST_F(InTheShop, APaidPackIsGivenEvenIfAVideoBecomesReadyMeanwhile) {
    const ChipPackItem& largest = *shop.chips.packs.back();
    // Exactly the price, so that the gems end at 0.
    Give(ItemId::Gem, largest.price.a);
    Tap("shop");
    const auto& rows = Panel().chipPackItemCollectionDisplayer->Rows();
    ASSERT_EQ(rows.size(), shop.chips.packs.size()) << "the free pack is listed even if no video is ready";
    ASSERT_FALSE(AdsManager::HasRewardVideo());
    AdsManager::Instance();
    AdvanceSeconds(1);
    ASSERT_TRUE(AdsManager::HasRewardVideo());
    // The rows were filled while no video was ready. A ready video must not turn the paid pack's
    // button into an offer to watch.
    rows.back()->btnBuy->onClick();
    EXPECT_EQ(Owned(ItemId::Gem), 0);
    EXPECT_EQ(Owned(ItemId::Coin), int(largest.chipAfkPoint) * 200)
        << "the idle income at level 10 is 200 coins an hour";
}

TEST_F(InTheShop, AShopThatStaysOpenOffersVideosAgainAtMidnight) {
    ChipPackItem& coins = *shop.chips.packs[0];
    // Uses up the turns of the day, moving the clock on after each claim so that the next one
    // isn't held back by the wait between turns.
    for (int turn = 0; turn < coins.maxTurn; ++turn) {
        coins.Claim(1, "");
        Calendar::Shift(coins.timePerTurn);
    }
    shop.rerolls.packs[0]->Claim(1, "");
    Tap("shop");
    auto areOffered = [](const auto& list) {
        const ButtonExplorer& watch = *list->Rows()[0]->watchButton;
        return watch.object.ActiveSelf() && watch.interactable;
    };
    // Copied, because the amount in the pack changes with the level.
    const int before = shop.chips.packs.back()->itemClaims[0].amount;
    EXPECT_FALSE(areOffered(Panel().chipPackItemCollectionDisplayer));
    EXPECT_FALSE(areOffered(Panel().rerollPackItemCollectionDisplayer));
    LevelProgressData::Instance()->AddExp(100'000);
    Calendar::Shift(86400);
    GameData::RefillDaily();
    const int worth = shop.chips.packs.back()->itemClaims[0].amount;
    EXPECT_GT(worth, before) << "coins follow the account's level";
    // The label is checked at once, before time goes on; only the buttons get a moment to follow.
    EXPECT_EQ(Panel().chipPackItemCollectionDisplayer->Rows().back()->txtAmount->Plain(),
              Format("{0}", worth));
    AdvanceSeconds(1.2f);
    EXPECT_TRUE(areOffered(Panel().chipPackItemCollectionDisplayer));
    EXPECT_TRUE(areOffered(Panel().rerollPackItemCollectionDisplayer));
}

TEST_F(InTheShop, ARerollPacksVideoIsReportedBeforeItPlays) {
    AdsManager::Instance();
    Tap("shop");
    Panel().rerollPackItemCollectionDisplayer->Rows()[0]->watchButton->onClick();
    AdvanceSeconds(1);
    ASSERT_TRUE(AdsManager::IsAdShowing());
    // The video is still playing, so an event sent only at its end would not be in the file yet.
    const std::string events = Files::Read(HouseSocial::Instance().file.Path()).value();
    EXPECT_NE(events.find(R"("reward_ads","parameters":{"id":"rerolls_1"})"), std::string::npos) << events;
}

TEST_F(InTheShop, TenChestsCountAsTenAndTheirGearCanBeInspected) {
    int counted = 0;
    EventDispatcher::AddListener(EventKey::OnOpenEliteChest, &shop, [&] { ++counted; });
    Give(ItemId::Gem, shop.priceChests.a);
    Tap("shop");
    Tap("btnOpenChests");
    Tap("btnTapOpen", 7);
    EXPECT_EQ(GearInventory::Instance()->GearItems().size(), 10u);
    // The event is counted for each chest, not for each purchase.
    EXPECT_EQ(counted, 10);
    Tap("won");
    EXPECT_TRUE(IsOpen<GearDetailItemPopup>());
    EXPECT_TRUE(ShowsText(GearInventory::Instance()->GearItems()[0]->GetHardData()->displayName));
    EXPECT_FALSE(FindControl("Fuse"));
}

// A player who opens one chest after another taps in the same place. When the last key is gone, these taps
// must not spend his gems.
TEST_F(InTheShop, TappingOnAfterTheLastKeySpendsNoGems) {
    // One key goes with btnKey and the other with the first of the four taps, so three taps hit
    // the same place without a key.
    Give(shop.normalChest->keyOpen.i, 2);
    Give(ItemId::Gem, 500);
    Tap("shop");
    Tap("btnKey");
    Tap("btnTapOpen", 3);
    const Control again = FindControl("btnOpenAgainByKey");
    ASSERT_TRUE(again) << again.problem;
    for (int tap = 0; tap < 4; ++tap)
        TapAt(again.pixel, 3);
    EXPECT_EQ(Owned(shop.normalChest->keyOpen.i), 0);
    EXPECT_EQ(Owned(ItemId::Gem), 500);
    EXPECT_TRUE(FindControl("btnOpenAgain")) << "the button to pay with gems is in another place";
}

TEST_F(InTheShop, AToastIsGoneWhenTheShopOpensAgain) {
    Tap("shop");
    // The player has no gems, so the tap brings the toast. The short wait leaves it visible while
    // the shop is left.
    Tap("btnOpenChests", 0.3f);
    const Ref<LockbarNotify> toast = Panel().object.GetInChildren<LockbarNotify>();
    EXPECT_GT(toast->group->alpha, 0);
    Tap("gears");
    Tap("shop", 3);
    EXPECT_EQ(toast->group->alpha, 0);
}

TEST_F(InTheShop, TheCurrencyBarFollowsTheInventoryAndOpensTheShop) {
    HeadHUD::Instance()->HideAll();
    CurrencyInfor::Instance();
    Give(ItemId::Coin, 4321);
    AdvanceSeconds(0.1f);
    EXPECT_TRUE(ShowsText("4321"));
    Tap("coins");
    EXPECT_TRUE(Panel().Showed());
}

TEST_F(InTheShop, AWaitIsNoLongerThanUsualAfterTheClockWasWrong) {
    constexpr int day = 86400;
    Calendar::Shift(30 * day);
    shop.normalChest->ResetFreeOpen();
    // Saved while the clock is 30 days ahead. Once the clock is set back, a time stored here lies
    // in the future. Loading must cut the wait to the usual one: if that is 24 hours, it is over
    // after one day and not after 31.
    const JSONNode saved = shop.ToJSON();
    Calendar::Shift(-30 * day);
    shop.FromJSON(saved);
    Calendar::Shift(shop.normalChest->timeGetFree * 3600);
    EXPECT_TRUE(shop.normalChest->IsGetFreeReady());
}

} // namespace
