/*
 * Plays through popups and panels as a player would: finds a control, taps its pixel, lets frames
 * pass and checks what is on the screen. The basic fixture copies the popup layer from its
 * template. A second one adds a popup read from a data file, with a list of five rows, and uses it
 * to test closing, fading, the dark backdrop and taps that come too early or too late. Most waits
 * let an opening or closing animation reach a known point, so their lengths matter.
 */
#include "app/preferences.h"
#include "app/sound_manager.h"
#include "checks.h"
#include "engine/input/input.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/platform/frame.h"
#include "engine/ui/control.h"
#include "ui/frames/base_popup.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"
#include "ui/frames/setting_popup.h"
#include "ui/widgets/collection_displayer.h"
#include "ui/widgets/lockbar_notify.h"
#include "ui/widgets/progress_fill_amount_base.h"
#include <gtest/gtest.h>

struct Mission {
    const char *title, *icon;
    int done, wanted;
};

// Draws one Mission. Show() copies the model into the widgets, so a changed model appears after
// the next Show().
class MissionRow : public View<Mission> {
public:
    Ref<Text> title, count;
    Ref<Image> icon;
    Ref<ProgressFillAmountBase> progress;
    Ref<ButtonExplorer> claim;
    FIELDS(View<Mission>, title, count, icon, progress, claim)

    void Show() override {
        title->Set(Model.title);
        icon->picture = Picture(Model.icon);
        count->Set(std::to_string(Model.done) + "/" + std::to_string(Model.wanted));
        // The casts keep 1 of 3 from becoming 0 in integer division; the bar fills to a third.
        // `wanted` must not be 0.
        progress->FillBar(0, float(Model.done) / float(Model.wanted));
        // The button works once the goal is reached: at 100 of 100, but not at 1 of 3.
        claim->SetState(Model.done >= Model.wanted);
    }
};
COMPONENT(MissionRow);

class MissionList : public CollectionDisplayer<MissionRow> {
public:
    FIELDS(CollectionDisplayer<MissionRow>)
};
COMPONENT(MissionList);

