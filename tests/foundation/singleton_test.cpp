/*
 * Checks the lifetimes of three kinds of singleton. Arena belongs to its scene and is replaced
 * with it, Hall outlives a change of scene, and Bank is made by the first call of Instance. In the
 * first two kinds, the object that comes second loses: its component isn't added and the object is
 * destroyed.
 */
#include "checks.h"
#include "engine/platform/frame.h"
#include "foundation/singleton.h"
#include <gtest/gtest.h>

namespace singleton_test {

class Arena : public SingletonBind<Arena> {
public:
    FIELDS(SingletonBind<Arena>)
    int awakes = 0;
    void OnAwake() override { ++awakes; }
};
COMPONENT(Arena);

class Hall : public SingletonBindAlive<Hall> {
public:
    FIELDS(SingletonBindAlive<Hall>)
};
COMPONENT(Hall);

class Bank : public SingletonFreeAlive<Bank> {
public:
    FIELDS(SingletonFreeAlive<Bank>)
};

TEST(Singleton, LivesWithItsScene) {
    Ref<Arena> first = Object::New("arena")->Add<Arena>();
    Ref<Object> second = Object::New("another");
    EXPECT_FALSE(second->Add<Arena>());
    EXPECT_FALSE(second);
    EXPECT_EQ(Arena::Instance(), first);
    // Only the accepted arena awakes, and only once.
    EXPECT_EQ(first->awakes, 1);

    first->object.Destroy();
    // Asking for a destroyed singleton gives null without logging an error, so the count must stay
    // the same.
    size_t errors = ErrorCount();
    EXPECT_FALSE(Arena::Instance()) << "Instance() doesn't search for another arena";
    EXPECT_EQ(ErrorCount(), errors);
    Ref<Arena> next = Object::New("arena")->Add<Arena>();
    EXPECT_EQ(Arena::Instance(), next);
}

TEST(Singleton, StaysOrIsReplacedWhenTheSceneChanges) {
    std::string assets = Files::Saves() + "/assets";
    // The test writes a small project into the save folder and makes it the source of assets, so
    // both scenes can be loaded by name.
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);
    Files::Write(assets + "/project.json", R"({"scenes": ["Home", "Battle"], "layers": ["Default"]})");
    // Both scenes contain the same objects, so the second load brings a rival for the hall and one
    // for the arena. The hall has a child to show that a rejected object goes as a whole.
    for (const char* scene : {"Home", "Battle"})
        Files::Write(
            assets + "/scenes/" + scene + ".json",
            R"({"objects": [{"name": "hall", "Hall": {}, "children": [{}]}, {"name": "arena", "Arena": {}}]})");
    Scenes::Load("Home");
    AdvanceFrame();
    Ref<Hall> hall = Hall::Instance();
    Ref<Arena> arena = Arena::Instance();
    ASSERT_TRUE(hall && arena);

    Scenes::Load("Battle");
    AdvanceFrame();
    EXPECT_EQ(Hall::Instance(), hall) << "the second scene's hall is destroyed with its children";
    EXPECT_FALSE(arena);
    EXPECT_TRUE(Arena::Instance()) << "the old arena was destroyed before the new one was created";
    // Of the second scene's two objects only one is left at the root, as its hall is gone. The
    // hall that stayed doesn't count there.
    EXPECT_EQ(Scenes::Root().ChildCount(), 1u);
    EXPECT_EQ(ErrorCount(), 0u);
}

TEST(Singleton, IsCreatedOnFirstUse) {
    EXPECT_FALSE(Bank::Initialized());
    Ref<Bank> bank = Bank::Instance();
    EXPECT_EQ(Bank::Instance(), bank);
    bank->object.Destroy();
    // Once destroyed, the bank isn't made again, so late callers get null instead of a new object.
    EXPECT_FALSE(Bank::Instance());
}

TEST(Singleton, WritesToTheDetailLog) {
    // The switch is global, so it is turned on before the first arena is made and off again at the
    // end.
    SetLogDetails(true);
    testing::internal::CaptureStderr();
    Ref<Arena> first = Object::New("arena")->Add<Arena>();
    Object::New("another")->Add<Arena>();
    first->object.Destroy();
    EXPECT_FALSE(Spawn(Ref<Object>()));
    EXPECT_FALSE(IsRegistered(Ref<Object>()));
    // The whole output is compared, so an extra line would fail too. The rejected arena writes
    // that it was a second one, but no line about being destroyed.
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "[SingletonMono][singleton_test::Arena] Initialized. KeepAlive=False\n"
              "[SingletonMono][singleton_test::Arena] Initialized multiple times\n"
              "[SingletonMono][singleton_test::Arena] Destroyed.\n"
              "[PoolManager] Cannot spawn a null prefab!\n"
              "[PoolManager] Cannot check 'IsPoolable' with null game object.\n");
    SetLogDetails(false);
}

} // namespace singleton_test
