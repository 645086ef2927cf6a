/*
 * Tests bullet patterns built from shots, a controller that fires a list of them, and the bullets'
 * own steering. The fixture copies a scene with named shots from a data file, and the tests put
 * these shots into the controller's list, start it and let time pass. Results are read from the
 * bullets' directions, from callbacks and from places worked out by hand. Timing is part of the
 * rules, so delays are checked in frames.
 */
#include "bosses/patterns/zarn_shot_ctrl.h"
#include "combat/dummy.h"
#include "enemies/arena.h"
#include "engine/object/kernel.h"
#include <set>

class BulletPatterns : public Arena {
protected:
    BulletPatterns() {
        Object& original = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
        file.ReadMore();
        file.Check();
        scene = Copy(original);
        controller = scene->GetInChildren<ZarnShotCtrl>();
        // An inactive ship fires no bullets and stops none, so those found later come from the
        // patterns.
        ship->object.SetActive(false);
    }
    Ref<ZarnBaseShot> Shot(const char* name) const { return scene->Find(name)->Get<ZarnBaseShot>(); }

    // Fires the shot once, and returns the directions of its bullets in degrees, sorted.
    std::vector<int> Angles(const char* shot) {
        controller->m_shotList = {{Shot(shot), 1}};
        controller->StartShotRoutine(0);
        // The entry's delay is a second, and the extra tenth lets the routine end before the next
        // call starts it again.
        AdvanceSeconds(1.1f);
        std::vector<int> angles;
        for (const Ref<ZarnBullet>& bullet : loader->object.AllInChildren<ZarnBullet>(false))
            angles.push_back(int(std::lround(bullet->transform.Rotation() + 360)) % 360);
        loader->DespawnAllBullet();
        std::ranges::sort(angles);
        return angles;
    }

    Loader file{"tests/bosses/patterns.json", "patterns"};
    Ref<Object> scene;
    Ref<ZarnShotCtrl> controller;
};

TEST_F(BulletPatterns, ShotsFireSpiralsFansAndSwingingFans) {
    EXPECT_EQ(Angles("spiral"), std::vector({180, 185, 190, 195}));
    // Seven bullets share five directions 10 degrees apart, so two of the directions occur twice.
    EXPECT_EQ(Angles("fan"), std::vector({160, 170, 180, 180, 190, 190, 200}));
    Shot("fan")->Get<ZarnNwayShot>()->m_wayNum = Shot("fan")->flight.numberBullet = 4;
    // A fan with an even number of ways has no bullet in the middle. Its four bullets lie 5 and 15
    // degrees to each side of 180.
    EXPECT_EQ(Angles("fan"), std::vector({165, 175, 185, 195}));
    for (int pass = 0; pass < 3; ++pass) { // the fans swing, so each shot has another angle
        float frame = ZarnTimer::instance().totalFrameCount();
        // At frame 100 this expects 180 + 20 * sin(5), about 160.8. The angle changes by at most 1
        // degree a frame and is rounded by up to 0.5, so 1.6 allows the shot to come one frame
        // later than the count.
        EXPECT_NEAR(Angles("waving").at(0), 180 + 20 * std::sin(frame * 5 / 100), 1.6);
    }
}

TEST_F(BulletPatterns, TheControllerFiresItsListInOrderOrAtRandom) {
    // The first letter of each shot's name, and the frame in which the shot ended.
    std::vector<std::pair<char, int>> fired;
    int frame = 0, finished = 0;
    for (const char* name : {"spiral", "fan", "waving"}) {
        // With a single bullet a shot ends in the frame in which it fires, so the recorded frames
        // show the delays of the list alone.
        Shot(name)->flight.numberBullet = 1;
        // The name is captured by value because the loop variable is gone when the callback runs.
        // The frame is captured by reference, to read the count at that moment.
        Shot(name)->m_shotFinishedCallbackEvents.Add(&*loader, [&, name] {
            fired.push_back({*name, frame});
        });
    }
    controller->m_shotRoutineFinishedCallbackEvents.Add(&*loader, [&] { ++finished; });
    controller->m_shotList = {{Shot("spiral"), 0.5f}, {Shot("fan"), 0}, {Shot("waving"), 1}};
    controller->StartShotRoutine(1);
    controller->StartShotRoutine(0); // refused, because the list is already running
    for (; frame < 200; ++frame)
        AdvanceFrame();
    ASSERT_EQ(fired.size(), 3u);
    int first = fired[0].second;
    EXPECT_NEAR(first, 60, 1);
    // A delay follows its own entry: the spiral's 0.5 seconds hold the fan back by 30 frames, and
    // the fan's 0 lets the waving shot fire in the same frame.
    EXPECT_EQ(fired, (decltype(fired){{'s', first}, {'f', first + 30}, {'w', first + 30}}));
    EXPECT_EQ(finished, 1);

    fired.clear();
    controller->m_loop = controller->m_atRandom = true;
    controller->StartShotRoutine(0);
    // A pass takes 0.5 + 0 + 1 = 1.5 seconds in any order, so ten passes, or 30 shots, fit into 16
    // seconds. With fewer shots, at() throws.
    AdvanceSeconds(16);
    std::set<std::string> orders;
    for (size_t i = 0; i < 30; i += 3) {
        std::string pass{fired.at(i).first, fired.at(i + 1).first, fired.at(i + 2).first};
        EXPECT_TRUE(std::ranges::is_permutation(pass, std::string("sfw")));
        orders.insert(pass);
    }
    EXPECT_GT(orders.size(), 1u);
}

