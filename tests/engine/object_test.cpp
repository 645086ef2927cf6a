/*
 * Tests a component's life on its object: its hooks and routines run as the frames advance, its
 * references empty when the object is destroyed, and copies come from a pool and return to it.
 */
#include "engine/engine.h"
#include "engine/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

class Counter : public Component {
public:
    int step = 3;
    Ref<Transform> hand;
    FIELDS(Component, step, hand)

    int frames = 0, starts = 0, later = 0;
    void OnStart() override { ++starts; }
    void OnFrame() override { frames += step; }
    Routine CountLater() {
        co_await Frames(2);
        ++later;
        co_await Seconds(0.1f);
        ++later;
    }
};

TEST(Object, RunsItsHooksAndRoutines) {
    Ref<Object> object = Object::New("one");
    Ref<Counter> counter = object->Add<Counter>();
    counter->StartRoutine(counter->CountLater());
    AdvanceFrames(2);
    EXPECT_EQ(counter->starts, 1);
    EXPECT_EQ(counter->frames, 6);
    EXPECT_EQ(counter->later, 1);
    // The routine waits for 2 frames and then for 0.1 seconds, which is 6 more, so its second step
    // comes in frame 8.
    AdvanceFrames(6);
    EXPECT_EQ(counter->later, 2);
    object->Destroy();
    // The reference must be empty at once, not only after the next frame.
    EXPECT_FALSE(counter);
    AdvanceFrame();
}

TEST(Pool, TurnsInnerReferencesToTheCopy) {
    Ref<Object> original = Object::New("template");
    Ref<Counter> counter = original->Add<Counter>();
    // The hand is a child of the template, so the copy's field must lead to the copy's own hand.
    counter->hand = &Object::New("hand", original.Find())->transform;
    Ref<Counter> copy = Spawn(counter, {3, 4});
    EXPECT_EQ(copy->hand->object.Parent(), &copy->object);
    EXPECT_EQ(copy->transform.Position(), (Vec2{3, 4}));
    EXPECT_EQ(PoolManager::InUse(), 1u);
    Recycle(copy);
    EXPECT_EQ(PoolManager::InUse(), 0u);
    // The pool hands out the recycled copy again instead of making another.
    EXPECT_EQ(Spawn(counter).Find(), copy.Find());
}

} // namespace
