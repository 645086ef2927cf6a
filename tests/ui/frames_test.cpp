/*
 * Checks how frames stack on the layers of the screen: which one is on top, which are paused or
 * resumed, who gets the back key and how queued popups follow each other. The fixture builds one
 * popup layer with four bare frames beneath it. Their show, hide, pause and resume calls go into
 * one shared string that Heard() returns and empties, while Open() reads the layer's own list.
 * Comparing the two shows both the order of the calls and the stack they leave.
 */
#include "app/player_facts.h"
#include "checks.h"
#include "engine/input/input.h"
#include "engine/platform/frame.h"
#include "foundation/event_dispatcher.h"
#include "ui/frames/hud_manager.h"
#include "ui/frames/layers.h"
#include "ui/frames/special_trigger_system.h"
#include <gtest/gtest.h>

namespace {

// Answers no to both questions, so a test can Provide() it to forbid the back key and self-opening
// popups, then Withdraw() it to allow them again.
struct Pupil : Schooling {
    bool BackKeyWorks() const override { return false; }
    bool PopupsOpenThemselves() const override { return false; }
};

std::string heard;

class Sheet : public Frame {
public:
    FIELDS(Frame)
    void OnShow() override { Say("show"); }
    void OnHide() override { Say("hide"); }
    void OnPause() override { Say("pause"); }
    void OnResume() override { Say("resume"); }
    // Shows the frame itself, because it has no template to copy.
    void SpecialTrigger() override {
        if (wanted)
            PopupHUD::Instance()->Show(this);
    }
    bool wanted = true;
    // Each entry ends in a comma and a space, as in "show a, ", so expected strings must end that
    // way too.
    void Say(const char* what) { heard += std::string(what) + " " + std::string(object.name.Text()) + ", "; }
};
class Note : public Sheet {
public:
    FIELDS(Sheet)
};

// Emptying the string while reading it makes each expectation cover just the calls since the last
// one.
std::string Heard() { return std::exchange(heard, {}); }

class Frames : public testing::Test {
public:
    // The order is set after the component exists, so the object is switched off and on to enable
    // the layer again with that order in place.
    template <class T> Ref<T> Layer(int order) {
        Ref<T> layer = Object::New("layer")->Add<T>();
        layer->order = order;
        layer->object.SetActive(false);
        layer->object.SetActive(true);
        return layer;
    }
    template <class T = Sheet> Ref<T> Make(const char* name) {
        return Object::New(name, &layer->object)->Add<T>();
    }
    std::string Open() const { // the open frames; the top one is last
        std::string names;
        for (const Ref<Frame>& frame : layer->GetActiveFrames())
            names += frame->object.name.Text();
        return names;
    }
    // Must stay above the frames: members are initialised in the order of declaration, and Make()
    // hangs each frame under this layer.
    Ref<PopupHUD> layer = Layer<PopupHUD>(1);
    Ref<Sheet> a = Make("a"), b = Make("b"), c = Make("c");
    Ref<Note> n = Make<Note>("n");
};

TEST_F(Frames, TheTopFrameIsTheFirstPopupOrElseThePanel) {
    EXPECT_FALSE(HUDManager::GetFrameOnTopAllHUD());
    Ref<PanelHUD> home = Layer<PanelHUD>(0);
    Ref<Sheet> panel = Object::New("panel", &home->object)->Add<Sheet>();
    home->AddActiveFrame(panel);
    EXPECT_EQ(HUDManager::GetFrameOnTopAllHUD(), panel);
    layer->Show(a);
    layer->Show(b);
    // `b` was opened later and lies above, yet the answer is `a`, the popup opened first.
    EXPECT_EQ(HUDManager::GetFrameOnTopAllHUD(), a);
}

TEST_F(Frames, StackUpAndResumeWhenUncovered) {
    layer->Show(a);
    layer->Show(b, {.pauseCurrent = true});
    layer->Show(c);
    // `b` isn't paused, because `c` was shown without pauseCurrent.
    EXPECT_EQ(Heard(), "show a, pause a, show b, show c, ");
    EXPECT_EQ(Open(), "abc");
    EXPECT_EQ(c->object.SiblingIndex(), layer->object.ChildCount() - 1) << "drawn above the others";

    layer->Show(c, {.onCompleted = [] { FAIL() << "it was on top already"; }});
    // `b` goes from the middle of the stack. `a` stays paused until `c` is hidden too and nothing
    // covers it.
    layer->Hide(b);
    EXPECT_EQ(Heard(), "hide b, ") << "what lies above goes on";
    layer->Hide();
    EXPECT_EQ(Heard(), "resume a, hide c, ");
    EXPECT_FALSE(c->object.Active());

    // With both options set, `a` is hidden and not paused first, so the log has no "pause a".
    layer->Show(b, {.hideCurrent = true, .pauseCurrent = true});
    EXPECT_EQ(Heard(), "hide a, show b, ");
    layer->Show(c);
    layer->Show(b);
    EXPECT_EQ(Open(), "cb") << "brought up from below";
    layer->Hide(a);
    EXPECT_EQ(Heard(), "show c, show b, ") << "what is not open can't be hidden";
}

TEST_F(Frames, HideToLeavesAFrameOfThatClassOnTop) {
    ExpectErrors(1);
    for (const Ref<Frame>& frame : std::vector<Ref<Frame>>{a, n, b, c})
        layer->Show(frame);
    // The stack is a, n, b, c. Frames close from the top until a Note is reached, which itself
    // stays open.
    layer->HideTo<Note>();
    EXPECT_EQ(Open(), "an");
    EXPECT_EQ(layer->HideAll(), 2u);
    EXPECT_EQ(Open(), "");
    EXPECT_EQ(layer->HideAll(), 0u);
}

TEST_F(Frames, OneCanOpenTheNextWhileItCloses) {
    layer->Show(a);
    a->onOneShotHide = [this] {
        layer->Show(b);
        // The callback replaces itself while it runs. The new one must survive this hide and wait
        // for the next, when it opens `c`.
        a->onOneShotHide = [this] { layer->Show(c); };
    };
    // `b` opens in the middle of this call and must not be closed by it.
    layer->HideAll();
    EXPECT_EQ(Open(), "b");
    a->Show();
    a->Hide();
    EXPECT_EQ(Open(), "bc");
    a->Show();
    a->Hide();
    EXPECT_EQ(Open(), "bc") << "once each";
}

TEST_F(Frames, TheHighestLayerGetsTheBackKey) {
    Ref<IngameHUD> below = Layer<IngameHUD>(0);
    Ref<HeadHUD> head = Layer<HeadHUD>(2);
    Ref<Sheet> run = Object::New("run", &below->object)->Add<Sheet>();
    head->Show(Object::New("head", &head->object)->Add<Sheet>());
    below->Show(run);
    layer->Show(a);
    AdvanceSeconds(1);
    // Drops the log of the openings, so that the first back() reports just its own key press.
    Heard();
    auto back = [] {
        Input::PressKey("Escape");
        AdvanceFrame();
        return Heard();
    };
    Hold inputLock = HUDManager::IgnoreUserInput(*a);
    EXPECT_EQ(back(), "");
    inputLock.End();
    Pupil pupil;
    Schooling::Provide(pupil);
    EXPECT_EQ(back(), "") << "neither this layer's nor a lower one's";
    Schooling::Withdraw(pupil);
    EXPECT_EQ(back(), "hide a, ");
    EXPECT_EQ(back(), "hide run, ");
    // The frame on the highest layer is still open, but the key does not close it.
    EXPECT_EQ(back(), "");
}

TEST_F(Frames, OpenByThemselvesOneAfterAnother) {
    Ref<SpecialTriggerSystem> queue = Object::New("queue")->Add<SpecialTriggerSystem>();
    queue->popups = {a, b, c};
    // When its turn comes, `b` doesn't show itself, so the queue has to pass over it to `c`.
    b->wanted = false;
    int ended = 0;
    queue->AddOnEnd([&] { ++ended; });
    Pupil pupil;
    Schooling::Provide(pupil);
    EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
    EXPECT_EQ(Open(), "");
    Schooling::Withdraw(pupil);
    // The event sent while Pupil was in place started nothing, so the queue needs a new one.
    EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
    EXPECT_EQ(Open(), "a");
    a->Hide();
    layer->Show(n); // the queue waits for `n` too, although `n` isn't in the queue
    AdvanceFrame();
    EXPECT_EQ(Open(), "n");
    n->Hide();
    AdvanceFrame();
    EXPECT_EQ(Open(), "c");
    EXPECT_EQ(ended, 0);
    c->Hide();
    AdvanceFrame();
    EXPECT_EQ(ended, 1);
}

TEST_F(Frames, ShowAloneLeavesOneAndResumesNoOther) {
    layer->Show(a);
    layer->Show(b, {.pauseCurrent = true});
    Heard();
    layer->ShowAlone(c);
    // `b` had paused `a`, but hiding `b` here must not resume `a`, which closes right after it.
    EXPECT_EQ(Heard(), "hide b, hide a, show c, ");
    layer->Show(a, {.pauseCurrent = true});
    Heard();
    layer->ShowAlone(c);
    // `c` was open beneath `a`, so it is resumed and not shown a second time.
    EXPECT_EQ(Heard(), "hide a, resume c, ");
    EXPECT_EQ(Open(), "c");
}

} // namespace
