/*
 * Changes the inventory, the energy, the account level and the tutorial through their shared
 * instances, and checks the amounts and events that follow. Those instances keep their state, so a
 * test resets them or throws away old event counts before it measures. Time is never waited for:
 * the tests move the calendar and then ask the data to catch up. Saving and loading go through
 * JSON, which stands for leaving the game and starting it again.
 */
#include "checks.h"
#include "combat/ship/player_stat_manager.h"
#include "economy/energy_data.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "hangar/ability_data.h"
#include <gtest/gtest.h>

static int Owned(int item) { return Inventory::Instance()->GetItem(item).a; }
// Returns how often the event came since the last call, and starts again from zero. The first call
// for an event adds the listener and returns 0, so call it once before the action to be counted.
// The map is never freed, so a listener that runs while the program ends still finds it.
static int Heard(int event) {
    static std::map<int, int>& times = *new std::map<int, int>;
    if (!times.contains(event))
        EventDispatcher::AddListener(event, Inventory::Instance().Find(), [event] { ++times[event]; });
    return std::exchange(times[event], 0);
}

TEST(Items, ClaimReturnsWhatThePlayerGot) {
    std::vector<ItemClaim> given = ItemExtension::Claim(
        {{ItemId::Coin, 5}, {ItemId::RandomMaterial, 40}, {7777, 1}, {ItemId::Coin, 7}}, 0.5f);
    EXPECT_EQ(given[0].id, ItemId::Coin);
    // The two coin entries become one: 5 and 7 at half give 2 + 4 = 6.
    EXPECT_EQ(given[0].amount, 6) << "2.5 and 3.5 go to the even neighbour";
    // Half of 40 random materials is 20, shared out among real materials. The random id itself
    // never reaches the inventory.
    int materials = 0;
    for (size_t i = 1; i < given.size(); ++i) {
        EXPECT_EQ(Owned(given[i].id), given[i].amount);
        materials += given[i].amount;
    }
    EXPECT_EQ(materials, 20);
    EXPECT_EQ(Owned(ItemId::RandomMaterial), 0);
}

TEST(Items, EachChangeSendsItsEvent) {
    struct {
        int item, event;
    } cases[] = {{ItemId::Coin, EventKey::OnChipChanged},
                 {ItemId::Gem, EventKey::OnGemChanged},
                 {ItemId::Energy, EventKey::OnEnergyChanged},
                 {903, EventKey::OnMaterialChanged},
                 {ItemId::PassExp, EventKey::OnInventoryChanged}};
    ExpectErrors(std::size(cases)); // each Remove takes more than the player has
    for (auto [item, event] : cases) {
        Heard(event);
        Inventory::Instance()->Add(item, 30);
        Inventory::Instance()->Remove(item, 100);
        // One event comes from Add and one from Remove. Removing 100 from 30 logs an error, but
        // still empties the item and sends its event.
        EXPECT_EQ(Heard(event), 2) << item;
        EXPECT_EQ(Owned(item), 0);
    }
    Inventory::Instance()->Add(7777, 5);
    EXPECT_EQ(Heard(EventKey::OnInventoryChanged), 0) << "no such item";
    Inventory::Instance()->Add(ItemId::Coin, std::numeric_limits<int>::max());
    Inventory::Instance()->Add(ItemId::Coin, 1);
    // The amount stops at the largest int and doesn't overflow.
    EXPECT_EQ(Owned(ItemId::Coin), std::numeric_limits<int>::max());
}

