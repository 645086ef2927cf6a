#include "economy/energy_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/event_dispatcher.h"
#include "hangar/timed_offers.h"
#include "liveops/afk_data.h"
#include "liveops/battle_pass_data.h"
#include "liveops/challenge_data.h"
#include "liveops/daily_mission_data.h"
#include "liveops/daily_packs.h"
#include "liveops/login_data.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/gear/gear_mode_data.h"
#include "runs/material/material_mode_data.h"
#include "runs/offers/ads_spin_data.h"
#include "shop/shop_data.h"
#include <gtest/gtest.h>

static void SaveAndLoad(IJSONData& record) {
    const JSONNode saved = record.ToJSON();
    record.Reset();
    record.FromJSON(saved);
}

// Noon on 31 December of 2024, a leap year, and of 2025, a usual year.
static constexpr int64_t newYearsEves[] = {1'735'646'400, 1'767'182'400};

struct DailyThing {
    const char* what;
    IJSONData& record;
    // Takes all that the player can get today; returns false if he has already taken it.
    std::function<bool()> take;
};

// All that the player can take once or a few times a day.
static std::vector<DailyThing> DailyThings() {
    NewTutorialSytemData::Instance()->FinishTutorials();
    ConquerorData::Instance()->unlockZoneIndex = 1;
    // The popup of the idle income opens once a day, and whenever the income is full. This test is only about
    // the daily opening, so the income takes 30 days to fill up.
    AfkData::Instance()->totalTime = 30 * 86400;
    static ShopData& shop = *ShopData::Instance();
    static EnergyData& energy = *EnergyData::Instance();
    static AdsSpinData& wheel = *AdsSpinData::Instance();
    static IapPackData& offers = *IapPackData::Instance();
    static DailyPacksData& packs = *DailyPacksData::Instance();
    static auto attempts = [](DailyMode& mode) {
        return std::exchange(mode.turnRemain, 0) == mode.MaxTurn();
    };
    auto opensItself = [] {
        offers.resourcePack.SetAppear(903);
        return offers.resourcePack.CanSpecialTrigger();
    };
    auto reroll = [] {
        const bool ready = shop.rerolls.packs[0]->HasFree();
        shop.rerolls.packs[0]->Claim(1, "");
        return ready;
    };
    auto coins = [] {
        ChipPackItem& pack = *shop.chips.packs[0];
        const bool full = pack.TurnsLeft() == pack.maxTurn && pack.HasFree();
        pack.Claim(1, "");
        return full;
    };
    return {
        {"first week's gift", *RookieLoginData::Instance(),
         [] { return !RookieLoginData::Instance()->Claim().empty(); }},
        {"daily gift", *DailyLoginData::Instance(),
         [] { return !DailyLoginData::Instance()->Claim().empty(); }},
        {"first week's popup", *RookieLoginData::Instance(),
         [] { return RookieLoginData::Instance()->CanSpecialTrigger(); }},
        {"daily gifts' popup", *DailyLoginData::Instance(),
         [] { return DailyLoginData::Instance()->CanSpecialTrigger(); }},
        {"patrol popup", *AfkData::Instance(), [] { return AfkData::Instance()->CanSpecialTrigger(); }},
        {"resource pack", offers, opensItself},
        {"daily pack", packs, [] { return !packs.packs[0].Claim().empty(); }},
        {"daily free", shop, [] { return !shop.dailyFree.Claim(1).empty(); }},
        {"free coins", shop, coins},
        {"free reroll", shop, reroll},
        {"energy for videos", energy, [] { return std::exchange(energy.adsBuy.currentRemain, 0) > 0; }},
        {"gear run", *GearModeData::Instance(), [] { return attempts(*GearModeData::Instance()); }},
        {"material run", *MaterialModeData::Instance(),
         [] { return attempts(*MaterialModeData::Instance()); }},
        {"wheel for videos", wheel,
         [] {
             bool full = wheel.SpinsLeft() == wheel.maxSpinTimes;
             wheel.DeSpin();
             return full;
         }},
    };
}

// The game stays open over midnight. After every second midnight, it is closed and started again.
TEST(Clock, DailyThingsComeBackEachDayAlsoAtNewYear) {
    for (const auto& [what, record, take] : DailyThings())
        for (int64_t eve : newYearsEves) {
            Calendar::StartAt(eve - 86400);
            record.Reset();
            for (int day = 30; day < 34; ++day) {
                SCOPED_TRACE(Format("{0}, December {1}", what, day));
                EXPECT_TRUE(take());
                EXPECT_FALSE(take());
                SaveAndLoad(record);
                record.RefillDaily();
                EXPECT_FALSE(take());
                Calendar::Shift(86400);
                if (day % 2)
                    SaveAndLoad(record);
                record.RefillDaily();
            }
        }
}

