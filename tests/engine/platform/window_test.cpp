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
        SDL_Event change{}, key{}, text{};
        change.type = SDL_WINDOWEVENT;
        change.window.event = hasFocus ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST;
        key.type = SDL_KEYDOWN;
        key.key.keysym.sym = SDLK_ESCAPE;
        text.type = SDL_TEXTINPUT;
        text.text.text[0] = 'a';
        for (SDL_Event* event : {&change, &key, &text})
            SDL_PushEvent(event);
        Window::HandleSystemEvents();
        Input::NextFrame();
        EXPECT_EQ(Keyboard::Back(), hasFocus);
        EXPECT_EQ(Input::Typed(), hasFocus ? "a" : "");
    }
    Window::Close();
}

} // namespace window_test
