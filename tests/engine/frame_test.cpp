/*
 * Lets one component write down its hooks and callbacks and compares the text with the expected
 * order of phases. Everything the witness waits for falls due in a single frame; a second frame
 * then runs with the clock's scale at 0.
 */
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>
using namespace engine;

namespace frame_test {

// Writes down the order of the hooks in a frame. All rules of the game rely on it.
class Witness : public Component {
public:
    FIELDS(Component)

    std::string said;
    void Say(const char* phase) { said += std::string(phase) + " "; }

    void OnStart() override { Say("start"); }
    void OnStep() override { Say("step"); }
    void OnEnter(Collider&) override { Say("contact"); }
    void OnFrame() override { Say("frame"); }
    void OnLateFrame() override { Say("late"); }
    Routine Waits(Wait wait, const char* phase) {
        co_await wait;
        Say(phase);
    }
    void Tweened() { Say("tween"); }
    void Called() { Say("call"); }
};

TEST(Frame, RunsItsPhasesInOrder) {
    Ref<Witness> witness;
    // Both balls lie at the same place, so their colliders touch in the first step. The witness
    // that counts is the one on the second ball.
    for (const char* layer : {"Enemy", "Ship"}) {
        Ref<Object> ball = Object::New(layer);
        ball->layer = layer;
        ball->Add<Collider>();
        witness = ball->Add<Witness>();
    }
    // The routines are started in the reverse of the order in which they should speak, so the
    // starting order can't produce the expected text.
    witness->StartRoutine(witness->Waits(EndOfFrame(), "end"));
    witness->StartRoutine(witness->Waits(NextFrame(), "routine"));
    witness->StartRoutine(witness->Waits(NextStep(), "stepped"));
    witness->After(0, {&*witness, &Witness::Called});
    Tween::Position(witness->transform, {}, 0).OnComplete(&*witness, &Witness::Tweened);
    AdvanceFrame();
    EXPECT_EQ(witness->said, "step contact stepped start frame routine tween call late end ");

    witness->said.clear();
    Clock::scale = 0;
    AdvanceFrame();
    EXPECT_EQ(witness->said, "frame late ") << "a paused game takes no steps";
}

} // namespace frame_test
