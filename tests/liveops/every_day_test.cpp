/*
 * Moves the calendar through days, weeks and whole seasons and checks what a player gets, keeps or
 * is shown. The tests drive the game's own singletons: they report play through EventDispatcher or
 * direct calls, pass time with Calendar::Shift, then read the records and the Inventory. Where
 * saving matters, a record goes through ToJSON, Reset and FromJSON as it would over a restart. The
 * singletons keep their state as long as the process lives, so most tests reset their record
 * before they count anything.
 */
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_inventory.h"
#include "hangar/ship_data.h"
#include "hangar/timed_offers.h"
#include "liveops/afk_data.h"
#include "liveops/battle_pass_data.h"
#include "liveops/challenge_data.h"
#include "liveops/daily_mission_data.h"
#include "liveops/daily_packs.h"
#include "liveops/login_data.h"
#include "services/rate_us_data.h"
#include <gtest/gtest.h>

namespace {

class EveryDay : public testing::Test {
public:
    // The start is 23:06:40 UTC, less than an hour before midnight, so a shift of only two hours
    // already reaches the next date. The inventory is emptied so that Owned counts just what the
    // test itself has earned.
    EveryDay() {
        Calendar::StartAt(1'735'600'000); // 30 December: some tests last into the next year
        Inventory::Instance()->Reset();
    }
    int Owned(int item) { return Inventory::Instance()->GetItem(item).a; }
};

// Each round moves on by three days, but CurrentDay must grow by one only: days without a visit
// postpone the remaining gifts and don't skip them. The seventh gift is thus taken 18 days after
// the first.
TEST_F(EveryDay, ThePlayerCanTakeOneGiftAndLosesNone) {
    RookieLoginData& week = *RookieLoginData::Instance();
    week.Reset();
    for (int day = 1; day <= 7; ++day) {
        EXPECT_TRUE(week.Claimable());
        EXPECT_FALSE(week.Claim().empty());
        EXPECT_TRUE(week.Claim().empty()) << "only one a day";
        EXPECT_EQ(week.CurrentDay(), day);
        Calendar::Shift(3 * 86400);
    }
    EXPECT_TRUE(week.IsComplete());
    // Three days have passed since the seventh gift, so the finished calendar must refuse here,
    // not the limit of one gift a day.
    EXPECT_TRUE(week.Claim().empty());
    EXPECT_TRUE(ShipData::Instance()->GetShipInfor(3)->unlocked) << "the last day's gift";
}

TEST_F(EveryDay, TheIdleIncomeGrowsUntilTheStoreIsFull) {
    AfkData& store = *AfkData::Instance();
    store.Reset();
    // No time has passed since Reset, yet the amount is 1 and not 0: the reward has a lower limit.
    EXPECT_EQ(store.Rewards()[0].amount, 1);
    Calendar::Shift(store.totalTime / 2);
    EXPECT_FALSE(store.Maxable());
    EXPECT_EQ(store.Rewards()[0].amount, 40) << "20 coins for each of two hours";
    // Half of totalTime is two hours and worth 40 coins, so a full store holds 80. Without the
    // limit, 26 hours would bring 520. Claim(2, true) doubles the 80 to the 160 expected below.
    Calendar::Shift(86400);
    EXPECT_TRUE(store.Maxable());
    store.Claim(2, true);
    EXPECT_EQ(Owned(ItemId::Coin), 160);
    EXPECT_EQ(store.GetTimeUse(), 0);
    // The last claim now lies a million seconds in the future. The time in use must read 0 and not
    // a negative number, and filling must start from the corrected clock. Otherwise the player
    // would earn nothing for more than eleven days.
    Calendar::Shift(-1'000'000); // the clock was ahead, and is corrected
    EXPECT_EQ(store.GetTimeUse(), 0);
    Calendar::Shift(60);
    EXPECT_EQ(store.GetTimeUse(), 60) << "it fills again at once";
    store.Claim(1, false);
    EXPECT_EQ(store.GetTimeUse(), 0) << "claimed before it was full";
}

TEST_F(EveryDay, APackCanBeTakenOnce) {
    DailyPacksData::Instance()->Reset();
    DailyPacksInfo& pack = DailyPacksData::Instance()->packs[2];
    EXPECT_EQ(pack.Claim()[0].amount, 20);
    EXPECT_TRUE(pack.Claim().empty());
    Calendar::Shift(86400);
    EXPECT_FALSE(pack.Claim().empty());
    EXPECT_EQ(Owned(ItemId::Coin), 40);
    // The two claims above paid 20 each, which is 20 * (0 + 1) at the lowest level. More
    // experience raises the level and with it the amount.
    LevelProgressData::Instance()->AddExp(100'000);
    Calendar::Shift(86400);
    // Read before the claim, because the claim must pay exactly what was shown.
    const std::vector<ItemClaim> shown = pack.Rewards();
    EXPECT_EQ(shown[0].amount, 20 * (LevelProgressData::Instance()->GetCurrentLevel() + 1));
    EXPECT_EQ(pack.Claim(), shown);
}

TEST_F(EveryDay, MissionsBringPointsAndPointsBringRewards) {
    DailyMissionData& missions = *DailyMissionData::Instance();
    missions.Reset();
    // Apply takes a position in datas, not a type. For a type that isn't in the list, the result
    // would be datas.size(), which is no valid position.
    auto placeOf = [&](MissionType type) {
        return int(std::ranges::find(missions.datas, type, &DailyMissionItemData::type) -
                   missions.datas.begin());
    };
    const int login = placeOf(MissionType::Login), flights = placeOf(MissionType::PlayConquerorMode);
    EXPECT_TRUE(missions.Apply(flights).empty());
    EXPECT_EQ(missions.PointProgress(), 0) << "the mission isn't finished yet";
    for (int i = 0; i < 5; ++i)
        EventDispatcher::Dispatch(EventKey::OnPlayConquerorMode);
    EventDispatcher::Dispatch(EventKey::OnLogin);
    EXPECT_TRUE(missions.Claimable());
    // Apply adds the mission's points and returns items only when the sum reaches a milestone. The
    // login alone stays below 20 points, so nothing is returned; the flights bring the sum to 20
    // and pay out progressDatas[0].
    EXPECT_TRUE(missions.Apply(login).empty());
    EXPECT_EQ(missions.Apply(flights)[0].id, missions.progressDatas[0].rewards[0].id) << "at 20 points";
    EXPECT_TRUE(missions.Apply(flights).empty()) << "once";
    // Saved before the energy mission is done. After loading, the points must be 20 again, with
    // nothing left to claim.
    const JSONNode saved = missions.ToJSON();
    EventDispatcher::Dispatch(EventKey::OnBuyMoreEnergy);
    EXPECT_TRUE(missions.Apply(placeOf(MissionType::BuyEnergy)).empty()) << "a milestone pays once";
    missions.Reset();
    missions.FromJSON(saved);
    EXPECT_EQ(missions.PointProgress(), 20);
    EXPECT_FALSE(missions.Claimable());
    Calendar::Shift(86400);
    EventDispatcher::Dispatch(EventKey::OnLogin);
    EXPECT_EQ(missions.PointProgress(), 20) << "a running game keeps its missions after midnight";
    // The same save is now a day old, so loading it drops the 20 points. The login event then
    // finishes the login mission of the new day, which makes it claimable.
    missions.FromJSON(saved);
    EventDispatcher::Dispatch(EventKey::OnLogin);
    EXPECT_EQ(missions.PointProgress(), 0) << "new missions come when the save is loaded";
    EXPECT_TRUE(missions.Claimable());
}

TEST_F(EveryDay, EachKindOfMissionCanBeFinished) {
    DailyMissionData& missions = *DailyMissionData::Instance();
    missions.Reset();
    // The range is a first value and a count, so the last event is first + count - 1. The 300
    // rounds have to cover the largest target among the missions.
    constexpr EnumRange events = enumRange<EventKey::Numbered>;
    for (int event = events.first; event < events.first + events.count; ++event)
        for (int i = 0; i < 300; ++i)
            EventDispatcher::Dispatch(event);
    missions.AddPointProgress(MissionType::CompleteChallenge);
    for (const DailyMissionItemData& mission : missions.datas)
        EXPECT_TRUE(mission.CanApply()) << mission.nameMission;
}

TEST_F(EveryDay, ExperienceCompletesTheLevelsOfASeason) {
    BattlePassData& pass = *BattlePassData::Instance();
    pass.Reset();
    const int target = pass.datas[0].pointTarget;
    // The points go into the inventory first, because the event only announces the change and
    // carries no amount.
    auto earn = [](int points) {
        Inventory::Instance()->Add(ItemId::PassExp, points);
        EventDispatcher::Dispatch(EventKey::OnPassExpChanged);
    };
    earn(target);
    EXPECT_EQ(pass.Progress(), 0) << "the experience must exceed the target";
    // The inventory holds 11 times the target now. One event completes one level and uses up the
    // whole sum, so the surplus isn't carried over.
    earn(10 * target);
    EXPECT_EQ(pass.Progress(), 1) << "one level at a time";
    EXPECT_EQ(Owned(ItemId::PassExp), 0);

    EXPECT_EQ(pass.Claim(0, true)[0].id, pass.datas[0].freeReward.id);
    EXPECT_TRUE(pass.Claim(0, true).empty());
    EXPECT_TRUE(pass.Claim(1, true).empty());
    const JSONNode saved = pass.ToJSON();
    pass.Reset();
    pass.FromJSON(saved);
    EXPECT_EQ(pass.Progress(), 1);

    EXPECT_GT(pass.TimeLeft(), 29 * 86400);
    Calendar::Shift(29 * 86400);
    EXPECT_FALSE(pass.IsReset());
    EXPECT_EQ(pass.Progress(), 1);
    // The season's 30 days are over when these points are earned. They must not count for the old
    // season, and as they only equal the target, they complete no level in the new one either.
    Calendar::Shift(86400);
    earn(target);
    EXPECT_TRUE(pass.IsReset());
    EXPECT_FALSE(pass.leftOver.empty()) << "rewards that weren't claimed are granted";
    EXPECT_EQ(pass.Progress(), 0);
    EXPECT_EQ(Owned(ItemId::PassExp), target) << "the experience is kept";
    EXPECT_GT(pass.TimeLeft(), 29 * 86400);

    // One more point makes the sum target + 1, which exceeds the target. No event is dispatched,
    // so the start of the next season has to count the experience by itself.
    Inventory::Instance()->Add(ItemId::PassExp, 1);
    Calendar::Shift(30 * 86400);
    EXPECT_TRUE(pass.IsReset());
    EXPECT_TRUE(pass.Claimable(0, true)) << "the kept experience counts for the new season";
}

TEST_F(EveryDay, APlayerWithTwoEqualPiecesIsOfferedAThird) {
    SmartOfferData& offer = IapPackData::Instance()->smartOffer;
    GearInventory& gear = *GearInventory::Instance();
    EXPECT_FALSE(offer.Renew());
    gear.Add(2101, 2);
    gear.Add(2101, 2);
    // One piece is worn from here on, so the offer must also work with gear in a slot.
    gear.shieldSlot->EquipItem(gear.GearItems().front());
    ASSERT_TRUE(offer.Renew());
    JSONNode saved = offer.ToJSON();
    offer.Reset();
    offer.FromJSON(saved);
    ASSERT_TRUE(offer.Renew());
    offer.ClaimReward();
    EXPECT_EQ(gear.Count(2101, 2), 3);
    EXPECT_FALSE(offer.Renew());

    // With one piece fewer there is a pair again, so only the pause can hold the offer back. It
    // must last more than two days and at most four.
    gear.Remove(gear.GearItems().back());
    Calendar::Shift(86400 * 2);
    EXPECT_FALSE(offer.Renew()) << "the pause isn't over yet";
    Calendar::Shift(86400 * 2);
    EXPECT_TRUE(offer.Renew());
}

TEST_F(EveryDay, ScreensOpenByThemselvesOnceADay) {
    NewTutorialSytemData::Instance()->FinishTutorials();
    RookieLoginData& week = *RookieLoginData::Instance();
    AfkData& store = *AfkData::Instance();
    week.Reset(), store.Reset();
    for (int day = 0; day < 2; ++day) {
        EXPECT_TRUE(week.CanSpecialTrigger());
        EXPECT_FALSE(week.CanSpecialTrigger());
        EXPECT_TRUE(store.CanSpecialTrigger());
        // A full store opens its screen at every call. On the first day the store has just been
        // reset, so both sides are false; a day later it is full, and both are true.
        EXPECT_EQ(store.CanSpecialTrigger(), store.Maxable());
        Calendar::Shift(86400);
    }
    // Marks the screen as shown on the third day, before the clock goes back to the day before the
    // first.
    store.CanSpecialTrigger();
    Calendar::Shift(-3 * 86400); // the clock is set back
    EXPECT_FALSE(week.CanSpecialTrigger());
    EXPECT_FALSE(store.CanSpecialTrigger());
    EXPECT_FALSE(DailyLoginData::Instance()->CanSpecialTrigger()) << "the first zone is not won yet";
}

TEST_F(EveryDay, RatingsAreAskedForAtTheRightTimes) {
    RateUsData& rate = *RateUsData::Instance();
    auto flown = [&](int zone, bool won) {
        rate.SetTrigger(zone, won);
        return rate.CanSpecialTrigger();
    };
    EXPECT_FALSE(flown(0, true));
    EXPECT_FALSE(flown(1, false)) << "there is no network";
    // The refused question above must not use up its reason: the same run counts as soon as there
    // is a network.
    Network::pretended = true;
    EXPECT_TRUE(rate.CanSpecialTrigger()) << "the first run in the second zone";
    EXPECT_FALSE(flown(1, false));
    EXPECT_TRUE(flown(2, true));
    // A dismissal after a win ends the questions about wins, but gear is a separate reason and may
    // still ask once.
    rate.Dismiss(2);
    EXPECT_FALSE(rate.CanSpecialTrigger());
    rate.isItemEpic = true;
    EXPECT_TRUE(rate.CanSpecialTrigger());
    rate.Dismiss(2);
    rate.isItemEpic = true;
    EXPECT_FALSE(rate.CanSpecialTrigger()) << "gear is a reason only once";
    rate.FromJSON(rate.ToJSON());
    EXPECT_FALSE(flown(3, true)) << "\"Later\" after a win is an answer, for good";
    rate.Reset();
    EXPECT_TRUE(flown(3, true));
    rate.Rate(true);
    EXPECT_FALSE(flown(3, true));
    rate.FromJSON(rate.ToJSON());
    EXPECT_FALSE(flown(4, true));
}

TEST_F(EveryDay, ChallengesBringPointsForTheWeeksReward) {
    ChallengeData& week = *ChallengeData::Instance();
    week.Reset();
    int claimed = 0;
    // The limit of 50 only keeps a faulty week from looping forever; the real limit is checked
    // after the loop.
    for (; !week.IsComplete() && claimed < 50; ++claimed) {
        const ChallengeItemData& challenge = week.Challenge(0);
        EXPECT_NE(challenge.challengeID, week.Challenge(1).challengeID);
        EXPECT_TRUE(week.Apply(0).empty()) << "not done yet";
        for (int i = 0; i < challenge.pointTarget; ++i)
            EventDispatcher::Dispatch(challenge.eventRegisters[0]);
        EXPECT_TRUE(week.Claimable());
        EXPECT_FALSE(week.Apply(0).empty());
        EXPECT_TRUE(week.Apply(0).empty()) << "once";
        EXPECT_GT(week.SecondsToNext(0), 0);
        if (!week.CheckClaimSpecialReward().empty())
            break;
        // The slot would stay empty until its waiting time is over, so the next challenge is
        // fetched at once.
        week.GetOneChallenge(0, true);
    }
    EXPECT_TRUE(week.IsComplete());
    EXPECT_LE(claimed, 12);
    const JSONNode saved = week.ToJSON();
    week.Reset();
    week.FromJSON(saved);
    EXPECT_TRUE(week.IsComplete());
    // The save is a week old now. Loading it must start a new week, although it says that the old
    // one was complete.
    Calendar::Shift(7 * 86400);
    week.FromJSON(saved);
    week.AfterLoad();
    EXPECT_FALSE(week.IsComplete());
    EXPECT_EQ(week.PointProgress(), 0);
}

} // namespace