TEST(Energy, ComesBackWithTime) {
    Calendar::StartAt(1'700'000'000);
    EnergyData& energy = *EnergyData::Instance();
    energy.maxEnergy = 30;
    // `startCount` and `left` are the seconds until the next unit, and a unit takes 600. In the
    // first row, 1000 seconds away pay 120 for one unit and 600 for another, so 25 becomes 27. The
    // remaining 280 leave 600 - 280 = 320.
    struct {
        int held, startCount;
        int64_t away;
        int then, left;
    } cases[] = {
        {25, 120, 1000, 27, 320}, {29, 120, 86400, 30, 120},
        {35, 50, 86400, 35, 50},  {10, 600, 600, 11, 600},
        {10, 500, 499, 10, 1},    {10, 500, -86400, 10, 500}, // the clock was set back
    };
    for (auto [held, startCount, away, then, left] : cases) {
        Inventory::Instance()->Reset();
        Inventory::Instance()->Add(ItemId::Energy, held);
        // Loads a save made at the current moment, so the time away is exactly what the calendar
        // is shifted by next.
        energy.FromJSON(JSONNode()
                            .Set(JSONKey::quitTime, Calendar::SecondsSinceYearOne())
                            .Set(JSONKey::startCount, startCount));
        Calendar::Shift(away);
        // Calls GiveEnergyOffline several times, because the game does so at the start, every second and
        // before saving.
        for (int again = 0; again < 3; ++again)
            energy.GiveEnergyOffline();
        EXPECT_EQ(Owned(ItemId::Energy), then) << away;
        EXPECT_EQ(energy.StartCountAt(), left) << away;
        Calendar::Shift(600);
        energy.GiveEnergyOffline();
        // The rows that start at 29 and 35 are at or above the limit of 30 by now and gain nothing
        // more.
        EXPECT_EQ(Owned(ItemId::Energy), held < 29 ? then + 1 : then)
            << "the next unit comes ten minutes later";
    }
    PlayerStatManager::Instance()->maxEnergy.AddModifier({3, StatModType::Flat});
    EXPECT_EQ(energy.GetMaxEnergy(), 33) << "an ability raises the limit";
}

TEST(Energy, VideosAreCountedByDay) {
    Calendar::StartAt(1'700'000'000);
    EnergyData& energy = *EnergyData::Instance();
    energy.adsBuy.currentRemain = 0;
    // The same save is loaded twice. On the same day the used-up count stays at zero, and a day
    // later RefillDaily restores it.
    JSONNode saved = energy.ToJSON();
    energy.FromJSON(saved);
    EXPECT_FALSE(energy.adsBuy.HasRemain());
    Calendar::Shift(86400);
    energy.FromJSON(saved);
    energy.RefillDaily();
    EXPECT_EQ(energy.adsBuy.currentRemain, energy.adsBuy.remainADay);
}

TEST(AccountLevel, PaysEachLevelOnce) {
    LevelProgressData& account = *LevelProgressData::Instance();
    Heard(EventKey::OnLevelSystemUp);
    // The experience for the first three levels together. One point less must stop at level 2.
    int need = account.expProgress[1].exp + account.expProgress[2].exp + account.expProgress[3].exp;
    account.AddExp(need - 1);
    EXPECT_EQ(account.GetCurrentLevel(), 2);
    // Clears what the first part paid out, so the sums below come from a single AddExp.
    account.Reset();
    Inventory::Instance()->Reset();
    AbilityCollectorData::Instance()->Reset();
    Heard(EventKey::OnLevelSystemUp);

    account.AddExp(need + 5);
    EXPECT_EQ(account.GetCurrentLevel(), 3);
    EXPECT_EQ(account.OwnedExp(), 5);
    EXPECT_EQ(Owned(ItemId::Coin), 160 + 240 + 320);
    EXPECT_EQ(AbilityCollectorData::Instance()->currentPointUpgrade, 1 + 2)
        << "each level from the third on gives a point";
    // Three levels are gained at once, but the event comes once.
    EXPECT_EQ(Heard(EventKey::OnLevelSystemUp), 1);
    EXPECT_TRUE(account.HasNewLevel());
    EXPECT_TRUE(account.newLevelUnlock);
    account.AddExp(1);
    // The flag tells about the last AddExp only, so a call that gains no level clears it.
    EXPECT_FALSE(account.newLevelUnlock);
    EXPECT_EQ(Heard(EventKey::OnLevelSystemUp), 0);

    EXPECT_EQ(account.LevelReward(96)[0].a, 7759) << "calculated with 32-bit floats, and rounded down";
    account.AddExp(1'000'000'000);
    EXPECT_TRUE(account.MaxLevel());
}

TEST(Tutorial, GivesItsGiftsOnceWhenThePlayerFirstComesHome) {
    NewTutorialSytemData& lessons = *NewTutorialSytemData::Instance();
    // The second round plays a restart from a save. The inventory isn't reset, so a gift given
    // twice would show as a doubled amount.
    for (int start = 0; start < 2; ++start) {
        for (int arrival = 0; arrival < 2; ++arrival)
            EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
        EXPECT_EQ(Owned(lessons.rewardKey.i), 1);
        EXPECT_EQ(Owned(ItemId::Energy), lessons.rewardEnergy.a);
        JSONNode saved = lessons.ToJSON();
        lessons.Reset();
        lessons.FromJSON(saved);
    }
    EXPECT_TRUE(lessons.finishTutorialIntroduce);
}