TEST(Clock, PeriodsHaveTheirFullLengthAlsoOverNewYear) {
    ChallengeData& challenges = *ChallengeData::Instance();
    BattlePassData& season = *BattlePassData::Instance();
    struct {
        const char* what;
        IJSONData& record;
        int days;
        std::function<int()> daysLeft;
        std::function<bool()> isOver;
    } cases[] = {
        {"challenges", challenges, 7, [&] { return challenges.DaysLeft() + 1; },
         [&] { return challenges.IsReset(); }},
        {"season", season, 30, [&] { return season.TimeLeft() / 86400; }, [&] { return season.IsReset(); }},
    };
    for (const auto& [what, record, days, daysLeft, isOver] : cases)
        for (int64_t eve : newYearsEves) {
            Calendar::StartAt(eve - 2 * 86400);
            record.Reset();
            for (int left = days; left > 0; --left) {
                SCOPED_TRACE(Format("{0}, {1} days left", what, left));
                SaveAndLoad(record);
                EXPECT_FALSE(isOver());
                EXPECT_EQ(daysLeft(), left);
                Calendar::Shift(86400);
            }
            EXPECT_TRUE(isOver()) << what;
        }
}

// The device's clock is a month ahead, either at one start of the game or while the game runs. When the clock
// is right again, the player can take everything as usual.
TEST(Clock, AMonthAheadBlocksNothing) {
    constexpr int month = 30 * 86400;
    DailyMissionData& missions = *DailyMissionData::Instance();
    auto finishAMission = [&missions] {
        missions.AddPointProgress(MissionType::Login);
        const bool isNew = missions.Claimable();
        missions.Apply(0);
        return isNew;
    };
    std::vector<DailyThing> things = DailyThings();
    things.push_back({"missions", missions, finishAMission});
    for (const auto& [what, record, take] : things)
        for (bool running : {false, true}) {
            auto setClock = [&, &record = record](int seconds, bool starts) {
                Calendar::Shift(seconds);
                if (starts)
                    SaveAndLoad(record);
                record.RefillDaily();
            };
            SCOPED_TRACE(Format("{0}, {1}", what, running ? "while the game runs" : "for one start"));
            Calendar::StartAt(newYearsEves[0] + month);
            record.Reset();
            setClock(-month, true);
            EXPECT_TRUE(take());
            setClock(month, !running);
            setClock(-month, !running);
            setClock(86400, true);
            EXPECT_TRUE(take());
        }
}

// After an empty battery, the clock can be a month behind. The player must still keep his missions, his
// challenges and his season.
TEST(Clock, AMonthBehindCostsNothing) {
    Calendar::StartAt(newYearsEves[1]);
    ChallengeData& challenges = *ChallengeData::Instance();
    BattlePassData& season = *BattlePassData::Instance();
    challenges.Reset(), season.Reset();
    challenges.FromJSON(*JSONNode::Parse(R"({"pg":25,"rt":[0,0,0],"cli":[10,25,30],"clp":[0,0,0]})"));
    season.datas[0].isComplete = true;
    Calendar::Shift(2 * 86400);
    DailyMissionData& missions = *DailyMissionData::Instance();
    missions.Reset();
    missions.AddPointProgress(MissionType::Login);
    for (bool running : {true, false}) { // true: the clock is set right while the game runs
        for (int days : {-30, 30}) {
            Calendar::Shift(days * 86400);
            for (IJSONData* record : std::initializer_list<IJSONData*>{&challenges, &season, &missions})
                if (days < 0 || !running) {
                    SaveAndLoad(*record);
                    record->RefillDaily();
                    record->AfterLoad();
                }
            EXPECT_FALSE(challenges.CanShowNotification());
            EXPECT_FALSE(challenges.IsReset() || season.IsReset());
            EXPECT_EQ(challenges.PointProgress(), 25);
            EXPECT_EQ(season.Progress(), 1);
            EXPECT_TRUE(missions.Claimable());
        }
    }
    EXPECT_EQ(challenges.DaysLeft(), 4);
    EXPECT_EQ(season.TimeLeft() / 86400, 28);
}

// A player who turns the clock back and forth gets nothing twice, even if he restarts the game in between.
TEST(Clock, TurningItBackGivesNothingTwice) {
    Calendar::StartAt(1'735'900'000); // the first days of a year
    LoginCalendar& week = *RookieLoginData::Instance();
    LoginCalendar& month = *DailyLoginData::Instance();
    DailyPacksData& packs = *DailyPacksData::Instance();
    DailyMissionData& missions = *DailyMissionData::Instance();
    const std::vector<IJSONData*> records{&week, &month, &packs, &missions};
    for (IJSONData* record : records)
        record->Reset();

    EventDispatcher::Dispatch(EventKey::OnLogin);
    missions.Apply(0);
    EXPECT_EQ(missions.PointProgress(), missions.datas[0].reward.amount);
    EXPECT_FALSE(week.Claim().empty());
    EXPECT_FALSE(month.Claim().empty());
    EXPECT_FALSE(packs.packs[1].Claim().empty());

    for (int days : {-1, -30, -400, +431}) {
        Calendar::Shift(days * 86400);
        SCOPED_TRACE(days);
        for (IJSONData* record : records) {
            const JSONNode saved = record->ToJSON();
            record->Reset();
            record->FromJSON(saved);
        }
        EventDispatcher::Dispatch(EventKey::OnLogin);
        EXPECT_FALSE(missions.datas[0].CanApply());
        EXPECT_TRUE(week.Claim().empty());
        EXPECT_TRUE(month.Claim().empty());
        EXPECT_TRUE(packs.packs[1].Claim().empty());
    }
    Calendar::Shift(86400);
    EXPECT_FALSE(week.Claim().empty()) << "a day later there is a new gift";
}
