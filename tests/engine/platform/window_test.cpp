/*
 * Checks that the Escape key counts only while the window has the focus, by pushing made-up events
 * into SDL's queue.
 */
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/platform/window.h"
#include <SDL2/SDL.h>
#include <gtest/gtest.h>
using namespace engine;

namespace window_test {

TEST(Window, IgnoresTheKeyboardWithoutTheFocus) {
    ASSERT_TRUE(Window::Open());
    for (bool hasFocus : {false, true}) {
        SDL_Event change{}, key{};
        change.type = SDL_WINDOWEVENT;
        change.window.event = hasFocus ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST;
        key.type = SDL_KEYDOWN;
        key.key.keysym.sym = SDLK_ESCAPE;
        // The change of focus goes first, so that it already holds when the key is handled.
        SDL_PushEvent(&change);
        SDL_PushEvent(&key);
        Window::HandleSystemEvents();
        // The key shows up in Keyboard only once the input has moved on to its next frame.
        Input::NextFrame();
        EXPECT_EQ(Keyboard::Back(), hasFocus);
    }
    Window::Close();
}

} // namespace window_test
