/*
 * Checks what a copy of a template takes over. Fields named in FIELDS are copied, and references
 * into the template are turned to the matching parts of the copy, while those to other objects
 * stay. The test fills a lamp and its child bulb, changes some state outside FIELDS, and then
 * compares the copy with both.
 */
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include <gtest/gtest.h>
using namespace engine;

namespace template_test {

class IAlarm {
public:
    virtual ~IAlarm() = default;
    virtual int Rings() const = 0;
};

class Lamp : public Component, public IAlarm {
public:
    std::string label;
    std::vector<int> rhythm;
    Ref<Transform> place;
    Ref<IAlarm> alarm;
    std::vector<Ref<Lamp>> others;
    FIELDS(Component, label, rhythm, place, alarm, others)

    int rings = 0; // not in FIELDS: each copy starts with 0
    Event<> onRing;
    int Rings() const override { return rings; }
};

TEST(Copy, TakesOnlyTheDesignersFields) {
    Ref<Object> outside = Object::New("outside");
    Ref<Lamp> stranger = outside->Add<Lamp>();
    Object& root = *Kernel::MakeTemplate("lamp", nullptr);
    Object& bulb = *Kernel::MakeTemplate("bulb", &root);
    Ref<Lamp> original = root.Add<Lamp>(), inner = bulb.Add<Lamp>();
    original->label = "a text too long to lie inside the string";
    original->rhythm = {1, 2, 3};
    original->place = &bulb.transform;
    // Refers to the bulb's lamp through its second base class, so the reference must be turned
    // correctly for an interface, too.
    original->alarm = inner;
    original->others = {inner, stranger, nullptr};
    bulb.transform.SetLocalPosition({0, 2});

    original->rings = 7; // a change during the game, which copies don't get
    original->onRing.Add([] { FAIL(); });

    Ref<Lamp> copy = Copy(original);
    copy->transform.SetPosition({1, 1});
    EXPECT_EQ(copy->label, original->label);
    EXPECT_EQ(copy->rhythm, original->rhythm);
    EXPECT_EQ(copy->rings, 0);
    // Must do nothing: the handler that fails was added to the original alone.
    copy->onRing();

    Ref<Lamp> copiedBulb = copy->object.Child(0)->Get<Lamp>();
    // The copy stands at (1, 1) and the bulb's local position is (0, 2), which gives (1, 3) if
    // place means the copied bulb.
    EXPECT_EQ(copy->place->Position(), (Vec2{1, 3}));
    copiedBulb->rings = 5;
    EXPECT_EQ(copy->alarm->Rings(), 5);
    EXPECT_EQ(copy->others, (std::vector<Ref<Lamp>>{copiedBulb, stranger, nullptr}));
    EXPECT_TRUE(copy->object.Active() && !original->object.Active());
}

} // namespace template_test
