#include "engine/frame.h"
#include "foundation/singleton.h"
#include <gtest/gtest.h>

namespace {

class Arena : public SingletonBind<Arena> {
public:
    FIELDS(SingletonBind<Arena>)
    int awakes = 0;
    void OnAwake() override { ++awakes; }
};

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
    EXPECT_EQ(first->awakes, 1);

    first->object.Destroy();
    size_t errors = ErrorCount();
    EXPECT_FALSE(Arena::Instance()) << "nothing is looked for between two scenes";
    EXPECT_EQ(ErrorCount(), errors);
    Ref<Arena> next = Object::New("arena")->Add<Arena>();
    EXPECT_EQ(Arena::Instance(), next);
}

TEST(Singleton, IsMadeByTheFirstWhoAsks) {
    EXPECT_FALSE(Bank::Initialized());
    Ref<Bank> bank = Bank::Instance();
    EXPECT_EQ(Bank::Instance(), bank);
    bank->object.Destroy();
    EXPECT_FALSE(Bank::Instance());
}

} // namespace
