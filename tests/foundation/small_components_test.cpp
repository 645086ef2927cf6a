#include "engine/frame.h"
#include "foundation/auto_destroy.h"
#include "foundation/auto_rotate.h"
#include "foundation/excutor.h"
#include "foundation/fsm.h"
#include "foundation/stat.h"
#include "foundation/timer.h"
#include <deque>
#include <gtest/gtest.h>

namespace small_components_test {

TEST(StatOrder, SplitsARunOfPercentsAndRemovesBySource) {
    FloatStat stat = 10;
    int giver = 0;
    for (int order : {2, 0, 1}) {
        StatModifier modifier =
            order == 1 ? StatModifier(10, StatModType::Flat) : StatModifier(0.5f, StatModType::PercentAdd);
        modifier.Order = order;
        modifier.Source = order == 1 ? &giver : nullptr;
        stat.AddModifier(modifier);
    }
    EXPECT_EQ(FloatStat(stat).Value1(), 10 + 5 + 5 + 10);
    EXPECT_EQ(FloatStat(stat).Value2(), 10 * 1.5f * 1.5f + 10);
    EXPECT_EQ(stat.Value(), (10 * 1.5f + 10) * 1.5f);
    EXPECT_TRUE(stat.RemoveAllModifiersFromSource(&giver));
    EXPECT_FALSE(stat.RemoveAllModifiersFromSource(&giver));
    EXPECT_EQ(stat.Value(), 20);
}

TEST(AutoDestroy, EndsItsObjectInEachWay) {
    for (auto how : {AutoDestroy::Destroy, AutoDestroy::Disable, AutoDestroy::Pool}) {
        Ref<Object> original = Object::New("spark");
        original->Add<AutoDestroy>()->hideType = how;
        original->SetActive(false);
        Ref<Object> spark = Spawn(original);
        AdvanceSeconds(0.9f);
        EXPECT_TRUE(spark->Active());
        AdvanceSeconds(0.2f);
        EXPECT_EQ(bool(spark), how != AutoDestroy::Destroy);
        EXPECT_FALSE(spark && spark->Active());
        EXPECT_EQ(spark && PoolManager::HasSpawned(*spark), how == AutoDestroy::Disable);
    }
}

TEST(AutoRotate, TurnsClockwiseAlsoInAPause) {
    Ref<AutoRotate> rock = Object::New("rock")->Add<AutoRotate>();
    rock->speedRange = {90, 90};
    rock->igroneScaleTime = true;
    rock->ChangeSpeedRandom();
    Hold pause = Clock::Slow(*rock, 0);
    AdvanceSeconds(1);
    EXPECT_NEAR(rock->transform.Rotation(), 270, 2);
}

TEST(Timer, ANewCountReplacesTheOldOne) {
    Ref<Timer> timer = Object::New("clock")->Add<Timer>();
    float shown = 0;
    int ends = 0;
    auto show = [&](float seconds) { shown = seconds; };
    timer->Countdown(2, show, [&] { ++ends; });
    AdvanceSeconds(0.5f);
    EXPECT_NEAR(shown, 1.5f, 0.02f);
    timer->Tick(show);
    AdvanceSeconds(3.5f);
    EXPECT_NEAR(shown, 3.5f, 0.02f);
    EXPECT_EQ(ends, 0);
}

Routine CountFrames(int* frames) {
    for (;; co_await NextFrame())
        ++*frames;
}

TEST(Excutor, StartsRoutinesAndPassesValues) {
    Excutor::Instance();
    static int frames = 0, value = 0;
    Excutor::ScheduleRoutine([] { return CountFrames(&frames); });
    Excutor::Schedule<int>([](int given) { value = given; }, 7);
    AdvanceFrames(3);
    EXPECT_EQ(frames, 3);
    EXPECT_EQ(value, 7);
}

struct Note : FSMAction {
    static inline std::string all;
    std::string word;
    void Act(FSMStateController&) override { all += word; }
};
struct Yes : FSMDecision {
    bool Decide(FSMStateController&) override { return true; }
};

TEST(FSM, ChangesStateOnceItsTimeHasPassed) {
    static std::deque<Note> notes;
    auto note = [](const char* word) {
        notes.emplace_back().word = word;
        return FSMActions{Ref<Note>(&notes.back())};
    };
    static FSMState idle, attack;
    static Yes afterASecond;
    afterASecond.useElapsedTime = true;
    afterASecond.elapsedTime = 1;
    idle.endActions = note("end ");
    idle.transitions = {
        {Ref<Yes>(&afterASecond), &attack, {}, note("before "), note("while "), note("after ")}};
    attack.startActions = note("start");
    Ref<FSMStateController> machine = Object::New("creature")->Add<FSMStateController>();
    machine->startState = &idle;
    machine->Initialize();
    for (int frame = 1; frame <= 65; ++frame) {
        AdvanceFrame();
        machine->Updating();
        if (frame == 55) {
            EXPECT_EQ(Note::all, "");
        }
    }
    EXPECT_EQ(Note::all, "before end while after start");
}

TEST(CountTimer, CountsMinutesOfTheDevicesClock) {
    Ref<CountTimer> watch = Object::New("watch")->Add<CountTimer>();
    watch->StartCount();
    Calendar::Shift(90);
    EXPECT_NEAR(watch->GetUseTime(), 1.5, 0.1);
}

} // namespace small_components_test
