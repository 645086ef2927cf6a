/*
 * Tests tweens, which change a value over time, and the things built on easing and curves: delayed
 * and repeated calls, paths, shakes and the animations of a Puppet. The tests start a tween,
 * advance whole frames of 1/60 second and compare the value, the frame of the end and the
 * callbacks that came. Clock::scale is global, so a test that changes it sets it back.
 */
#include "checks.h"
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace tween_test {

class Owner : public Component {
public:
    FIELDS(Component)
    std::vector<std::string> heard;
    std::function<void()> onFrame;
    void OnFrame() override {
        // Empties onFrame before the call, so the function runs once and may itself set the next
        // one.
        if (onFrame)
            std::exchange(onFrame, nullptr)();
    }
    // The callback holds a plain pointer to this Owner, so it must not be called after the Owner
    // is gone.
    auto Hear(std::string what) {
        return [this, what] { heard.push_back(what); };
    }
};

struct TweenTest : testing::Test {
    // Must stay above `place`, which is initialized from it.
    Ref<Owner> owner = Object::New("owner")->Add<Owner>();
    Transform& place = owner->transform;
    float X() const { return place.Position().x; }
    // Counts the frames until the tween has ended.
    int FramesOf(const Tween& tween) const {
        // Gives up after 1000 frames, so a tween that never ends fails the comparison and doesn't
        // hang the test.
        int frames = 0;
        for (; tween.Active() && frames < 1000; ++frames)
            AdvanceFrame();
        return frames;
    }
};

TEST_F(TweenTest, EndsInTheExactFrameAtTheExactValue) {
    struct Case {
        const char* name;
        float seconds;
        std::function<void(Tween&)> how;
        int frames;
        float end;
    };
    // Each tween goes from 4 to 9 and, unless the case says otherwise, takes 0.1 seconds, or 6
    // frames. The delay counts once and not per loop: 6 + 3 * 6 = 24. Incremental adds 5 per loop:
    // 9, 14, 19. Relative ends at 4 + 9 = 13. With SpeedBased, the 10 is a speed, so the way of 5
    // takes half a second, or 30 frames.
    const Case cases[] = {
        {"plain", 0.1f, [](Tween&) {}, 6, 9},
        {"a part of a frame counts as one", 0.11f, [](Tween&) {}, 7, 9},
        {"long", 10, [](Tween&) {}, 600, 9},
        {"no length", 0, [](Tween&) {}, 1, 9},
        {"delay", 0.1f, [](Tween& t) { t.Delay(0.25f); }, 21, 9},
        {"loops", 0.1f, [](Tween& t) { t.Delay(0.1f).Loops(3); }, 24, 9},
        {"there and back", 0.1f, [](Tween& t) { t.Loops(2, Tween::BackAndForth); }, 12, 4},
        {"there, back, there", 0.1f, [](Tween& t) { t.Loops(3, Tween::BackAndForth); }, 18, 9},
        {"on and on", 0.1f, [](Tween& t) { t.Loops(3, Tween::Incremental); }, 18, 19},
        {"no loops are one", 0.1f, [](Tween& t) { t.Loops(0); }, 6, 9},
        {"relative", 0.1f, [](Tween& t) { t.Relative(); }, 6, 13},
        {"10 units a second", 10, [](Tween& t) { t.SpeedBased(); }, 30, 9},
        {"slow motion", 0.1f, [](Tween&) { Clock::scale = 0.5f; }, 12, 9},
        {"while the game is paused", 0.1f, [](Tween& t) { t.Unscaled(), Clock::scale = 0; }, 6, 9},
    };
    for (const Case& c : cases)
        for (Ease ease : {Ease::Default, Ease::InOutElastic, Ease::OutBounce}) {
            SCOPED_TRACE(c.name);
            place.SetPosition({4, 1});
            int completed = 0;
            // The final value must be in place before OnComplete is called, and exactly so, even
            // with an ease that swings or bounces at the end.
            Tween tween = Tween::X(place, 9, c.seconds).Ease(ease).OnComplete([&] {
                ++completed;
                EXPECT_EQ(X(), c.end);
            });
            c.how(tween);
            // Even a tween of no length waits for the next frame, which leaves time to set its
            // options.
            EXPECT_EQ(completed, 0);
            EXPECT_EQ(FramesOf(tween), c.frames);
            EXPECT_EQ(place.Position(), (Vec2{c.end, 1}));
            // A few frames more show that an ended tween neither moves its target nor completes
            // twice.
            AdvanceFrames(3);
            EXPECT_EQ(completed, 1);
            Clock::scale = 1;
        }
}

TEST_F(TweenTest, LastsAsLongAsADelayedCallOfTheSameFrame) {
    // Both start inside a frame, during OnFrame, and not between frames as in the other tests;
    // this frame must not count for one of them and not for the other.
    owner->onFrame = [&] {
        owner->After(0.5f, [&] { owner->heard.push_back("call " + std::to_string(Clock::frame)); });
        Tween::X(place, 1, 0.5f).OnComplete([&] {
            owner->heard.push_back("tween " + std::to_string(Clock::frame));
        });
    };
    AdvanceFrame();
    // The frame in which both were started, plus 0.5 * 60.
    std::string due = std::to_string(Clock::frame + 30);
    AdvanceFrames(40);
    EXPECT_EQ(owner->heard, (std::vector<std::string>{"tween " + due, "call " + due}));
}

TEST_F(TweenTest, ReadsItsStartWhenTheDelayIsOver) {
    Tween::X(place, 10, 0.1f);
    Tween::X(place, 20, 0.1f).Delay(0.1f).Ease(Ease::Linear);
    AdvanceFrames(6);
    EXPECT_EQ(X(), 10);
    // Halfway from 10 to 20. Had the second tween read its start when it was made, it would go
    // from 0 to 20 and be at 10 now.
    AdvanceFrames(3);
    EXPECT_NEAR(X(), 15, 1e-4);
}

TEST_F(TweenTest, CallsTheRightCallbacksAtTheRightTime) {
    auto make = [&](const char* name) {
        return Tween::X(place, 1, 0.1f)
            .OnComplete(owner->Hear(std::string(name) + " complete"))
            .OnKill(owner->Hear(std::string(name) + " killed"));
    };
    Tween killed = make("a"), completed = make("b"), finished = make("c"), robbed = make("d");
    Tween endless = make("e").Loops(-1);
    AdvanceFrame();
    // Kill calls OnKill only, Complete calls OnComplete only, and Finish goes to the end without
    // calling either.
    killed.Kill();
    completed.Complete();
    finished.Finish();
    EXPECT_EQ(X(), 1);
    // Takes the callback out of the tween, which then ends on its own in silence; "d complete" is
    // heard only when the test calls it.
    Action<> taken = robbed.TakeOnComplete();
    // A tween with endless loops has no end to go to, so Complete kills it.
    endless.Complete();
    for (Tween* ended : {&killed, &completed, &finished, &endless}) {
        EXPECT_FALSE(ended->Active());
        ended->Kill(); // a second Kill calls nothing
        ended->Complete();
    }
    // The old handle is used again below; it must not end the new tween in the slot, or "f
    // complete" would be missing.
    make("f"); // this tween may reuse a slot to which old handles refer
    killed.Kill();
    AdvanceFrames(10);
    taken();
    EXPECT_EQ(owner->heard,
              (std::vector<std::string>{"a killed", "b complete", "e killed", "f complete", "d complete"}));
}

TEST_F(TweenTest, CallbacksMayDoAnything) {
    int moves = 0;
    Tween last, other = Tween::Y(place, 5, 10);
    // Starts a move of length 0. Its end starts the next move.
    std::function<void()> next = [&] {
        // When called from OnComplete, `last` is the tween that has just ended, so this Kill must
        // not call its OnKill, which would fail the test.
        last.Kill();
        if (++moves < 5)
            last = Tween::X(place, float(moves), 0).OnComplete(next).OnKill([&] { ADD_FAILURE(); });
    };
    next();
    EXPECT_EQ(moves, 1);
    // A tween started in a callback has its first turn in the next frame, so there is one move per
    // frame and no endless chain within a single one.
    AdvanceFrames(4);
    EXPECT_EQ(moves, 5);

    Tween self = Tween::X(place, 100, 1).Ease(Ease::Linear).OnComplete([&] { ADD_FAILURE(); });
    self.OnUpdate([&](float share) {
        // True for the first time just after 30 frames. Killing itself must stop further updates,
        // or they would start more tweens; the new one needs 3 frames and is done well before the
        // 40 are over.
        if (share > 0.5f) {
            self.Kill();
            other.Complete();
            Tween::X(place, 7, 0.05f);
        }
    });
    AdvanceFrames(40);
    EXPECT_EQ(place.Position(), (Vec2{7, 5}));

    // One error per frame: a callback that throws neither stops the tween nor delays its end.
    ExpectErrors(6);
    Tween thrower = Tween::X(place, 1, 0.1f).OnUpdate([](float) { throw std::runtime_error("on purpose"); });
    EXPECT_EQ(FramesOf(thrower), 6);
}

TEST_F(TweenTest, EndsWithTheLifeOfItsTargetAndItsCallbacksWithTheirOwners) {
    Ref<Object> original = Object::New("bullet");
    original->Add<Owner>();
    Object::New("wheel", original.Find());
    Ref<Owner> copy = Spawn(original->Get<Owner>());
    Tween tween =
        Tween::X(copy->transform, 50, 0.5f).OnComplete(owner->Hear("gone")).OnKill(owner->Hear("k"));
    // Here the target lives on, but the callback belongs to the copy, so it has to be dropped when
    // the copy is recycled.
    Tween::X(place, 1, 0.5f).OnComplete(copy.Find(), [&] { ADD_FAILURE() << "called in its next life"; });
    copy->object.SetActive(false); // a tween runs on while its object is switched off
    AdvanceFrames(3);
    EXPECT_GT(copy->transform.Position().x, 0);
    copy->object.SetActive(true);
    // Recycling an object must also end the tweens of its children.
    Tween wheel = Tween::Rotation(copy->object.Child(0)->transform, 90, 0.5f);
    Recycle(copy);
    EXPECT_FALSE(tween.Active() || wheel.Active());
    // The pool returns the same object, so a tween or callback left over from the earlier life
    // would show up in the new one.
    EXPECT_EQ(Spawn(original->Get<Owner>()).Find(), copy.Find());
    AdvanceFrames(40);
    EXPECT_EQ(copy->transform.Position(), Vec2());

    // The callback destroys the tween's own target in the middle of its update; the tween must end
    // there without completing.
    Tween::X(place, 60, 0.5f).OnUpdate([&](float) { owner->object.Destroy(); }).OnComplete([] {
        ADD_FAILURE();
    });
    AdvanceFrames(40);
}

TEST_F(TweenTest, PausesAndStartsAgain) {
    Tween tween = Tween::X(place, 6, 0.1f).Ease(Ease::Linear);
    AdvanceFrames(2);
    tween.Pause();
    AdvanceFrames(30);
    EXPECT_FALSE(tween.Playing());
    EXPECT_NEAR(X(), 2, 1e-5);
    // Elapsed is a share of the whole and not a time: 2 of 6 frames.
    EXPECT_NEAR(tween.Elapsed(), 1 / 3.0, 1e-5);
    tween.Resume();
    AdvanceFrames(3);
    EXPECT_NEAR(X(), 5, 1e-5);
    // Puts the value back at once and leaves the tween running, with its full length ahead.
    tween.Rewind();
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(FramesOf(tween), 6);
}

TEST_F(TweenTest, TurnsTheShortWayOrThroughAllDegrees) {
    struct Case {
        float from, to;
        Tween::Turn turn;
        // The expected angle at half time. From 350 to 10 the short way leads through 0, while the
        // plain way from 270 to 0 goes down through 135.
        float half;
    };
    for (Case c : {Case{350, 10, Tween::ShortWay, 0},
                   {10, 350, Tween::ShortWay, 0},
                   {270, 0, Tween::Plain, 135},
                   {0, 720, Tween::Plain, 0},
                   {90, 90, Tween::ShortWay, 90}}) {
        place.SetRotation(c.from);
        Tween::Rotation(place, c.to, 0.2f, c.turn).Ease(Ease::Linear);
        AdvanceFrames(6);
        // The remainder measures the distance to the nearest full turn, so 359.9999 is as good as
        // 0.
        EXPECT_NEAR(std::remainder(place.Rotation() - c.half, 360), 0, 1e-3) << c.from << " to " << c.to;
        AdvanceFrames(6);
        EXPECT_EQ(place.Rotation(), WrapAngle(c.to));
    }
}

TEST_F(TweenTest, FollowsAPathThroughItsPointsAtAConstantSpeed) {
    place.SetPosition({0, 0});
    const Vec2 points[] = {{0, 0}, {1, 0}, {6, 8}, {20, 0}}; // the object already stands at the first point
    std::vector<float> nearest(4, 100), steps;
    Vec2 last;
    Tween::Along(place, points, 3, {.orient = true}).Ease(Ease::Linear).OnUpdate([&](float share) {
        Vec2 now = place.Position();
        for (size_t i = 0; i < 4; ++i)
            nearest[i] = std::min(nearest[i], Distance(now, points[i]));
        // Leaves out both ends of the path and measures the way per frame only in between.
        if (share > 0.05f && share < 0.95f) {
            steps.push_back(Distance(now, last));
            EXPECT_GT(Dot(place.Up(), (now - last).Normalized()), 0.98f);
        }
        last = now;
    });
    AdvanceFrames(180);
    EXPECT_EQ(place.Position(), points[3]);
    for (float distance : nearest)
        EXPECT_LT(distance, 0.16f); // the object moves nearly this far in a frame
    // The keys are unevenly spaced, 1, 10 and about 16 apart, so a path that gave each stretch the
    // same time would be far from this limit.
    auto [slowest, fastest] = std::minmax_element(steps.begin(), steps.end());
    EXPECT_LT(*fastest / *slowest, 1.15f);

    // Moves around a square at 20 units a second, and is back at the start after each lap.
    const Vec2 square[] = {{30, 0}, {30, 10}, {20, 10}};
    int laps = 0;
    Tween::Along(place, square, 20, {.closed = true}).Ease(Ease::Linear).SpeedBased().Loops(-1).OnLoop([&] {
        ++laps;
        // A lap rarely ends exactly on a frame, and in one frame the object moves 20 / 60 = 0.33.
        EXPECT_LT(Distance(place.Position(), {20, 0}), 0.5f);
    });
    AdvanceSeconds(5);
    EXPECT_EQ(laps, 2); // in 5 seconds: a lap takes a little more than 2
}

TEST_F(TweenTest, PunchesAndShakesEndWhereTheyBegan) {
    for (auto what : {Tween::OfPosition, Tween::OfRotation, Tween::OfScale})
        for (bool punch : {true, false}) {
            place.SetLocal({3, 4}, 30, {2, 1});
            Place before = place.World();
            float most = 0;
            Tween tween = punch ? Tween::Punch(place, what, {0.5f, 0.5f}, 0.4f)
                                : Tween::Shake(place, what, {0.5f, 0.5f}, 0.4f);
            tween.OnUpdate([&](float) {
                // Only one of the three can differ from the start in each round. The strength
                // (0.5, 0.5) has length 0.71, hence the upper limit of 0.75.
                most = std::max({most, Distance(place.Position(), before.position),
                                 std::abs(place.Rotation() - 30), Distance(place.Scale(), before.scale)});
            });
            EXPECT_EQ(FramesOf(tween), 24);
            EXPECT_GT(most, 0.25f);
            EXPECT_LT(most, 0.75f);
            EXPECT_EQ(place.Position(), before.position);
            EXPECT_EQ(place.Rotation(), before.rotation);
            EXPECT_EQ(place.Scale(), before.scale);
        }
}

TEST_F(TweenTest, AVeryLongTweenStaysExact) {
    float most = std::numeric_limits<float>::max(), shown = -1;
    // Goes to `most` in `most` seconds, so the value equals the seconds passed, although the share
    // done is only about 3e-37 at the end.
    Tween::Value(*owner, 0, most, most, [&](float v) { shown = v; }).Ease(Ease::Linear);
    AdvanceSeconds(100);
    EXPECT_NEAR(shown, 100, 1e-3);

    int calls = 0;
    Tween repeat = Repeat(*owner, 0.5f, [&] { ++calls; });
    AdvanceSeconds(5);
    EXPECT_EQ(calls, 10);
    repeat.Kill();
    AdvanceSeconds(1);
    EXPECT_EQ(calls, 10);
}

TEST_F(TweenTest, KillAllEndsTheTweensOfATransform) {
    Tween x = Tween::X(place, 1, 1), turn = Tween::LocalRotation(place, 1, 1);
    // Belongs to the Owner component and not to the transform, so KillAll leaves it alone, even
    // though both are on the same object.
    Tween count = Tween::Value(*owner, 0, 1, 1, {});
    Tween::KillAll(place);
    EXPECT_FALSE(x.Active() || turn.Active());
    EXPECT_TRUE(count.Active());
}

TEST(Puppet, MovesItsPartsAndReturnsToItsPose) {
    Ref<Puppet> chest = Object::New("chest")->Add<Puppet>();
    Ref<Object> lid = Object::New("lid", &chest->object);
    lid->transform.SetLocal({0, 50}, 0, {2, 1});
    // A key holds time, value and the slopes before and after it. With slopes of 10, `rise` is a
    // straight line from 0 to 10 in one second.
    const Curve rise({{0, 0, 10, 10}, {1, 10, 10, 10}}), grow({{0, 1, 0, 0}, {2, 3, 0, 0}});
    chest->animations = {{"shake", {{lid, Puppet::Y, rise}}},
                         {"open", {{lid, Puppet::Y, rise}, {lid, Puppet::Scale, grow}}}};
    // The longest curve decides: `rise` takes 1 second and `grow` 2.
    EXPECT_EQ(chest->Seconds("open"), 2);
    EXPECT_THROW(chest->Play("sleep"), std::invalid_argument);

    chest->Play("shake", true);
    AdvanceSeconds(10.5f);
    // After 10 loops, the curve is at 0.5 seconds and gives 5, which is added to the 50 of the
    // pose.
    EXPECT_NEAR(lid->transform.LocalPosition().y, 55, 1e-3);
    int ended = 0;
    chest->Play("open", false, [&] { ++ended; });
    AdvanceFrames(119);
    EXPECT_EQ(ended, 0);
    AdvanceFrames(10);
    EXPECT_EQ(ended, 1);
    // The shorter curve keeps its last value until the animation ends. Scale is multiplied and not
    // added: (2, 1) * 3.
    EXPECT_EQ(lid->transform.LocalPosition().y, 60);
    EXPECT_EQ(lid->transform.LocalScale(), (Vec2{6, 3}));
    chest->Play("shake");
    // Starting another animation first undoes what the last one did, even to a property that the
    // new one doesn't move.
    EXPECT_EQ(lid->transform.LocalScale(), (Vec2{2, 1}));
    chest->Stop();
    EXPECT_EQ(lid->transform.LocalPosition(), (Vec2{0, 50}));
}

TEST(Ease, EveryEaseGoesFromZeroToOne) {
    // Relies on InOutBounce being the last of the enum; an ease added after it would not be
    // checked.
    for (int i = 0; i <= int(Ease::InOutBounce); ++i) {
        double before = 0, most = 0;
        for (int step = 0; step <= 1000; ++step) { // checks that the curve has no jumps
            double now = Eased(Ease(i), step / 1000.0);
            // `before` starts at 0, so the first step also checks that the curve begins near 0.
            most = std::max(most, std::abs(now - before));
            before = now;
        }
        EXPECT_EQ(before, 1) << i;
        EXPECT_LT(most, 0.05) << i;
    }
    EXPECT_EQ(Eased(Ease::Default, 0.5), 0.75);
    EXPECT_GT(Eased(Ease::OutBack, 0.7), 1);
}

TEST(Curve, GoesThroughItsKeys) {
    // Without keys, a curve is the smooth step 3t² - 2t³.
    EXPECT_FLOAT_EQ(Curve().At(0.25f), 3 * 0.0625f - 2 * 0.015625f);
    // Between the last two keys both slopes are 2, as is the rise from 3 to 5, so that part is
    // straight and gives 4 in the middle. Outside its keys, the curve holds the first or last
    // value.
    Curve curve({{0, 1, 0, 0}, {1, 3, 2, 2}, {2, 5, 2, 0}});
    EXPECT_EQ(curve.At(-1), 1);
    EXPECT_EQ(curve.At(1), 3);
    EXPECT_EQ(curve.At(1.5f), 4);
    EXPECT_EQ(curve.At(9), 5);
}

} // namespace tween_test
