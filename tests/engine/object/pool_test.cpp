/*
 * Checks how copies of a template are spawned, recycled and used again, and that nothing begun in
 * one life of a copy runs in the next. Bullet counts its living instances and writes into `said`
 * when its callbacks run; Listener writes whether its object is active when the pool calls it. The
 * tests share `said` and `event`, and Said() empties the text.
 */
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace pool_test {

std::string said;
Event<> event;

class Bullet : public Component {
public:
    Ref<Bullet> part;
    FIELDS(Component, part)

    static inline size_t count = 0;
    Bullet() { ++count; }
    ~Bullet() override { --count; }

    void OnCreate() override { event.Add(this, &Bullet::HearAlways); }
    void OnDisable() override { said += "off "; }

    void Hear() { said += "hears "; }
    void HearAlways() { said += "always "; }
    void Late() { said += "late "; }
    Routine Waits() {
        co_await Seconds(0.1f);
        said += "routine ";
    }
    void Begin() {
        After(0.1f, {this, &Bullet::Late});
        AfterReal(0.1f, {this, &Bullet::Late});
        Tween::Position(transform, kUp, 0.1f).OnComplete(this, &Bullet::Late);
        event.Add(this, &Bullet::Hear);
        // The last test also calls Begin on a copy that lies in its pool and is therefore
        // inactive.
        if (object.Active())
            StartRoutine(Waits());
    }
};

class Listener : public Component, public IPoolable {
public:
    FIELDS(Component)
    void OnSpawnCallback() override { said += object.Active() ? "spawned " : "too early "; }
    void OnRecycleCallback() override {
        said += object.Active() ? "recycled " : "too late ";
        whenRecycled();
    }
    static inline Action<> whenRecycled;
};

template <class T> Template<T> MakeTemplate() {
    return Ref<Object>(Kernel::MakeTemplate("template", nullptr))->Add<T>();
}
std::string Said() { return std::exchange(said, ""); }

TEST(Pool, ReusesTheCopyThatWasRecycledFirst) {
    Template<Bullet> bullet = MakeTemplate<Bullet>();
    // The template is a Bullet too, so it is subtracted.
    auto copies = [] { return Bullet::count - 1; };
    RegisterPool(bullet, 2);
    EXPECT_EQ(copies(), 2u);
    RegisterPool(bullet, 1);
    // The number is a minimum: 1 changed nothing, and 3 adds one copy to the two.
    RegisterPool(bullet, 3);
    EXPECT_EQ(copies(), 3u);

    Ref<Bullet> a = Spawn(bullet), b = Spawn(bullet);
    Spawn(bullet);
    EXPECT_EQ(copies(), 3u);
    EXPECT_EQ(PoolManager::InUse(), 3u);
    Recycle(b);
    Recycle(a);
    EXPECT_EQ(Spawn(bullet), b);
    EXPECT_EQ(Spawn(b), a) << "spawning from a copy uses the pool of its template";
    // Both recycled copies are out again and the third never came back, so a fourth is made.
    Spawn(bullet);
    EXPECT_EQ(copies(), 4u);
    PoolManager::RecycleAll(bullet->object);
    EXPECT_EQ(PoolManager::InUse(), 0u);
    PoolManager::DestroyPooled(bullet->object);
    AdvanceFrame();
    EXPECT_EQ(copies(), 0u);
}

TEST(Pool, SpawnsAtAWorldPositionAndRecyclesInPlace) {
    Ref<Object> parent = Object::New("parent");
    parent->transform.SetLocal({5, 5}, 90, {2, 2});
    Template<Bullet> bullet = MakeTemplate<Bullet>();
    bullet->transform.SetLocal({9, 9}, 9, {9, 9});
    // The first life is a new copy, the second the one that was recycled at {1, 2}. Both must
    // start at the world's origin, unturned and with a local scale of 1, whatever the template and
    // the parent have.
    for (int life = 0; life < 2; ++life) {
        Ref<Bullet> copy = Spawn(bullet, parent.Find());
        EXPECT_LT(copy->transform.Position().Length(), 1e-5f);
        EXPECT_EQ(copy->transform.Rotation(), 0);
        EXPECT_EQ(copy->transform.LocalScale(), (Vec2{1, 1}));
        copy->transform.SetPosition({1, 2});
        Recycle(copy);
        EXPECT_LT(Distance(copy->transform.Position(), {1, 2}), 1e-5f) << "recycling keeps the position";
    }
}

TEST(Pool, CallsListenersWhileTheCopyIsActive) {
    Template<Listener> listener = MakeTemplate<Listener>();
    Ref<Object> copy = PoolManager::Spawn(listener->object, nullptr, {}, {1, 1}, 0, false);
    Recycle(copy);
    EXPECT_EQ(Said(), "spawned recycled ");
    EXPECT_EQ(Spawn(listener)->object.GetIdentity(), copy.Id()) << "a listener is always pooled";

    // Captures by value, because the static action outlives this test's variables.
    Listener::whenRecycled = [=] { listener->object.Destroy(); };
    Recycle(copy);
    EXPECT_FALSE(copy) << "its pool was destroyed with the template";
}

TEST(Pool, RecyclingACopyThatIsNotInUseDestroysIt) {
    Template<Bullet> bullet = MakeTemplate<Bullet>();
    // The last argument, false, asks for a copy outside the pool, so it doesn't count as in use.
    Ref<Object> plain = PoolManager::Spawn(bullet->object, nullptr, {}, {1, 1}, 0, false);
    EXPECT_EQ(PoolManager::InUse(), 0u);
    Recycle(plain);
    EXPECT_FALSE(plain);

    Ref<Bullet> twice = Spawn(bullet), next = Spawn(bullet);
    Recycle(twice);
    Recycle(next);
    EXPECT_TRUE(twice);
    // It is no longer in use, so this destroys it and takes it out of the pool; the spawn below
    // gives `next` instead.
    Recycle(twice);
    EXPECT_FALSE(twice);
    EXPECT_EQ(Spawn(bullet), next);

    Ref<Bullet> inUse = next, unused = Spawn(bullet);
    Recycle(unused);
    // Takes the unused copy along, but the one in use lives on until it is recycled.
    bullet->object.Destroy();
    EXPECT_TRUE(inUse && !unused);
    Recycle(inUse);
    EXPECT_FALSE(inUse);
    EXPECT_FALSE(Spawn(bullet));
}

TEST(Pool, EndsCallbacksWithTheLifeInWhichTheyBegan) {
    Template<Bullet> bullet = MakeTemplate<Bullet>();
    bullet->part = Ref<Object>(Kernel::MakeTemplate("part", &bullet->object))->Add<Bullet>();
    // Makes one copy. Its OnCreate adds HearAlways to `event`, where it stays until the copy is destroyed.
    RegisterPool(bullet, 1);
    Ref<Bullet> copy = Spawn(bullet);
    for (Ref<Bullet> each : {copy, copy->part})
        each->Begin();
    event();
    EXPECT_EQ(Said(), "off off always always hears hears ");
    AdvanceFrame();

    Recycle(copy);
    for (Ref<Bullet> each : {copy, copy->part})
        each->Begin(); // the callbacks made here never run, because the copy is in its pool
    event();
    EXPECT_EQ(Said(), "off off always always ");
    AdvanceSeconds(0.05f);
    EXPECT_EQ(Spawn(bullet), copy);
    // Goes well past the 0.1 seconds of both earlier Begins. A callback that had survived the
    // recycling would write its word now, in the copy's new life.
    AdvanceSeconds(0.2f);
    event();
    EXPECT_EQ(Said(), "always always ");

    copy->Begin();
    AdvanceSeconds(0.2f);
    EXPECT_EQ(Said(), "routine late late late ");
}

} // namespace pool_test
