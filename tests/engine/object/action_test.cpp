/*
 * Adds and removes listeners of one shared event and compares who was heard, and in which order.
 * An Ear writes its object's name into `heard` and then runs `then`, through which a test changes
 * the listeners in the middle of a dispatch. The last test is about a single Action that replaces
 * itself.
 */
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace action_test {

Event<int> event;
std::string heard;

class Ear : public Component {
public:
    FIELDS(Component)

    std::function<void()> then = [] {};
    void Hear(int) {
        heard += object.name.Text();
        then();
    }
    void Ring() { heard += "!"; }
};

void Knock() { heard += "."; }

class Listeners : public testing::Test {
public:
    Ref<Ear> a = Make("A"), b = Make("B"), c = Make("C"), d = Make("D"), e = Make("E");

    static Ref<Ear> Make(const char* name) { return Object::New(name)->Add<Ear>(); }
    static void Add(const Ref<Ear>& ear) { event.Add(&*ear, &Ear::Hear); }
    static void Remove(const Ref<Ear>& ear) { event.Remove(&*ear, &Ear::Hear); }
    static std::string Dispatch() {
        heard.clear();
        event(1);
        return heard;
    }
};

TEST_F(Listeners, TakeThePlaceThatWasFreedLast) {
    // The second a changes nothing, because it already listens.
    for (const Ref<Ear>& ear : {a, b, c, a})
        Add(ear);
    EXPECT_EQ(Dispatch(), "ABC");
    Remove(b);
    Add(d);
    EXPECT_EQ(Dispatch(), "ADC");
    Remove(a);
    Remove(c);
    // b takes the third place, which c left last, e takes the first, and a finds none free and
    // goes to the end.
    for (const Ref<Ear>& ear : {b, e, a})
        Add(ear);
    EXPECT_EQ(Dispatch(), "EDBA");
}

TEST_F(Listeners, CanBeAddedAndRemovedDuringADispatch) {
    for (const Ref<Ear>& ear : {a, b, c})
        Add(ear);
    a->then = [&] { Remove(a); };
    EXPECT_EQ(Dispatch(), "ABC");
    EXPECT_EQ(Dispatch(), "BC");

    b->then = [&] { // removes itself, and adds another listener
        Remove(b);
        Add(d);
    };
    EXPECT_EQ(Dispatch(), "BC")
        << "the newcomer waits for the next dispatch, even in a place that comes later";
    EXPECT_EQ(Dispatch(), "DC");

    d->then = [&] {
        Remove(c);
        Add(c);
    };
    EXPECT_EQ(Dispatch(), "D") << "a listener that is removed and added again counts as new";
    // Heard in turn are the outer D, then D and C from the inner dispatch, the space, and the
    // outer C. `then` is emptied first, or the inner dispatch would start yet another.
    d->then = [&] {
        d->then = [] {};
        event(2);
        heard += ' ';
    };
    EXPECT_EQ(Dispatch(), "DDC C") << "an inner dispatch runs to its end first";

    d->then = [&] { c->object.Destroy(); };
    EXPECT_EQ(Dispatch(), "D");
    AdvanceFrame();

    Add(e);
    d->then = [] { throw std::runtime_error("reaches the code that dispatches"); };
    EXPECT_THROW(event(1), std::runtime_error);
}

TEST_F(Listeners, AreComparedByOwnerAndMethod) {
    int count = 0;
    char other = 0; // makes the lambda contain unused bytes, which must not be compared
    auto lambda = [&count, other] { count += other ? 0 : 1; };
    auto twin = lambda;
    for (int i = 0; i < 2; ++i) {
        Add(a);
        event.Add(&*a, &Ear::Ring); // added twice, but called only once
        event.Add(&*a, lambda);
        event.Add(&Knock);
    }
    EXPECT_EQ(Dispatch(), "A!.");
    EXPECT_EQ(count, 1);
    // Does nothing, since b never added Ring; the one that a added stays until the next line.
    event.Remove(&*b, &Ear::Ring);
    event.Remove(&*a, &Ear::Ring);
    event.Remove(&*a, twin);
    event.Remove(&Knock);
    EXPECT_EQ(Dispatch(), "A");
    EXPECT_EQ(count, 1);
}

TEST_F(Listeners, MakeRoomWhenTheirOwnersAreGone) {
    // Nothing dispatches in this loop, so the places of destroyed ears must become free through
    // adding or destroying alone.
    for (int run = 0; run < 1000; ++run) {
        Ref<Ear> ear = Make("X");
        Add(ear);
        ear->object.Destroy();
    }
    EXPECT_LT(event.Count(), 10u) << "although the event was never dispatched";
}

TEST(Action, MayReplaceItselfWhileItRuns) {
    static Action<> close;
    std::string text = "a text too long to lie inside the string";
    // Clears the action that holds it and then reads its own copy of the text, so the action must
    // keep the lambda alive until it returns. The second call finds an empty action and does
    // nothing.
    close = [text] {
        close = nullptr;
        heard = text;
    };
    close();
    close();
    EXPECT_EQ(heard, text);
}

} // namespace action_test
