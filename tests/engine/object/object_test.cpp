/*
 * Checks when hooks run and what references find while objects are switched, moved, destroyed or
 * leave with their scene. A Probe adds its object's name and the hook to the shared text `said`
 * and then calls `then`, so that a test can interfere from inside a hook. Said() hands out the
 * text and empties it, so a comparison sees only what was written since the last call.
 */
#include "checks.h"
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace object_test {

std::string said;

// Writes down each hook, and then does what the test has set.
class Probe : public Component {
public:
    FIELDS(Component)

    std::function<void(std::string_view hook)> then = [](std::string_view) {};
    void OnCreate() override { Say("create"); }
    void OnEnable() override { Say("enable"); }
    void OnStart() override { Say("start"); }
    void OnFrame() override { Say("frame"); }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy"); }

private:
    void Say(std::string_view hook) {
        said +=
            std::string(said.empty() ? "" : " ") + std::string(object.name.Text()) + ":" + std::string(hook);
        then(hook);
    }
};

Ref<Probe> Make(const char* name, Object* parent = nullptr) {
    return Object::New(name, parent)->Add<Probe>();
}
std::string Said() { return std::exchange(said, ""); }

TEST(Hooks, ComeInPairsAndInOrder) {
    Ref<Probe> a = Make("a");
    AdvanceFrames(2);
    a->object.SetActive(false);
    AdvanceFrame();
    // Switched off while its object is inactive, so activating the object alone enables nothing;
    // the second a:enable comes once both are on. OnStart doesn't run again.
    a->SetEnabled(false);
    a->object.SetActive(true);
    a->SetEnabled(true);
    AdvanceFrame();
    a->object.Destroy();
    AdvanceFrame();
    EXPECT_EQ(Said(),
              "a:create a:enable a:start a:frame a:frame a:disable a:enable a:frame a:disable a:destroy");
}

TEST(Hooks, AreNotSkippedWhenOneSwitchesTheTree) {
    Ref<Probe> a = Make("a");
    Make("b", &a->object);
    Said();
    // Switches a back on while the tree is still being switched off, before b has heard of it. b
    // must get its pair of hooks all the same.
    a->then = [&](std::string_view hook) {
        if (hook == "disable" && !a->object.ActiveSelf())
            a->object.SetActive(true);
    };
    a->object.SetActive(false);
    EXPECT_EQ(Said(), "a:disable a:enable b:disable b:enable");
}

TEST(Hooks, AnExceptionEndsOnlyItsOwnHook) {
    Ref<Probe> a = Make("a"), nobody;
    Make("b");
    AdvanceFrame();
    Said();
    // `nobody` refers to nothing, so using it throws. That is reported as one error, and b's hook
    // still runs.
    a->then = [&](std::string_view) { nobody->object.Destroy(); };
    AdvanceFrame();
    EXPECT_EQ(Said(), "a:frame b:frame");
    ExpectErrors(1);
}

TEST(Destroying, WorksInTheObjectsOwnHook) {
    Ref<Probe> a = Make("a"), part = Make("part", &a->object);
    a->object.SetParent(&Make("parent")->object);
    a->object.Parent()->transform.SetPosition({3, 4});
    // `raw` is a plain pointer. The references turn empty as soon as the object is destroyed, but
    // the object itself must last until the hook is over.
    a->then = [&, raw = a.Find()](std::string_view hook) {
        if (hook != "start")
            return;
        raw->object.Destroy();
        EXPECT_FALSE(a || part);
        EXPECT_THROW(a->object.Destroy(), AbsentReference);
        EXPECT_EQ(raw->transform.Position(), (Vec2{3, 4})); // the rest of the hook may still use the object
    };
    AdvanceFrames(2);
    EXPECT_EQ(ErrorCount(), 0u);
}

TEST(Destroying, InOnCreatePreventsOnEnable) {
    class Duplicate : public Component {
    public:
        FIELDS(Component)
        void OnCreate() override { object.Destroy(); }
        void OnEnable() override { said += "never"; }
    };
    // The object is already destroyed when Add returns, so the reference is empty.
    EXPECT_FALSE(Object::New("a")->Add<Duplicate>());
    AdvanceFrame();
    EXPECT_EQ(Said(), "");
}

TEST(Destroying, WorksBeforeOnStart) {
    AdvanceFrame();
    Ref<Probe> a = Make("a");
    a->then = [](std::string_view hook) {
        if (hook == "frame")
            Make("late")->object.Destroy(); // its OnStart would run in the next frame
    };
    AdvanceFrames(3);
    EXPECT_EQ(ErrorCount(), 0u);
}

TEST(Scene, IsDestroyedAsAWhole) {
    Ref<Probe> a = Make("a"), b = Make("b"), kept = Make("kept");
    kept->object.KeepAcrossScenes();
    Said();
    for (Ref<Probe> each : {a, b})
        each->then = [&, each](std::string_view hook) {
            EXPECT_TRUE(a && b) << "neighbours find each other until the end";
            if (hook == "destroy")
                Make("debris");
            else
                each->object.SetParent(&kept->object); // doesn't save the object from being destroyed
        };
    Kernel::LeaveScene();
    Kernel::EnterScene();
    // Both OnDisable hooks come before the first OnDestroy. The debris made in OnDestroy writes no
    // hooks, and the count of children below shows that none of it stays.
    EXPECT_EQ(Said(), "a:disable b:disable a:destroy b:destroy");
    EXPECT_FALSE(a || b);
    EXPECT_TRUE(kept->object.Active());
    EXPECT_EQ(kept->object.ChildCount() + Kernel::SceneTop().ChildCount(), 0u);
}

TEST(Tree, KeepsWorldPositionsThroughEveryChange) {
    Ref<Object> arm = Object::New("arm"), hand = Object::New("hand", arm.Find()),
                other = Object::New("other");
    auto handIsAt = [&](float x, float y) { return Distance(hand->transform.Position(), {x, y}) < 1e-5f; };
    hand->transform.SetLocalPosition({1, 0});
    EXPECT_TRUE(handIsAt(1, 0));
    arm->SetSiblingIndex(1);
    arm->transform.SetPosition({5, 0});
    EXPECT_TRUE(handIsAt(6, 0));
    arm->transform.SetRotation(90);
    arm->transform.SetLocalScale(2);
    // {1, 0} doubled and turned by 90 degrees is {0, 2}, which is added to the arm's {5, 0}.
    EXPECT_TRUE(handIsAt(5, 2));

    other->transform.SetLocal({-3, 7}, 30, {0.5f, 0.5f});
    hand->SetParent(other.Find());
    EXPECT_TRUE(handIsAt(5, 2));
    EXPECT_NEAR(hand->transform.Rotation(), 90, 1e-4f);
    // The hand keeps its world scale of 2, which takes a local scale of 4 under a parent of scale
    // 0.5.
    EXPECT_NEAR(hand->transform.LocalScale().x, 4, 1e-5f);
    // With false the local values stay instead, so the world scale becomes 4 * 2 = 8.
    hand->SetParent(arm.Find(), false);
    EXPECT_NEAR(hand->transform.Scale().x, 8, 1e-5f);
}

} // namespace object_test
