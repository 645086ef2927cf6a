/*
 * Checks the weekly challenges: when a period ends, which saves can be read, how slots get a new
 * challenge, and how rewards are paid. The fixture fixes the date and resets the shared challenge
 * data before each test. Most scenarios load a small JSON save, move the calendar, and then look
 * at the slots, the progress or the rewards left over.
 */
#include "foundation/event_dispatcher.h"
#include "liveops/challenge_data.h"
#include "liveops/daily_mission_data.h"
#include <gtest/gtest.h>

namespace {

class ChallengeRecord : public testing::Test {
public:
    ChallengeRecord() {
        Calendar::StartAt(1'744'286'400); // day 100 of 2025
        week = ChallengeData::Instance();
        // Comes after the date is set, since the new period is counted from today.
        week->Reset();
    }
    void Load(const char* section) { week->FromJSON(*JSONNode::Parse(section)); }
    // Reads the period's last day, as a day of the year, from the saved form.
    int LastDay() {
        int day = 0;
        week->ToJSON().Read("cid", day);
        return day;
    }
    Ref<ChallengeData> week;
};

TEST_F(ChallengeRecord, APeriodLastsSevenDays) {
    EXPECT_EQ(LastDay(), 106);
    // Day 106 is still in the first period and day 107 starts the next. 256 days later, day 363
    // starts one that crosses New Year: six days on, day 4 of 2026 still belongs to it, and day 5
    // doesn't.
    for (auto [days, isNew] : {std::pair{6, false}, {1, true}, {256, true}, {6, false}, {1, true}}) {
        Calendar::Shift(days * 86400);
        EXPECT_EQ(week->IsReset(), isNew) << "on day " << DayStamp::Today().DayOfYear();
    }
}

TEST_F(ChallengeRecord, AnOlderSaveLosesNothing) {
    const char* today = R"({"cid":103,"ciy":2025,"pg":25,"c":false,"rt":[0,0,1744290000],"cli":[10,25,12],)"
                        R"("cls":[false,false,true],"clp":[1,1,0]})";
    // The older form keeps one object per slot and a day number higher by one. Its third slot,
    // which has a time, must come out as claimed with 0 points.
    const char* older = R"({"cid":104,"ciy":2025,"pg":25,"c":false,"d":[{"i":10,"pg":1,"rt":0},)"
                        R"({"i":25,"pg":1,"rt":0},{"i":12,"pg":2,"rt":1744290000}]})";
    for (const char* section : {today, older}) {
        week->Reset();
        Load(section);
        EXPECT_EQ(week->ToJSON().ToString(), JSONNode::Parse(today)->ToString());
    }
    Load(R"({"cid":104,"ciy":2025,"pg":25})");
    EXPECT_EQ(week->PointProgress(), 0) << "a save without slots starts a new period";
}

TEST_F(ChallengeRecord, TheBadgeDrawsAChallengeThatIsDueEvenAfterAWrongDate) {
    // Skips a challenge while the clock is three days ahead, then sets the clock right. Counted
    // from the skip, the slot would still be closed for almost three days at the last check, so
    // the wait must be limited to delayTime from now.
    Calendar::Shift(3 * 86400);
    week->Skip(0);
    Calendar::Shift(-3 * 86400);
    week->Claimable();
    EXPECT_FALSE(week->IsOpen(0));
    Calendar::Shift(week->delayTime + 1);
    week->Claimable();
    EXPECT_TRUE(week->IsOpen(0));
}

TEST_F(ChallengeRecord, AGroupWithTooFewChallengesRepeatsOne) {
    // One challenge per group is too few to fill the slots without repeating, and drawing must
    // still yield a valid id.
    for (ChallengeDataInfo& group : week->datas)
        group.datas.resize(1);
    week->Reset();
    week->GetOneChallenge(0, false);
    EXPECT_GT(week->Challenge(0).challengeID, 0);
}

TEST_F(ChallengeRecord, AClaimCountsForAMissionButOnlyTheSpecialRewardSendsItsEvent) {
    int announced = 0;
    EventDispatcher::AddListener(EventKey::OnCompleteChallenge, &*week, [&] { ++announced; });
    Load(R"({"pg":55,"rt":[0,0,0],"cli":[10,11,12],"clp":[150,4,0]})");
    week->Apply(0);
    EXPECT_TRUE(DailyMissionData::Instance()->Claimable());
    EXPECT_EQ(announced, 0);
    // The first call pays the special reward and sends the event; the second finds nothing left to
    // pay.
    EXPECT_FALSE(week->CheckClaimSpecialReward().empty());
    EXPECT_TRUE(week->CheckClaimSpecialReward().empty());
    EXPECT_EQ(announced, 1);
}

TEST_F(ChallengeRecord, FinishedChallengesArePaidEvenWithAFullBarOrAfterThePeriod) {
    // In this save, two challenges are finished, and claiming the first one fills the bar.
    const char* saved =
        R"({"cid":106,"ciy":2025,"pg":55,"c":false,"rt":[0,0,0],"cli":[10,25,30],"cls":[false,false,false],"clp":[9999,0,9999]})";
    Load(saved);
    EXPECT_FALSE(week->Apply(0).empty());
    EXPECT_FALSE(week->CheckClaimSpecialReward().empty());
    EXPECT_TRUE(week->Claimable());
    EXPECT_FALSE(week->Apply(2).empty());

    for (bool open : {true, false}) { // false: the game was closed when the period ended
        // Undoes the previous round's shift of seven days, so the save is within its period again.
        Calendar::StartAt(1'744'286'400);
        week->leftOver.clear();
        Load(saved);
        if (open)
            week->Apply(0); // the bar is full, but the special reward wasn't granted yet
        Calendar::Shift(7 * 86400);
        week->AfterLoad();
        // With the game open, slot 0 is already paid, which leaves slot 2 and the special reward.
        // Otherwise both slots and the special reward are due, which makes three.
        ASSERT_EQ(week->leftOver.size(), open ? 2 : 3);
        EXPECT_EQ(week->leftOver.back().id, week->specialReward[0].id);
        EXPECT_EQ(week->PointProgress(), 0);
    }
}

} // namespace
