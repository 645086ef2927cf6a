#include "economy/level_progress_data.h"
#include "liveops/afk_data.h"
#include "liveops/challenge_data.h"
#include "liveops/daily_mission_data.h"
#include "liveops/daily_packs.h"
#include "liveops/login_data.h"
#include "runs/campaign/conqueror_data.h"
#include "ui/widgets/noti_listener.h"
#include <gtest/gtest.h>

namespace {

struct BadgeCase {
    const char *name, *condition;
    void (*prepare)(), (*cause)(), (*claim)();
};

ChallengeData& Challenges() { return *ChallengeData::Instance(); }
void Nothing() {}
void NextDay() { Calendar::Shift(86400); }
void SeeChallenges() { Challenges().IsFirstOpen(); }
void FinishChallenge() {
    const ChallengeItemData& challenge = Challenges().Challenge(0);
    for (int i = 0; i < challenge.pointTarget; ++i)
        EventDispatcher::Dispatch(challenge.eventRegisters[0]);
}
void ClaimChallenges() {
    for (size_t slot = 0; slot < 3; ++slot)
        Challenges().Apply(slot);
}
void TakeRookieGift() { RookieLoginData::Instance()->Claim(); }
void TakeDailyGift() { DailyLoginData::Instance()->Claim(); }
void TakeFreePack() {
    for (DailyPacksInfo& pack : DailyPacksData::Instance()->packs)
        if (pack.isFree)
            pack.Claim();
}
LevelProcessReward& FirstMilestone() { return LevelProgressData::Instance()->rewards[0]; }

const BadgeCase kBadges[] = {
    {"Mission", "liveops/missions-wait", [] { DailyMissionData::Instance()->Reset(), SeeChallenges(); },
     [] { EventDispatcher::Dispatch(EventKey::OnLogin); }, [] { DailyMissionData::Instance()->Apply(0); }},
    {"Challenge", "liveops/challenges-wait", SeeChallenges, FinishChallenge, ClaimChallenges},
    {"CooldownOver", "liveops/challenges-new", [] { SeeChallenges(), Challenges().Skip(0); },
     [] { Calendar::Shift(Challenges().delayTime + 1); }, [] { Challenges().GetAlreadyFullChallenge(); }},
    {"PeriodOver", "liveops/challenges-new", SeeChallenges, [] { Calendar::Shift(7 * 86400); },
     [] { Challenges().IsReset(), SeeChallenges(); }},
    {"FreshChallenges", "liveops/missions-wait", SeeChallenges, [] { Challenges().Reset(); }, Nothing},
    {"RookieLogin", "liveops/rookie-login-waits", TakeRookieGift, NextDay, TakeRookieGift},
    {"DailyLogin", "liveops/daily-login-waits", TakeDailyGift, NextDay, TakeDailyGift},
    {"FreePack", "liveops/daily-packs-waits", TakeFreePack, NextDay, TakeFreePack},
    {"IdleStore", "liveops/afk-max-waits", [] { Calendar::Shift(AfkData::Instance()->totalTime - 1); },
     [] { Calendar::Shift(1); }, [] { AfkData::Instance()->Claim(1, true); }},
    {"ZoneReward", "liveops/zone-progress-waits",
     [] { ConquerorData::Instance()->zoneDatas[0].highestWave = FirstMilestone().wave - 1; },
     [] { ++ConquerorData::Instance()->zoneDatas[0].highestWave; }, [] { FirstMilestone().claimed = true; }},
};

class Badge : public testing::TestWithParam<BadgeCase> {};

TEST_P(Badge, IsOffThenOnAfterItsCauseThenOffAfterTheClaim) {
    Calendar::StartAt(1'700'000'000);
    const BadgeCase& badge = GetParam();
    const Ref<GameCondition> condition = FindAsset<GameCondition>(badge.condition);
    AfkData::Instance()->Reset();
    badge.prepare();
    EXPECT_FALSE(condition->CheckCondition());
    badge.cause();
    EXPECT_TRUE(condition->CheckCondition());
    badge.claim();
    EXPECT_FALSE(condition->CheckCondition());
}
INSTANTIATE_TEST_SUITE_P(All, Badge, testing::ValuesIn(kBadges),
                         [](const auto& row) { return row.param.name; });

struct Lamp : GameCondition {
    bool on = false;
    bool CheckCondition() const override { return on; }
};

TEST(BadgeListener, ChecksOnlyWhenTold) {
    Lamp lamp;
    NotiRegister source;
    Ref<Object> place = Object::New("place"), dot = Object::New("dot");
    place->SetActive(false);
    Ref<NotiListener> listener = place->Add<NotiListener>();
    listener->notificationGraphic = dot;
    listener->clickButton = place->Add<ButtonBase>();
    listener->registers = {&source};
    listener->conditions = {&lamp};
    place->SetActive(true);
    lamp.on = true;
    EXPECT_FALSE(dot->Active());
    source.onUpdate();
    EXPECT_TRUE(dot->Active());
    lamp.on = false;
    listener->clickButton->onClick();
    EXPECT_FALSE(dot->Active());
}

TEST(BadgeListener, AGroupShowsOnlyItsFirstBadgeThatHolds) {
    Lamp lamps[3];
    Ref<UINotiListeners> group = Object::New("place")->Add<UINotiListeners>();
    for (Lamp& lamp : lamps)
        group->uiNotiListner.push_back({Object::New("dot"), {}, {}, {&lamp}});
    auto shown = [&] {
        group->CheckToShow();
        std::string dots;
        for (const auto& entry : group->uiNotiListner)
            dots += entry.notificationGraphic->Active() ? '*' : '-';
        return dots;
    };
    EXPECT_EQ(shown(), "---");
    lamps[1].on = lamps[2].on = true;
    EXPECT_EQ(shown(), "-*-");
    lamps[1].on = false;
    EXPECT_EQ(shown(), "--*");
}

} // namespace
