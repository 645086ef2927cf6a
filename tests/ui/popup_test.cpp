#include "engine/frame.h"
#include "engine/input/input.h"
#include "engine/ui/control.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"
#include <gtest/gtest.h>

namespace {

class Popups : public testing::Test {
public:
    Popups() { Object::New("camera")->Add<Camera>(); }
    void Tap(const char* control) {
        Control found = FindControl(control);
        ASSERT_TRUE(found) << found.problem;
        Input::Press(found.pixel);
        AdvanceFrame();
        Input::Release();
        AdvanceFrame();
    }
    Ref<PopupHUD> layer = Copy(LoadTemplate<PopupHUD>("layers/popup"));
};

TEST_F(Popups, ConfirmAsksAndGoes) {
    Clock::scale = 0; // a paused run
    int quit = 0;
    Question question{.title = "Are you sure?",
                      .content = "All this run's progress\nwill be lost!",
                      .confirm = "QUIT",
                      .cancel = "CONTINUE",
                      .onConfirm = [&] { ++quit; }};
    layer->ShowConfirm(question);
    AdvanceSeconds(0.5f);
    Screen::Save("build/confirm.png"); // to look at beside its target
    Tap("QUIT");
    EXPECT_EQ(quit, 1);
    EXPECT_FALSE(ShowsText("Are you sure?"));

    question.hideOnConfirm = false;
    question.cancel = "";
    layer->ShowConfirm(question);
    AdvanceSeconds(0.5f);
    EXPECT_FALSE(FindControl("CONTINUE"));
    Tap("QUIT");
    EXPECT_EQ(quit, 2);
    EXPECT_TRUE(ShowsText("Are you sure?"));
}

} // namespace