namespace {

class Popups : public testing::Test {
public:
    Popups() { Object::New("camera")->Add<Camera>(); }
    // A control that isn't found fails the test with the reason. The assertion leaves just this
    // function, so the test itself goes on.
    void Tap(const char* control) {
        Control found = FindControl(control);
        ASSERT_TRUE(found) << found.problem;
        Tap(found.pixel);
    }
    // Press and release fall in separate frames, so the interface sees one after the other. A tap
    // therefore takes two frames.
    void Tap(Vec2 pixel) {
        Input::Press(pixel);
        AdvanceFrame();
        Input::Release();
        AdvanceFrame();
    }
    Ref<PopupHUD> layer = Copy(LoadTemplate<PopupHUD>("layers/popup"));
};

TEST_F(Popups, AConfirmPopupAsksAndCloses) {
    // Game time stands still here, so the popup has to open and react without it.
    Clock::scale = 0; // a paused run
    int quit = 0;
    Question question{.title = "Are you sure?",
                      .content = "All this run's progress\nwill be lost!",
                      .confirm = "QUIT",
                      .cancel = "CONTINUE",
                      .onConfirm = [&] { ++quit; }};
    layer->ShowConfirm(question);
    AdvanceSeconds(1);
    Photograph("confirm"); // to compare with the design
    Tap("QUIT");
    EXPECT_EQ(quit, 1);
    // The popup closes on confirm unless told otherwise, after onConfirm has run.
    EXPECT_FALSE(ShowsText("Are you sure?"));

    // The same question is asked again, but now the popup must stay open after its callback.
    question.hideOnConfirm = false;
    question.cancel = "";
    layer->ShowConfirm(question);
    AdvanceSeconds(1);
    EXPECT_FALSE(FindControl("CONTINUE"));
    Tap("QUIT");
    EXPECT_EQ(quit, 2);
    EXPECT_TRUE(ShowsText("Are you sure?"));
}

TEST_F(Popups, SettingsAreKeptAndShownTheNextTime) {
    layer->Show<SettingPopup>();
    AdvanceSeconds(1);
    Tap("Follow");
    Tap("sound");
    EXPECT_TRUE(GamePrefData::MoveFocus());
    EXPECT_FALSE(SoundManager::SoundEffectEnable());

    // Destroying the whole layer discards the old widgets, so the new popup can show the choices
    // only if they were stored elsewhere.
    layer->object.Destroy();
    layer = Copy(LoadTemplate<PopupHUD>("layers/popup"));
    Ref<SettingPopup> popup = layer->Show<SettingPopup>();
    EXPECT_TRUE(popup->object.GetInChildren<MoveFocusGroup>()->focusSelect->Active());
    EXPECT_TRUE(popup->soundOff->Active());
}

// Differs from its base just in calling itself the home panel, which changes what the back key
// does while it is open.
class HomePanel : public UITweenFrame {
public:
    FIELDS(UITweenFrame)
    bool IsHome() const override { return true; }
};

TEST_F(Popups, ATextWithoutALabelIsReported) {
    Ref<BasePopup> popup = layer->Show<SettingPopup>();
    popup->messageText = {};
    // Clearing the message without a label must pass quietly; the error is expected from the call
    // with a text.
    popup->SetMessage({}, false);
    ExpectErrors(1);
    popup->SetMessage("Saved");
}

TEST_F(Popups, TabPanelsSlideAndTheBackKeyLeadsHome) {
    Ref<PanelHUD> home = Copy(LoadTemplate<PanelHUD>("layers/panel"));
    Ref<UITweenFrame> gear = Copy(LoadTemplate<UITweenFrame>("ui/tab-panel"), &home->object);
    // Horizontal distance from the panel's resting place: 0 when it is fully open, more than 500
    // when it has slid out to the right.
    auto place = [&] { return gear->Get<Rect>()->AnchoredPosition().x; };
    home->Show(gear);
    EXPECT_EQ(place(), 0);
    gear->SetAnimHide(true);
    gear->Hide();
    AdvanceSeconds(0.2f);
    EXPECT_GT(place(), 500);
    gear->SetAnimShow(false);
    // Showing the panel again must take over from the closing slide. It starts from the right once
    // more, ends at 0, and stays active because the old closing no longer switches it off.
    home->Show(gear); // while the panel is still closing
    AdvanceSeconds(0.02f);
    EXPECT_GT(place(), 500) << "from the right";
    AdvanceSeconds(0.4f);
    EXPECT_EQ(place(), 0);
    EXPECT_TRUE(gear->object.Active());

    int asked = 0;
    home->onBackToHome.Add(&*home, [&] { ++asked; });
    home->Back();
    EXPECT_EQ(asked, 1);
    gear->Hide();
    home->Show(Object::New("home", &home->object)->Add<HomePanel>());
    // With the home panel open there is nowhere further back, so the callback stays at one call
    // and the hint about leaving appears.
    home->Back();
    EXPECT_EQ(asked, 1);
    AdvanceSeconds(0.1f);
    EXPECT_TRUE(ShowsText("tap again to exit!"));
}

// A popup that is built from the shared templates, like most popups of the game.
class Missions : public Popups {
public:
    Missions() {
        // The template is made, the rest of the file is read and checked, and only then is the
        // popup copied from it.
        Object& original = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
        file.ReadMore();
        file.Check();
        popup = Copy(original, &layer->object)->Get<BasePopup>();
        layer->Show(popup);
        list = popup->object.GetInChildren<MissionList>();
        list->SetItems({{"Defeat 100 enemies", "battle/e01", 100, 100},
                        {"Open 1 normal chest", "pictures/chest-normal", 1, 1},
                        {"Buy energy 1 time", "kit/icon-energy", 0, 1},
                        {"Fuse 1 gear", "pictures/gear-weapon-1", 0, 1},
                        {"Defeat 3 bosses", "kit/icon-boss", 1, 3}});
        list->Show();
        // Lets the popup and its rows finish opening, so tests start from a settled screen.
        AdvanceSeconds(1.5f);
    }
    // Kept as a member, declared before `popup` and `list`, so the loader outlives both
    // references.
    Loader file{"tests/ui/missions.json", "missions"};
    Ref<BasePopup> popup;
    Ref<MissionList> list;
};

TEST_F(Missions, ShowTheirRowsAndAMessageThatFades) {
    // The message is still there after 0.7 seconds and gone after 1.7.
    popup->object.GetInChildren<LockbarNotify>()->SetContent("Insufficient Resources").Show();
    AdvanceSeconds(0.7f);
    Photograph("missions"); // to compare with the design
    EXPECT_TRUE(ShowsText("1/3"));
    AdvanceSeconds(1);
    EXPECT_FALSE(ShowsText("Insufficient Resources"));

    // Two of the five rows stay visible. "1/3" belongs to the fifth, so it disappears, while its
    // row object is kept.
    list->SetCapacity(2).Show();
    EXPECT_FALSE(ShowsText("1/3"));
    EXPECT_EQ(list->Rows().size(), 5u) << "kept for the next time";
}

TEST_F(Missions, CloseOnceInEveryWay) {
    int closed = 0;
    for (const char* way : {"close", "beside", "back"}) {
        layer->Show(popup);
        // Added anew in each round. If callbacks outlived their showing, the rounds would count 1,
        // 2 and 3 calls, 6 in all and not 3.
        popup->OnClose([&] { ++closed; });
        AdvanceSeconds(1);
        // `way` is a pointer, so it is compared with a std::string to compare the letters and not
        // the addresses.
        if (way == std::string("back"))
            Input::PressKey("Escape");
        else if (way == std::string("beside"))
            Tap(Vec2{5, 5});
        else
            Tap(way);
        AdvanceSeconds(0.5f);
        EXPECT_FALSE(popup->object.Active()) << way;
    }
    EXPECT_EQ(closed, 3);
    layer->Show(popup);
    popup->OnBack();
    EXPECT_EQ(closed, 3) << "a new showing begins without it";
}

TEST_F(Missions, IgnoreTapsWhileTheyClose) {
    int closed = 0;
    auto show = [&] {
        layer->Show(popup);
        popup->OnClose([&] { ++closed; });
        AdvanceSeconds(1);
    };
    show();
    // Noted while the popup is open, so the later taps can aim at the button's place without
    // having to find it.
    const Vec2 close = FindControl("close").pixel;
    // Closing from code doesn't call the OnClose callback, and neither may the two taps that land
    // during the fade.
    popup->Hide();
    Tap(close);
    Tap(Vec2{5, 5});
    EXPECT_EQ(closed, 0);

    show();
    Tap(close);
    // This tap arrives while the popup is closing after the first one, and is still counted: one
    // call for each tap makes 2.
    Tap(close);
    EXPECT_EQ(closed, 2) << "only the close button may repeat itself";
}

TEST_F(Missions, KeepTheScreenBehindDarkWhenAnotherPopupFollows) {
    auto light = [&] { // the share of the screen's brightness that the popups let through
        float share = 1;
        for (const Ref<Object>& frame : layer->object.Children())
            if (frame->Active())
                share *= 1 - frame->Find("dim")->Get<Image>()->color.a;
        return share;
    };
    Ref<BasePopup> other = layer->GetFrame<SettingPopup>();
    const struct {
        const char* what;
        Ref<BasePopup> next;
        int framesLater;
    } cases[] = {{"the same popup", popup, 2}, {"another", other, 0}, {"another, a frame later", other, 1}};
    // Measured while the popup is fully open, as the level that the screen must keep during a
    // change.
    const float dark = light();
    for (const auto& each : cases) {
        layer->Show(popup);
        AdvanceSeconds(1);
        popup->Hide();
        // Zero frames opens the next popup right after the hide; one or two leave the fade a
        // moment to begin.
        AdvanceFrames(each.framesLater);
        layer->Show(each.next);
        for (int frame = 0; frame < 30; ++frame) {
            AdvanceFrame();
            // Checked in every frame, since a short flash of light between two popups would be
            // missed by a check at the end.
            EXPECT_LT(light(), dark + 0.03f) << each.what << ", frame " << frame;
        }
        // The extra argument is needed because a plain Hide() would still be fading when the next
        // case begins.
        each.next->Hide({}, true);
    }
}

TEST_F(Missions, FadeOutFromWhereTheyAreWhenClosedEarlyOrTwice) {
    const CanvasGroup& panel = *popup->object.Find("panel")->Get<CanvasGroup>();
    // Closes the popup and follows the fade frame by frame. The alpha may never rise, and the
    // object must stay active for at least a frame, so it can't just vanish.
    auto hide = [&](const char* when) {
        float before = panel.alpha;
        EXPECT_GT(before, 0) << when;
        popup->Hide();
        AdvanceFrame();
        EXPECT_TRUE(popup->object.Active()) << when;
        for (; popup->object.Active(); AdvanceFrame()) {
            EXPECT_LE(panel.alpha, before) << when;
            before = panel.alpha;
        }
    };
    popup->Hide({}, true);
    layer->Show(popup);
    // The panel is still partly transparent here. A fade that began at full alpha would make it
    // flash.
    AdvanceSeconds(0.05f);
    hide("while it opens");

    layer->Show(popup);
    AdvanceSeconds(1);
    popup->Hide();
    AdvanceFrames(5);
    // A second hide, five frames into the first, must carry on from the alpha reached and not
    // start over.
    hide("while it closes");
}

TEST_F(Missions, TakeEarlyTapsUnlessTheySurpriseThePlayer) {
    const Vec2 close = FindControl("close").pixel;
    Ref<Rect> opener = Object::New("opener", &layer->object)->Add<Rect>();
    opener->SetSize({100, 100});
    opener->object.Add<Image>();
    // Makes a tap the cause of the opening, unlike the first case, where the popup appears without
    // the player's doing.
    opener->object.Add<ButtonBase>()->onClick.Add(&*layer, [&] { layer->Show(popup); });
    Ref<BasePopup> other = layer->GetFrame<SettingPopup>();
    const struct {
        const char* how;
        std::function<void()> open;
        // Whether a tap on the close button 0.3 seconds after the opening counts.
        bool hears;
    } cases[] = {
        {"by itself", [&] { layer->Show(popup); }, false},
        {"by a tap", [&] { Tap("opener"); }, true},
        {"by the back key",
         [&] {
             // Closing the other popup opens this one, so the back key is what brings it up.
             layer->Show(other)->onOneShotHide = [&] { layer->Show(popup); };
             AdvanceSeconds(1);
             Input::PressKey("Escape");
             AdvanceFrame();
         },
         true},
        {"while nothing could be touched",
         [&] {
             // The block ends with this function, just after the popup is shown, so the popup
             // opens while touches are blocked but the later tap gets through.
             Hold loading = Pointer::Block(*opener);
             layer->Show(popup);
         },
         true},
    };
    for (const auto& each : cases) {
        popup->Hide({}, true);
        each.open();
        AdvanceSeconds(0.3f);
        Tap(close);
        EXPECT_EQ(popup->Showed(), !each.hears) << each.how;
        AdvanceSeconds(1);
    }
}

} // namespace
