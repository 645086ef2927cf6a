/*
 * Tests routines, the coroutines that a component starts and the frames resume. An Actor's
 * routines append to the shared string said, the tests advance the frames by hand, and the text
 * then tells which parts ran and in what order. Routines wait for other routines, stop themselves
 * in the middle of a step, or end with an exception. The count of living routines shows at the end
 * whether their frames were freed.
 */
#include "checks.h"
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace routine_test {

std::string said;

class Actor : public Component {
public:
    FIELDS(Component)

    std::function<void()> act = [] {};

    // Lives in the coroutine frame of Acts(), so its destructor tells when that frame is freed. It
    // reads the object's name, so the object must still be there at that moment.
    struct Farewell {
        Actor& actor;
        ~Farewell() { said += "freed by " + std::string(actor.object.name.Text()); }
    };

    Routine Waits(Wait wait) {
        co_await wait;
        said += "done";
    }
    // The first wait lets the caller store the handle from StartRoutine() before act() uses it.
    // The text after the second wait appears only if a stopped routine is resumed.
    Routine Acts() {
        Farewell farewell{*this};
        co_await NextFrame();
        act();
        said += "goes on ";
        co_await NextFrame();
        said += "never ";
    }
    // Takes the text by value, so that the coroutine frame owns it during the wait.
    Routine Says(std::string text) {
        co_await NextFrame();
        said += text;
    }
    Routine SaysTwo() {
        co_await Says("a text too long to lie inside the string, ");
        co_await Says("and another");
        said += "!";
    }
    Routine Fails() {
        co_await NextFrame();
        throw std::runtime_error("failed ");
    }
    // The first failure is caught here, the second leaves the routine and reaches the engine. Each
    // takes one frame.
    Routine Copes() {
        try {
            co_await Fails();
        } catch (const std::exception& error) {
            said += error.what();
        }
        co_await Fails();
        said += "never";
    }
};

Ref<Actor> Make() { return Object::New("actor")->Add<Actor>(); }

TEST(Routine, WaitsForTheExactNumberOfFrames) {
    struct {
        const char* what;
        Wait wait;
        int frames, pausedFrames; // 0: the wait never ends
    } cases[] = {
        {"next frame", NextFrame(), 1, 1},
        {"three frames", Frames(3), 3, 3},
        {"no frames at all", Frames(0), 1, 1},
        {"no time", Seconds(0), 1, 1},
        {"time that is over", Seconds(-3), 1, 1},
        {"a third of a frame", Seconds(0.005f), 1, 0},
        {"six frames", Seconds(0.1f), 6, 0},
        {"a minute", Seconds(60), 3600, 0},
        {"a minute of the player's", RealSeconds(60), 3600, 3600},
        {"a step", NextStep(), 1, 0},
        {"the frame's end", EndOfFrame(), 1, 1},
    };
    AdvanceFrames(12345); // so that the clock isn't a round number
    for (bool paused : {false, true})
        for (const auto& c : cases) {
            Clock::scale = paused ? 0 : 1;
            said.clear();
            Ref<Actor> actor = Make();
            actor->StartRoutine(actor->Waits(c.wait));
            // The limit lies above the longest wait of 3600 frames, so only a wait that doesn't
            // end reaches it.
            int frames = 0, most = paused ? 4000 : 3700;
            while (said.empty() && frames < most) {
                AdvanceFrame();
                ++frames;
            }
            // A wait that doesn't end stops the loop at frames == most, and the remainder turns
            // that into the 0 of the table. Smaller counts stay as they are: 3600 % 3700 is 3600.
            EXPECT_EQ(frames % most, paused ? c.pausedFrames : c.frames)
                << c.what << (paused ? ", paused" : "");
            actor->object.Destroy();
        }
}

TEST(Routine, GoesOnInTheFrameInWhichAnInnerOneEnds) {
    Ref<Actor> actor = Make();
    actor->StartRoutine(actor->SaysTwo());
    // Frame 1 appends the first text and must also start the second Says(); frame 2 appends the
    // rest. If returning from an inner routine cost a frame, two wouldn't do.
    AdvanceFrames(2);
    EXPECT_EQ(said, "a text too long to lie inside the string, and another!");
}

TEST(Routine, RunsToItsNextWaitAfterStoppingItself) {
    // Static, because the lambdas below become plain function pointers and can't capture anything.
    static RoutineRef running;
    // Each of these is called by act(), so it ends the routine while that routine is running.
    std::pair<const char*, void (*)(Actor&)> ends[] = {
        {"stopped by its handle", [](Actor&) { running.Stop(); }},
        {"all stopped", [](Actor& actor) { actor.StopRoutines(); }},
        {"switched off and on",
         [](Actor& actor) {
             actor.object.SetActive(false);
             actor.object.SetActive(true);
         }},
        {"recycled and spawned again",
         [](Actor& actor) {
             Recycle(actor.object);
             // The same object must come back from the pool, although its old routine hasn't
             // reached its next wait yet.
             EXPECT_EQ(Spawn(actor.object.Original()).Find(), &actor.object);
         }},
        {"destroyed", [](Actor& actor) { actor.object.Destroy(); }},
    };
    Ref<Object> original = Kernel::MakeTemplate("actor", nullptr);
    original->Add<Actor>();
    for (const auto& [how, end] : ends) {
        said.clear();
        Actor& actor = *Spawn(original)->Get<Actor>();
        actor.act = [&actor, end = end] { end(actor); };
        running = actor.StartRoutine(actor.Acts());
        AdvanceFrame();
        EXPECT_FALSE(running.Running()) << how;
        // Two more frames would bring out the text after the second wait if the routine were still
        // resumed.
        AdvanceFrames(2);
        EXPECT_EQ(said, "goes on freed by actor") << how;
        EXPECT_EQ(Routines::Count(), 0u) << how;
    }
}

TEST(Routine, GetsTheExceptionOfAnInnerOne) {
    Ref<Actor> actor = Make();
    actor->StartRoutine(actor->Copes());
    AdvanceFrames(3);
    EXPECT_EQ(said, "failed ");
    // Only the second exception is logged, as Copes() caught the first one itself.
    ExpectErrors(1);
    EXPECT_EQ(Routines::Count(), 0u);
}

} // namespace routine_test
