#include "elements.h"
#include "engine/input/input.h"
#include "engine/ui/control.h"

namespace engine {
namespace pointer_test {

class Button : public PointerTarget {
public:
    FIELDS(PointerTarget)
    std::string heard;
    bool answers = true;
    bool Interactable() const override { return answers; }
    void OnPointerDown(Vec2) override { heard += "down "; }
    void OnPointerUp(Vec2) override { heard += "up "; }
    void OnPointerClick() override { heard += "click "; }
    std::string Take() { return std::exchange(heard, {}); }
};

// A button at a place on a screen of 1080 x 1920, its picture on a child.
Ref<Button> MakeButton(const Ref<Rect>& parent, const char* fields, Symbol name = "button") {
    Ref<Rect> rect = MakeRect(parent, fields, name);
    MakeRect(rect, R"({"fill": 0})", "picture")->object.Add<Image>();
    return rect->object.Add<Button>();
}

void Press(Vec2 pixel) {
    Input::Press(pixel);
    AdvanceFrame();
}
void MoveTo(Vec2 pixel) {
    Input::Move(pixel);
    AdvanceFrame();
}
void Release() {
    Input::Release();
    AdvanceFrame();
}
void Tap(Vec2 pixel) {
    Press(pixel);
    Release();
}

TEST(Pointer, ClicksWhatWasPressedAndLetGo) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> left = MakeButton(screen, R"({"box": [0, 0, 200, 200]})");
    Ref<Button> right = MakeButton(screen, R"({"box": [200, 0, 200, 200]})");

    Press({100, 100});
    EXPECT_EQ(left->Take(), "down ");
    Release();
    EXPECT_EQ(left->Take(), "up click ");

    Press({190, 100});
    MoveTo({210, 100});
    Release();
    EXPECT_EQ(left->Take() + right->Take(), "down up ") << "let go on a neighbour";

    left->answers = false;
    Tap({100, 100});
    EXPECT_EQ(left->Take(), "");
    left->answers = true;

    Press({100, 100});
    Hold deaf = Pointer::Block(*right);
    EXPECT_EQ(left->Take(), "down up ") << "taken away at once, without a click";
    Release();
    Tap({100, 100});
    deaf.End();
    EXPECT_EQ(left->Take(), "");

    Press({100, 100});
    Input::LoseAll();
    AdvanceFrame();
    EXPECT_EQ(left->Take(), "down up ") << "the window lost its focus";

    Press({100, 100});
    left->object.SetActive(false);
    MoveTo({100, 101});
    EXPECT_EQ(left->Take(), "down up ") << "went away under the finger";
    left->object.SetActive(true);
    Release();
    EXPECT_EQ(left->Take(), "");
}

TEST(Pointer, LetsASecondFingerPressAButton) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> pause = MakeButton(screen, R"({"box": [0, 0, 200, 200]})");
    constexpr Vec2 kThumb{500, 900};
    Input::Press(kThumb, 1);
    AdvanceFrame();
    Input::Press({900, 100}, 2); // beside it: the thumb goes on
    AdvanceFrame();
    EXPECT_EQ(Pointer::Place(), kThumb);
    Input::Press({100, 100}, 3);
    AdvanceFrame();
    EXPECT_EQ(pause->Take(), "down ");
    Ref<Button> quit = MakeButton(screen, R"({"box": [400, 800, 200, 200]})"); // opens below the thumb
    Input::Release(2);
    Input::Release(3);
    AdvanceFrames(2);
    EXPECT_EQ(pause->Take(), "up click ");
    EXPECT_TRUE(Pointer::Held());
    EXPECT_EQ(Pointer::Place(), kThumb);
    Input::Release(1);
    AdvanceFrames(2);
    EXPECT_EQ(quit->Take(), "") << "the thumb only rested there";
}

