/*
 * Feeds in a whole tap before the first frame and checks that the frames hand it out in pieces:
 * down, then up, then nothing.
 */
#include "engine/engine.h"
#include "engine/input/input.h"
#include <gtest/gtest.h>
using namespace engine;

namespace input_test {

TEST(Input, MakesAQuickTapLastTwoFrames) {
    Input::Press({10, 20});
    Input::Move({14, 20});
    Input::Release();
    Input::PressKey("Escape");

    Input::NextFrame();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Down);
    // The finger has already moved on, but this frame still shows where it came down.
    EXPECT_EQ(Input::Touches()[0].place, (Vec2{10, 20}));

    Input::NextFrame();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Up);
    EXPECT_EQ(Input::Touches()[0].place, (Vec2{14, 20}));
    EXPECT_TRUE(Keyboard::Back());

    Input::NextFrame();
    EXPECT_TRUE(Input::Touches().empty());
    EXPECT_FALSE(Keyboard::Back());
}

} // namespace input_test
