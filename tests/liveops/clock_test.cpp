#include "foundation/event_dispatcher.h"
#include "liveops/daily_mission_data.h"
#include "liveops/daily_packs.h"
#include "liveops/login_data.h"
#include <gtest/gtest.h>

// Whoever turns the clock back and forth, also between two starts of the game, gets nothing twice.
TEST(Clock, TurnedBackBringsNothingAgain) {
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
    EXPECT_FALSE(week.Claim().empty()) << "a day later there is more";
}
