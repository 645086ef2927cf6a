/*
 * Plays transitions on one object and checks their values at chosen moments. Move() adds a
 * transition that runs from 1 to 2 unless a test changes it, and Play() starts them all and counts
 * the endings. The tests cover timing, restarting, stopping, paused game time and the return to
 * the starting state.
 */
#include "engine/platform/frame.h"
#include "ui/tween_animation.h"
#include <gtest/gtest.h>

namespace {

class Animation : public testing::Test {
public:
    TweenTransition& Move(float duration, TweenTransition::Property property = TweenTransition::Scale) {
        // The reference points into a vector, so a further Move() can invalidate it. Set its
        // fields before adding another.
        TweenTransition& move = animation.transitions.emplace_back();
        move.target = thing;
        move.property = property;
        move.duration = duration;
        move.from = {{1, 1}, {}, true};
        move.to = {{2, 2}, {}, true};
        return move;
    }
    void Play() {
        animation.Play([this] { ++ended; });
    }
    float Size() const { return thing->transform.LocalScale().x; }

    Ref<Object> thing = [] {
        Ref<Object> object = Object::New("thing");
        object->Add<Sprite>();
        return object;
    }();
    TweenAnimation animation;
    int ended = 0;
};

TEST_F(Animation, EndsOnceWithItsLongestTransition) {
    Move(0.5f, TweenTransition::Alpha);
    Move(0.3f).delay = 0.5f;
    Move(0.3f, TweenTransition::Rotation);
    Play();
    // The transitions end at 0.5, 0.8 and 0.3 seconds. The delayed one decides: nothing has ended
    // at 0.75, and everything has at 0.85.
    AdvanceSeconds(0.75f);
    EXPECT_EQ(ended, 0);
    AdvanceSeconds(0.1f);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(Size(), 2);
    EXPECT_FALSE(animation.Playing());
}

TEST_F(Animation, PlayingAgainDropsTheFirstCallsCallback) {
    Move(0.5f);
    Play();
    AdvanceSeconds(0.25f);
    // Starts over from size 1 without a callback, so the one given before must not run.
    animation.Play();
    EXPECT_EQ(Size(), 1);
    AdvanceSeconds(1);
    EXPECT_EQ(ended, 0);

    Play();
    // Passing true jumps to the final values and still calls the callback.
    animation.Stop(true);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(Size(), 2) << "jumped to its end";

    Play();
    animation.ResetState();
    EXPECT_EQ(Size(), 1);
    AdvanceSeconds(1);
    EXPECT_EQ(ended, 1) << "stopped";
}

TEST_F(Animation, EndsAtOnceWithoutTransitions) {
    Play();
    EXPECT_EQ(ended, 1);
}

TEST_F(Animation, PlaysWhileTheGameIsPausedWhenTold) {
    Move(0.2f).ignoreTimeScale = true;
    Move(0.2f, TweenTransition::Rotation);
    Clock::scale = 0;
    animation.Play();
    AdvanceSeconds(0.5f);
    EXPECT_EQ(Size(), 2);
    // This transition follows game time, which stands still, so it stays at its starting value.
    EXPECT_EQ(thing->transform.LocalRotation(), 1);
}

TEST_F(Animation, SwitchesItsObjectAtTheEnd) {
    TweenTransition& shows = Move(0.3f, TweenTransition::Active);
    shows.delay = 0.2f;
    shows.from.pair = {};
    shows.to.pair = {1, 1};
    Play();
    // The starting value applies at once, even during the delay. The object comes back at 0.2 +
    // 0.3 = 0.5 seconds.
    EXPECT_FALSE(thing->Active());
    AdvanceSeconds(0.45f);
    EXPECT_FALSE(thing->Active());
    AdvanceSeconds(0.1f);
    EXPECT_TRUE(thing->Active());
    EXPECT_EQ(ended, 1);
}

TEST_F(Animation, GoesBackWhenItsObjectIsSwitchedOff) {
    TweenTransition& drift = Move(1, TweenTransition::Position);
    // The movement is relative to where the object stands, so each round must return to its own
    // `place` and not to the first one.
    drift.way = TweenTransition::By;
    drift.from = {};
    thing->SetActive(false);
    thing->Add<AutoTween>()->animation = animation;
    for (Vec2 place : {Vec2{0, 0}, {5, 3}})
        for (float seconds : {0.4f, 2.0f}) { // before the animation's end, and after it
            thing->transform.SetPosition(place);
            thing->SetActive(true);
            AdvanceSeconds(seconds);
            EXPECT_GT(thing->transform.Position().x, place.x);
            thing->SetActive(false);
            EXPECT_EQ(thing->transform.Position(), place);
        }
}

TEST_F(Animation, SnapsToWholeNumbers) {
    TweenTransition& slide = Move(1, TweenTransition::Position);
    slide.to.pair = {9, 9};
    slide.snapping = true;
    Play();
    AdvanceSeconds(0.3f);
    float x = thing->transform.LocalPosition().x;
    // Strictly between 1 and 9, so the whole number is a step on the way and not an end value.
    EXPECT_TRUE(x > 1 && x < 9);
    EXPECT_EQ(x, std::round(x));
}

} // namespace