TEST_F(BulletPatterns, AListWithoutAShotOrWithoutADelayIsRefused) {
    controller->m_loop = true;
    // The lists are empty, have an entry without a shot, or loop with no delay at all. A single
    // delay of 0 is fine as long as another entry takes time, as in the list of the test above.
    for (auto list : std::vector<std::vector<ZarnShotCtrl::ShotInfo>>{{}, {{{}, 1}}, {{Shot("fan"), 0}}}) {
        controller->m_shotList = list;
        controller->StartShotRoutine(0);
        EXPECT_FALSE(controller->shooting());
    }
}

TEST_F(BulletPatterns, AFixedControllerStartsByItselfAndRepeatsOneEntry) {
    Ref<Object> holder = Object::New("fixed");
    Ref<FixedShotCtrl> fixed = holder->Add<FixedShotCtrl>();
    fixed->m_loop = false;
    // Picks the last entry, counted from 0. The three bullets at the end also show that the others
    // didn't fire, since a spiral alone has four bullets and a fan seven.
    fixed->attackIndex = 2;
    fixed->m_shotList = {{Shot("spiral"), 1}, {Shot("fan"), 1}, {Shot("waving"), 0.1f}};
    AdvanceSeconds(2);
    EXPECT_EQ(loader->object.AllInChildren<ZarnBullet>(false).size(), 3u);
}

TEST_F(BulletPatterns, ABulletSteersItselfAndPausesWithTheTimer) {
    Ref<Transform> target = &Object::New("target")->transform;
    // So far away that its direction stays practically straight left while the bullet flies.
    target->SetPosition({-1000, 0});
    struct Case {
        const char* what;
        ZarnFlight flight;
        ZarnSteering steering;
        Vec2 after; // the bullet's place after two seconds; it starts upward
        ZarnUtil::AXIS axis = ZarnUtil::AXIS::X_AND_Y;
    };
    // The radius of the circle that a bullet flies when it turns 90 degrees a second.
    const float radius = 2 / (kPi / 2);
    // The bullets start at speed 2. Speeding up covers 3 units in the first second and 4 in the
    // next. Pausing leaves one second of flight, or 2 units. Turning for two seconds makes a half
    // circle. Homing flies a quarter circle and then 2 units to the left. With homing on but no
    // target, the turn of 90 degrees is ignored and the bullet goes 4 units straight on.
    const Case cases[] = {
        {"speeds up to its limit", {.accelerationSpeed = 2, .useMaxSpeed = true, .maxSpeed = 4}, {}, {0, 7}},
        {"pauses", {.usePauseAndResume = true, .pauseTime = 0.5f, .resumeTime = 1.5f}, {}, {0, 2}},
        {"turns", {.accelerationTurn = 90}, {}, {-2 * radius, 0}},
        {"turns in the other plane", {.accelerationTurn = 45}, {}, {-2 * radius, 0}, ZarnUtil::AXIS::X_AND_Z},
        {"homes",
         {},
         {.homing = true, .homingTarget = target, .homingAngleSpeed = 90},
         {-radius - 2, radius}},
        {"homes on nothing", {.accelerationTurn = 90}, {.homing = true}, {0, 4}},
        // The bullet swings 30 degrees to each side. The expected place is calculated by integration.
        {"waves", {}, {.sinWave = true, .sinWaveSpeed = kPi / 1.2f, .sinWaveRangeSize = 60}, {-1.29f, 3.73f}},
    };
    auto original = LoadTemplate<ZarnBullet>("bosses/b14-bead");
    for (const Case& each : cases) {
        Ref<ZarnBullet> bullet = loader->SpawnBullet<ZarnBullet>(original, {});
        ZarnFlight flight = each.flight;
        flight.useAutoRelease = true;
        bullet->Shot(flight, 0, each.axis, each.steering);
        AdvanceSeconds(1);
        // The middle one of the three seconds passes with the timer paused, which leaves two
        // seconds of flight.
        ZarnTimer::instance().Pause();
        AdvanceSeconds(1);
        ZarnTimer::instance().Resume();
        AdvanceSeconds(1);
        EXPECT_LT(Distance(bullet->transform.Position(), each.after), 0.1f) << each.what;
        // Two seconds are used up, so this ends 0.1 seconds after the release time, and the paused
        // second must not have counted.
        AdvanceSeconds(flight.autoReleaseTime - 1.9f);
        EXPECT_FALSE(bullet->object.Active()) << each.what;
    }
    Ref<ZarnBullet> slow = loader->SpawnBullet<ZarnBullet>(original, {});
    // At this speed the bullet moves only 3 units in 30 seconds, so it can't be lost by leaving
    // the field.
    slow->Shot({.bulletSpeed = 0.1f}, 0);
    AdvanceSeconds(30);
    EXPECT_TRUE(slow->object.Active()) << "without useAutoRelease a bullet flies on";
}

TEST_F(BulletPatterns, ABulletsTentaclesTurnAndDealItsDamage) {
    Ref<Object> octopus = scene->Find("octopus");
    octopus->SetActive(true);
    octopus->Get<ZarnBullet>()->SetHitInfor(7, nullptr, {});
    octopus->Get<ZarnBullet>()->Shot({.bulletSpeed = 0}, 0);
    // Stands two units out between the tentacles. The bullet has no speed, so only their turning
    // can bring them here, between 0.3 and 0.6 seconds after the shot.
    Ref<Dummy> between = Dummy::Place(DirectionOf(45) * 2, "Player", 0.1f);
    AdvanceSeconds(0.3f);
    EXPECT_TRUE(between->taken.empty());
    AdvanceSeconds(0.3f);
    // Exactly one hit, with the damage that was given to the bullet and not to the tentacle.
    EXPECT_EQ(between->taken, std::vector{7});
}
