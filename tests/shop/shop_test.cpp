/*
 * Checks the shop's chests, free turns and packs against a clock that the tests move by hand. The
 * fixture sets a known time and resets the shared shop; the tests then claim things, shift the
 * calendar and compare the inventory. In between they often send the shop through its saved text,
 * so a counter or waiting time passes only if the record keeps it.
 */
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "hangar/gear_inventory.h"
#include "shop/shop_data.h"
#include <gtest/gtest.h>

namespace {

int Have(int item) { return Inventory::Instance()->GetItem(item).a; }

class ShopRecord : public testing::Test {
public:
    ShopRecord() {
        Calendar::StartAt(1'700'000'000);
        shop.Reset();
    }
    // The reset in the middle drops what the saved text doesn't hold. The daily refill comes last,
    // because it must judge the loaded times.
    void SaveAndLoad() {
        JSONNode saved = shop.ToJSON();
        shop.Reset();
        shop.FromJSON(*JSONNode::Parse(saved.ToString()));
        shop.RefillDaily();
    }
    ShopData& shop = *ShopData::Instance();
};

TEST_F(ShopRecord, EachFifthChestIsABetterOne) {
    // During the lessons, normal openings would give common gear instead.
    NewTutorialSytemData::Instance()->FinishTutorials();
    ChestItem& chest = *shop.normalChest;
    chest.normalData = {{0, 100}};
    chest.specialData = {{3, 100}};
    chest.numberSpecialOpen = 5;
    chest.Reset();
    std::string ranks;
    for (int i = 0; i < 10; ++i) {
        // Counts down 5, 4, 3, 2, 1 and starts again at 5. The opening made at 1 is the special
        // one, so ranks of 3 stand at the fifth and tenth places.
        EXPECT_EQ(chest.CurrentNumberSpectialOpen(), 5 - i % 5);
        ranks += std::to_string(chest.OpenChest()->currentRank);
        SaveAndLoad();
    }
    EXPECT_EQ(ranks, "0000300003");
    EXPECT_EQ(GearInventory::Instance()->GearItems().size(), 10u);
    chest.gearCollector = new ItemCollector;
    EXPECT_FALSE(chest.OpenChest()) << "the chest has no gear";
}

TEST_F(ShopRecord, ASpecialOpeningIsBetterEvenBeforeTheLessonOnGear) {
    std::string ranks;
    for (int i = 0; i < 20; ++i)
        ranks += shop.eliteChest->OpenChest()->currentRank > int(Rarety::Common) ? "+" : ".";
    EXPECT_EQ(ranks, ".........+.........+");
}

TEST_F(ShopRecord, AChestGivesAFreeKeyFromTimeToTime) {
    ChestItem& chest = *shop.eliteChest;
    chest.GiveFreeKey();
    EXPECT_EQ(Have(chest.keyOpen.i), 0);
    // Leaves one minute of the waiting time, which is given in hours.
    Calendar::Shift(chest.timeGetFree * 3600 - 60);
    SaveAndLoad();
    EXPECT_FLOAT_EQ(float(chest.TimeToFree()), 60);
    Calendar::Shift(60);
    chest.GiveFreeKey();
    // The first call began a new wait, so this one adds no key.
    chest.GiveFreeKey();
    EXPECT_EQ(Have(chest.keyOpen.i), 1);
    // The wait is capped at one full period; otherwise the player would wait for the whole billion
    // seconds.
    Calendar::Shift(-1'000'000'000); // the clock was ahead, and is corrected
    EXPECT_FLOAT_EQ(float(chest.TimeToFree()), float(chest.timeGetFree) * 3600);
    // A time that can't be read makes the key ready instead of locking it.
    chest.FromJSON(*JSONNode::Parse(R"({"rt": "soon"})"));
    EXPECT_TRUE(chest.IsGetFreeReady());
}

TEST_F(ShopRecord, FreeThingsComeBackTheNextDay) {
    ChipPackItem& coins = *shop.chips.packs[0];
    RerollPackItem& reroll = *shop.rerolls.packs[0];
    for (int day = 0; day < 2; ++day) {
        int before = Have(ItemId::Coin), tokens = Have(ItemId::Reroll);
        for (int i = 0; i < 5; ++i) {
            coins.Claim(1, "");
            coins.Claim(1, ""); // gives nothing, because the next free turn isn't ready
            reroll.Claim(1, "");
            Calendar::Shift(coins.timePerTurn);
            SaveAndLoad();
        }
        EXPECT_EQ(Have(ItemId::Coin) - before, coins.maxTurn * 20) << "each turn gives an hour's idle income";
        EXPECT_EQ(Have(ItemId::Reroll) - tokens, reroll.itemClaims[0].amount);
        EXPECT_FALSE(shop.dailyFree.Claim(3).empty());
        EXPECT_TRUE(shop.dailyFree.Claim(1).empty());
        // Together with the five turns above, this makes exactly one day.
        Calendar::Shift(86400 - 5 * coins.timePerTurn);
        SaveAndLoad();
    }
    LevelProgressData::Instance()->AddExp(150);
    EXPECT_EQ(coins.itemClaims[0].amount, 40) << "an hour's idle income at the second level";
}

TEST_F(ShopRecord, AFreePackIsGivenOnceADayAndTheFirstGemPackIsDoubled) {
    Ref<GemPackItem> gems = new GemPackItem;
    gems->itemClaims = {{ItemId::Gem, 80}};
    shop.gems = {gems};
    Ref<FreePackItem> offer = new FreePackItem;
    offer->itemClaims = {{ItemId::Reroll, 1}};
    shop.packs = {offer};
    for (int day = 1; day <= 2; ++day) {
        for (int attempt = 0; attempt < 2; ++attempt) {
            gems->Take();
            offer->Take();
            SaveAndLoad();
        }
        // The second attempt of a day gives nothing. Day 1 gives the doubled 160 and day 2 the
        // plain 80, so 240 in total.
        EXPECT_EQ(Have(ItemId::Gem), 80 + 80 * day);
        EXPECT_EQ(Have(ItemId::Reroll), day);
        Calendar::Shift(86400);
    }
}

} // namespace
