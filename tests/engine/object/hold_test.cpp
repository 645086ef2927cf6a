/*
 * Checks that a Hold, here on the pointer or on the clock's pace, ends with the component it was
 * made for and not only by its own scope or by End().
 */
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

namespace engine {
namespace {

class Holder : public Component {
public:
    FIELDS(Component)
    Routine Block() {
        // A local variable of the routine, so it lives across the wait and is destroyed when the
        // routine ends or is thrown away.
        Hold inputLock = Pointer::Block(*this);
        co_await Seconds(1);
    }
};

TEST(Hold, EndsWithItsHolder) {
    const std::pair<const char*, void (*)(Holder&)> ends[] = {
        {"its routine ends", [](Holder&) { AdvanceSeconds(1.1f); }},
        {"its routine is stopped", [](Holder& h) { h.StopRoutines(), AdvanceFrame(); }},
        {"switched off and on", [](Holder& h) { h.object.SetActive(false), h.object.SetActive(true); }},
        {"destroyed", [](Holder& h) { h.object.Destroy(); }}};
    for (auto [how, end] : ends) {
        Ref<Holder> holder = Object::New("holder")->Add<Holder>();
        holder->StartRoutine(holder->Block());
        EXPECT_FALSE(Pointer::Enabled()) << how;
        end(*holder);
        EXPECT_TRUE(Pointer::Enabled()) << how;
    }
}

TEST(Hold, TheSlowestPaceCountsUntilItEnds) {
    Ref<Holder> boss = Object::New("boss")->Add<Holder>(), run = Object::New("run")->Add<Holder>();
    Hold pause = Clock::Slow(*run, 0), slow = Clock::Slow(*boss, 0.5f);
    AdvanceFrame();
    EXPECT_EQ(Clock::scale, 0);
    pause.End();
    AdvanceFrame();
    EXPECT_EQ(Clock::scale, 0.5f);
    // `slow` is still in scope here; switching its holder off is what ends it.
    boss->object.SetActive(false);
    AdvanceFrame();
    EXPECT_EQ(Clock::scale, 1);
}

} // namespace
} // namespace engine