TEST(Pointer, ReachesWhatLiesOnTop) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> below = MakeButton(screen, R"({"box": [0, 0, 200, 200]})");
    Ref<Rect> panel = MakeRect(screen, R"({"fill": 0})");
    Ref<Image> cover = panel->object.Add<Image>();
    Ref<CanvasGroup> group = panel->object.Add<CanvasGroup>();
    auto hears = [&](const char* when, bool wanted) {
        Tap({100, 100});
        EXPECT_EQ(below->Take(), wanted ? "down up click " : "") << when;
    };
    hears("decoration lies over it", true);
    panel->object.Add<PointerTarget>();
    hears("a shield lies over it", false);
    group->blocksRaycasts = false;
    hears("its group lets touches through", true);
    group->blocksRaycasts = true;
    cover->raycastTarget = false;
    hears("the cover lets touches through", true);
    cover->raycastTarget = true;
    panel->transform.SetLocalScale(0);
    hears("the cover has shrunk to nothing", true);
    panel->transform.SetLocalScale(1);
    panel->object.SetSiblingIndex(0);
    hears("now behind it", true);
    panel->object.SetLastSibling();

    Ref<Canvas> lift = below->object.Add<Canvas>();
    lift->overrideSorting = true;
    lift->order = 5;
    hears("lifted above the cover", true);
    lift->order = -1;
    hears("put below it", false);
    lift->order = 5;
    lift->overrideSorting = false;
    hears("a canvas that lies among its neighbours", false);
    lift->overrideSorting = true;
    lift->SetEnabled(false);
    hears("no longer lifted", false);
}

TEST(Pointer, ScrollsFromAButton) {
    Ref<Rect> screen = MakeScreen();
    Ref<Rect> view = MakeRect(screen, R"({"box": [0, 500, 1080, 500]})");
    view->object.Add<Mask>();
    Ref<ScrollView> list = view->object.Add<ScrollView>();
    list->content = MakeRect(view, R"({"box": [0, 0, 1080, 2000]})");
    Ref<Button> first = MakeButton(list->content, R"({"box": [0, 0, 1080, 400]})");
    Ref<Button> second = MakeButton(list->content, R"({"box": [0, 400, 1080, 400]})");

    Tap({500, 1100}); // the second button goes on here, but is cut off
    EXPECT_EQ(second->Take(), "");
    Press({500, 950});
    for (float y = 940; y >= 650; y -= 10)
        MoveTo({500, y});
    EXPECT_EQ(second->Take(), "down up ");
    EXPECT_NEAR(list->content->BoxIn(view->transform).max.y, 250 + 280, 1)
        << "follows from where it gave way";
    Release();
    AdvanceFrames(10);
    EXPECT_EQ(first->Take() + second->Take(), "");
    EXPECT_GT(list->content->BoxIn(view->transform).max.y, 560) << "glides on";
    AdvanceFrames(300);
    list->SetNormalizedPosition({0, 1});

    MoveTo({500, 600});
    Input::Turn({0, -1}); // the wheel, towards the hand
    AdvanceFrames(60);
    EXPECT_NEAR(list->content->BoxIn(view->transform).max.y, 250 + 160, 1);
    list->SetNormalizedPosition({0, 1});

    Press({500, 600});
    MoveTo({510, 605}); // a finger slips
    Release();
    EXPECT_EQ(first->Take(), "down up click ");
}

TEST(Control, IsFoundAsAPlayerWouldFindIt) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> play = MakeButton(screen, R"({"box": [100, 100, 300, 100]})", "play");
    Ref<Text> label = MakeRect(play->object.Get<Rect>(), R"({"fill": 0})")->object.Add<Text>();
    label->Set("<b>Play</b>");
    for (const char* name : {"Play", "play"}) {
        Control control = FindControl(name);
        ASSERT_TRUE(control) << control.problem;
        EXPECT_NEAR(control.pixel.x, 250, 1);
        EXPECT_NEAR(control.pixel.y, 150, 1);
    }
    EXPECT_TRUE(ShowsText("Pla"));
    EXPECT_FALSE(FindControl("Quit"));
    Ref<Rect> cover = MakeRect(screen, R"({"fill": 0})", "cover");
    cover->object.Add<Image>();
    cover->object.Add<PointerTarget>();
    EXPECT_NE(FindControl("Play").problem.find("cover"), std::string::npos);
    cover->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    cover->SetSize({10, 10});
    cover->transform.SetPosition(play->Get<Rect>()->WorldBox().Middle());
    EXPECT_FALSE(FindControl("Play")) << "a finger goes for the middle";
    cover->object.SetActive(false);
    play->object.SetActive(false);
    EXPECT_FALSE(FindControl("Play"));
    EXPECT_FALSE(ShowsText("Play"));
}

} // namespace pointer_test
} // namespace engine
