/*
 * Sends touches, mouse moves and wheel turns through Input, advances the frames and checks what
 * reaches the buttons, the steering and the lists. The test buttons write down what they hear, and
 * Take hands over that record and empties it, so a check covers everything since the last one.
 * Positions count from the upper left corner of the screen. Many of the tests are about time:
 * whether a tap counts depends on how long ago and how far away the last one was, and on what has
 * appeared since.
 */
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/ui/control.h"
#include "engine/ui/elements.h"
#include <functional>

namespace engine {
namespace pointer_test {

// Writes events down as words in the order of their arrival, so one comparison of strings checks
// both which came and when.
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

// Makes a button whose picture is a child element.
Ref<Button> MakeButton(const Ref<Rect>& parent, const char* fields, Symbol name = "button") {
    // The Button sits on the parent of the picture, so a touch that hits the Image has to find its
    // way up to the control.
    Ref<Rect> rect = MakeRect(parent, fields, name);
    MakeRect(rect, R"({"fill": 0})", "picture")->object.Add<Image>();
    return rect->object.Add<Button>();
}

// The frame lets the pointer take in the touch before a test looks at the result. The tests with
// exact timing count on this one frame.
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

TEST(Pointer, ClicksTheControlThatWasPressedAndReleased) {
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
    EXPECT_EQ(left->Take() + right->Take(), "down up ") << "released on a neighbour";

    left->answers = false;
    Tap({100, 100});
    EXPECT_EQ(left->Take(), "");
    left->answers = true;

    Press({100, 100});
    // The lock is given the right button and still ends the touch on the left one. No frame passes
    // before the check, so the up has to come from within Block.
    Hold inputLock = Pointer::Block(*right);
    EXPECT_EQ(left->Take(), "down up ") << "the touch ends at once, without a click";
    Release();
    Tap({100, 100});
    inputLock.End();
    EXPECT_EQ(left->Take(), "");

    Press({100, 100});
    Input::LoseAll();
    AdvanceFrame();
    EXPECT_EQ(left->Take(), "down up ") << "the window lost its focus";

    Press({100, 100});
    left->object.SetActive(false);
    // The hidden button gets its up in this frame. The touch is over then, so the release stays
    // silent although the button is back by that time.
    MoveTo({100, 101});
    EXPECT_EQ(left->Take(), "down up ") << "the button disappeared under the finger";
    left->object.SetActive(true);
    Release();
    EXPECT_EQ(left->Take(), "");
}

TEST(Pointer, LetsEachFingerPressOrSteerOnItsOwn) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> left = MakeButton(screen, R"({"box": [0, 0, 200, 200]})");
    Ref<Button> right = MakeButton(screen, R"({"box": [200, 0, 200, 200]})");
    // Made last and filling the screen, the cover lies over both buttons while it is active. The
    // loop switches it off before each case.
    Ref<Object> cover = &MakeButton(screen, R"({"fill": 0})")->object;
    constexpr Vec2 kLeft{100, 100}, kRight{300, 100}, kEdge{1075, 1500}, kField{500, 900}, kFurther{600, 900};
    enum Finger : int64_t { Thumb, Palm, Other };
    auto press = [](Finger finger, Vec2 pixel) {
        Input::Press(pixel, finger);
        AdvanceFrame();
    };
    auto move = [](Finger finger, Vec2 pixel) {
        Input::Continue(pixel, finger);
        AdvanceFrame();
    };
    auto release = [](Finger finger) {
        Input::Release(finger);
        AdvanceFrame();
    };
    constexpr std::optional<Vec2> kNobody;
    // A case may leave its fingers down, as the loop lifts them afterwards. An omitted left or
    // right means that this button must hear nothing.
    const struct {
        const char* rule;
        std::function<void()> act;
        std::optional<Vec2> steers; // where the steering finger is at the end; empty if none steers
        const char *left = "", *right = "";
    } cases[] = {
        {"the thumb steers beside a hand that was there first",
         [&] {
             press(Palm, kEdge);
             press(Thumb, kField);
             move(Thumb, kFurther);
         },
         kFurther},
        {"a hand that rests on the field doesn't steer, though it trembles",
         [&] {
             press(Thumb, kField);
             press(Palm, kEdge);
             release(Thumb);
             // The palm is now the only finger down. It didn't take over when the thumb left, and
             // a move of 5 units each way doesn't make it steer either.
             move(Palm, kEdge - Vec2{5, 5});
         },
         kNobody},
        {"a thumb that comes back beside a resting hand steers at once",
         [&] {
             press(Thumb, kField);
             press(Palm, kEdge);
             release(Thumb);
             press(Thumb, kFurther);
         },
         kFurther},
        {"a thumb on a loading screen steers as soon as the screen has closed",
         [&] {
             cover->SetActive(true);
             // The thumb goes down while the lock holds and isn't pressed again. Once cover and
             // lock are gone, one frame is enough for the resting finger to steer.
             Hold inputLock = Pointer::Block(*left);
             press(Thumb, kField);
             EXPECT_FALSE(Pointer::Held());
             cover->SetActive(false);
             inputLock.End();
             AdvanceFrame();
         },
         kField},
        {"a finger on a button leaves the field to the thumb",
         [&] {
             press(Other, kLeft);
             press(Thumb, kField);
             move(Thumb, kFurther);
         },
         kFurther, "down "},
        {"two thumbs tap, and the second presses before the first is released",
         [&] {
             press(Thumb, kLeft);
             press(Other, kRight);
             release(Thumb);
             release(Other);
         },
         kNobody, "down up click ", "down up click "},
        {"a thumb that steers doesn't press a screen that opens below it",
         [&] {
             press(Thumb, kField);
             cover->SetActive(true);
             release(Thumb);
         },
         kNobody},
        {"a thumb begins to steer anew after the window's size has changed",
         [&] {
             press(Thumb, kField);
             // The screen is now half as wide and high, so the same spot has half the pixel
             // values: {500, 900} becomes {250, 450}. The old touch ends with the change, and the
             // next move begins a new one, which Down reports.
             Screen::SetTarget(nullptr, 540, 960);
             AdvanceFrame();
             EXPECT_FALSE(Pointer::Held());
             move(Thumb, kField / 2);
             EXPECT_TRUE(Pointer::Down());
         },
         kField / 2},
        {"a finger whose press was missed presses nothing",
         [&] {
             move(Thumb, kLeft);
             release(Thumb);
         },
         kNobody},
        {"a button is clicked though it shrinks away from a finger on its rim",
         [&] {
             // The button shrinks around its middle at x = 100, so its left edge moves from 0 to 5
             // and the finger at x = 2 is off it. The click must count all the same.
             press(Thumb, {2, 100});
             left->transform.SetLocalScale(0.95f);
             release(Thumb);
         },
         kNobody, "down up click "},
        {"a swipe that ends on the button where it began is no tap",
         [&] {
             // Both ends lie on the left button, so only the way of 160 units between them rules
             // out the click.
             press(Thumb, {20, 100});
             move(Thumb, {180, 100});
             release(Thumb);
         },
         kNobody, "down up "},
        {"a button isn't clicked if another finger has scrolled it away",
         [&] {
             press(Thumb, kLeft);
             // Again only the button moves, but this time the click is lost. It returns after the
             // release, as it would otherwise be under the finger again.
             left->transform.SetPosition(left->transform.Position() + kDown * 5);
             AdvanceFrame();
             release(Thumb);
             left->transform.SetPosition(left->transform.Position() + kUp * 5);
         },
         kNobody, "down up "},
    };
    for (const auto& each : cases) {
        cover->SetActive(false);
        each.act();
        EXPECT_EQ(Pointer::Held(), each.steers.has_value()) << each.rule;
        EXPECT_EQ(Pointer::Held() ? Pointer::Place() : Vec2{}, each.steers.value_or(Vec2{})) << each.rule;
        EXPECT_EQ(left->Take(), each.left) << each.rule;
        EXPECT_EQ(right->Take(), each.right) << each.rule;
        // Losing a finger that is still down makes a pressed button hear one more up. The two Take
        // calls below drain it, so it can't leak into the next case.
        Input::LoseAll();
        AdvanceFrames(2);
        Screen::SetTarget(nullptr);
        left->transform.SetLocalScale(1);
        left->Take();
        right->Take();
    }
}

TEST(Pointer, ReachesTheTopmostControl) {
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
    // A picture alone doesn't hold a touch back. With a PointerTarget on the same object, the
    // panel is a control itself and keeps the tap from the button.
    panel->object.Add<PointerTarget>();
    hears("a shield lies over it", false);
    group->blocksRaycasts = false;
    hears("its group lets touches through", true);
    group->blocksRaycasts = true;
    // The PointerTarget is still there, but the panel is hit through its Image, so switching that
    // off opens the way again.
    cover->raycastTarget = false;
    hears("the cover lets touches through", true);
    cover->raycastTarget = true;
    panel->transform.SetLocalScale(0);
    hears("the cover has shrunk to nothing", true);
    panel->transform.SetLocalScale(1);
    // Later siblings lie on top, so index 0 puts the panel behind the button. The canvas checks
    // below need it in front again.
    panel->object.SetSiblingIndex(0);
    hears("the cover lies behind it", true);
    panel->object.SetLastSibling();

    Ref<Canvas> lift = below->object.Add<Canvas>();
    lift->overrideSorting = true;
    lift->order = 5;
    hears("its canvas lifts it above the cover", true);
    lift->order = -1;
    hears("its canvas puts it below the cover", false);
    // With order 5 the button was on top before, so only the missing override can explain the
    // result: the number is ignored, and the later sibling wins.
    lift->order = 5;
    lift->overrideSorting = false;
    hears("its canvas doesn't override the order", false);
    lift->overrideSorting = true;
    lift->SetEnabled(false);
    hears("its canvas is switched off", false);
}

TEST(Pointer, AWordOutsideOfAButtonsPictureBelongsToTheButton) {
    // The picture spans y from 100 to 236. The word's box counts from the button's corner, so it
    // spans 234 to 278: a tap at 256 hits the word alone, and one at 290 misses both.
    Ref<Button> gifts = MakeButton(MakeScreen(), R"({"box": [100, 100, 136, 136]})");
    MakeRect(gifts->Get<Rect>(), R"({"box": [-20, 134, 176, 44]})")->object.Add<Text>()->Set("Gifts");
    Tap({168, 256});
    EXPECT_EQ(gifts->Take(), "down up click ");
    Tap({168, 290});
    EXPECT_EQ(gifts->Take(), "") << "below the word";
}

TEST(Pointer, HitsOnTheDarkBarsOnlyWhatFillsThePicture) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> background = MakeButton(screen, R"({"fill": 0})");
    // Reaches from x = -200 to 1280, so its box contains both taps. It must stay silent there,
    // because it is merely wide and isn't tied to the edges of the view.
    Ref<Button> wide = MakeButton(screen, R"({"box": [-200, 800, 1480, 200]})");
    for (Vec2 bar : {Vec2{-100, 900}, Vec2{1180, 900}}) {
        Tap(bar);
        EXPECT_EQ(background->Take(), "down up click ");
        EXPECT_EQ(wide->Take(), "");
    }
    background->object.SetActive(false);
    Press({-100, 900});
    EXPECT_TRUE(Pointer::Held()) << "without a background, the press steers the ship";
    Release();
}

// Taps the button `price` slowly, shows the button `next` in its place, and taps a second time.
TEST(Pointer, IgnoresAQuickTapOnAControlThatHasJustAppeared) {
    // All four buttons fill the view. The last three share the popups' canvas, which lies over the
    // panels, and there equip lies over price and price over result.
    Ref<Rect> panels = MakeScreen(), popups = MakeRect(nullptr, R"({"fill": 0})");
    popups->object.Add<Canvas>()->order = 1;
    Ref<Button> panel = MakeButton(panels, R"({"fill": 0})"), result = MakeButton(popups, R"({"fill": 0})"),
                price = MakeButton(popups, R"({"fill": 0})"), equip = MakeButton(popups, R"({"fill": 0})");
    constexpr Vec2 kSpot{500, 900}, kBeside{520, 885}, kElsewhere{500, 1100};
    const struct {
        const char* rule;
        Ref<Button> next;
        float seconds;
        Vec2 second;
        bool counts;
    } cases[] = {
        {"a double tap doesn't press the button that the first tap has opened", equip, 0.1f, kSpot, false},
        {"a double tap with a trembling hand doesn't press that button either", equip, 0.3f, kBeside, false},
        {"after 0.8 seconds the player has seen the new button", equip, 0.8f, kSpot, true},
        {"a quick tap on another spot counts", equip, 0.15f, kElsewhere, true},
        {"a button that stays takes each tap", price, 0.05f, kSpot, true},
        {"a panel that a popup covered isn't pressed by a double tap", panel, 0.3f, kSpot, false},
        {"quick taps can close several popups, one after the other", result, 0.3f, kSpot, true},
    };
    for (const auto& each : cases) {
        price->object.SetActive(true);
        equip->object.SetActive(false);
        // Both result and panel can lie under price during the first tap. Only result, which
        // shares a canvas with price, may answer a quick second tap; panel has to wait.
        result->object.SetActive(each.next == result);
        AdvanceSeconds(1);
        Press(kSpot);
        AdvanceSeconds(0.5f);
        Release();
        EXPECT_EQ(price->Take(), "down up click ") << each.rule;
        price->object.SetActive(each.next == price);
        equip->object.SetActive(each.next == equip);
        AdvanceSeconds(each.seconds);
        Tap(each.second);
        EXPECT_EQ(each.next->Take(), each.counts ? "down up click " : "") << each.rule;
    }
}

// A button is tapped, something else comes up in its place, and the player goes on tapping. What has come up
// must answer neither too soon nor too late.
TEST(Pointer, AnswersSteadyTapsOnceThePlayerHasSeenTheControl) {
    // The button covers y from 870 to 930 and its neighbour 930 to 990. The rect has to stay the
    // first member: the other two are built from it, and members are initialized in the order of
    // their declaration.
    struct Place {
        Ref<Rect> rect;
        Ref<Button> button = MakeButton(rect, R"({"box": [400, 870, 200, 60]})");
        Ref<Button> neighbour = MakeButton(rect, R"({"box": [400, 930, 200, 60]})");
    };
    Ref<Rect> panels = MakeScreen(), popups = MakeRect(nullptr, R"({"fill": 0})");
    popups->object.Add<Canvas>()->order = 1;
    Place panel{MakeRect(panels, R"({"fill": 0})")}, popup{MakeButton(popups, R"({"fill": 0})")->Get<Rect>()};
    const struct {
        const char* next;
        bool fromPopup, toPopup, sells;
        float timeToSee;   // seconds
        float covered = 0; // seconds for which a loading screen covers the next button
    } cases[] = {
        {"the same button", false, false, false, 0},
        {"a new button", false, true, false, 0.6f},
        {"a button below a closed popup", true, false, false, 0.6f},
        {"the price that was just paid", false, false, true, 3},
        {"a new price", false, true, true, 3},
        {"a price below a closed popup", true, false, true, 3},
        {"a new button behind a loading screen", false, true, false, 0.6f, 1.3f},
    };
    // Of the four trembling places, the first and the third hit the button, the second hits its
    // neighbour, and the last lies 5 units above it.
    constexpr Vec2 kSpot{500, 900}, kNeighbour{505, 935}, kNothing{490, 865};
    const std::vector<Vec2> calm{kSpot}, trembling{kSpot, kNeighbour, {520, 885}, kNothing};
    for (const auto& each : cases)
        for (const std::vector<Vec2>& thumb : {calm, trembling})
            for (int rhythm = 9; rhythm <= 45; rhythm += 6) { // frames, so 0.15 to 0.75 seconds
                popup.rect->object.SetActive(each.fromPopup);
                const Ref<Button> first = (each.fromPopup ? popup : panel).button;
                const Ref<Button> next = (each.toPopup ? popup : panel).button;
                next->sells = each.sells;
                AdvanceSeconds(1);
                Tap(kSpot);
                EXPECT_EQ(first->Take(), "down up click ");
                popup.rect->object.SetActive(each.toPopup);
                Hold cover;
                if (each.covered > 0) { // the player goes on tapping before he sees the button
                    // The lock lasts for 2.3 seconds, but only the last 1.3 fall into the counted
                    // frames, as counting starts after the wait. The callback holds cover by
                    // reference, so it has to run before this pass of the loop ends.
                    cover = Pointer::Block(*next);
                    AdvanceSeconds(1);
                    next->AfterReal(each.covered, [&] {
                        Pointer::Uncover();
                        cover.End();
                    });
                }

                int frames = 0;
                // Starts at 1 because the first tap has already used thumb[0]. The limit of 600
                // frames ends the loop after 10 seconds if the button doesn't answer.
                for (size_t taps = 1; next->Take().empty() && frames < 600; ++taps) {
                    AdvanceFrames(rhythm - 2); // a tap takes two frames
                    Tap(thumb[taps % thumb.size()]);
                    frames += rhythm;
                }
                // 36 frames are 0.6 seconds. With a longer rhythm, here 39 or 45 frames, the time
                // to see is waived, even for a price.
                const bool pauses = rhythm > 36;
                const float wanted = each.covered + (pauses ? 0 : each.timeToSee);
                // Example: a new button, tapped every 15 frames, has soonest = 0.6 * 60 = 36. The
                // taps at 15 and 30 are too early, and the calm thumb succeeds at 45, within 36 +
                // 15 = 51. At 39 frames a new price has soonest = 39, which is the first tap.
                const int soonest = std::max(pauses ? rhythm : 0, int(std::lround(wanted * 60)));
                // Every second trembling tap hits the button, so one more round may pass. In the
                // example above, the tap at 45 goes beside it and the one at 60 counts, within 36
                // + 2 * 15 = 66.
                const int misses = thumb == calm ? 0 : 1; // in a row
                EXPECT_GE(frames, soonest) << each.next << ", every " << rhythm << " frames";
                EXPECT_LE(frames, soonest + (1 + misses) * rhythm)
                    << each.next << ", every " << rhythm << " frames";
                // This button may be the first one in the next pass, which has to start with one
                // that doesn't sell.
                next->sells = false;
            }
}

// Nobody aims at a loading screen: the next quick tap is a mistake even if it is 8 mm away on a phone.
TEST(Pointer, IgnoresAScatteredTapOnlyRightAfterALoadingScreen) {
    Ref<Button> play = MakeButton(MakeScreen(), R"({"fill": 0})");
    AdvanceSeconds(1);
    Hold loading = Pointer::Block(*play);
    Tap({500, 900});
    Pointer::Uncover();
    loading.End();
    AdvanceSeconds(0.3f);
    // This is 140 units from the tap on the loading screen. After a tap on a button, 200 units are
    // enough for a quick tap to count; here it is ignored until a little more time has passed.
    Tap({500, 1040});
    EXPECT_EQ(play->Take(), "");
    AdvanceSeconds(0.1f);
    Tap({500, 1040});
    EXPECT_EQ(play->Take(), "down up click ") << "the player has had the time to aim";
}

TEST(Pointer, BuysOnceForEachCalmTap) {
    Ref<Button> price = MakeButton(MakeScreen(), R"({"box": [400, 850, 200, 100]})");
    price->sells = true;
    constexpr Vec2 kSpot{500, 900};
    const struct {
        const char* rule;
        // Both taps are held equally long. After the long press, the two presses are 4.2 seconds
        // apart and the second still fails, so what counts is the pause from the release: 0.2 and
        // 0.3 are too short, 0.45 is enough.
        float held, pause; // seconds
        const char* second;
    } cases[] = {
        {"a slow double tap buys once", 0.35f, 0.3f, ""},
        {"a tap right after a long press doesn't buy again", 4, 0.2f, ""},
        {"two calm taps buy twice", 0.25f, 0.45f, "down up click "},
    };
    for (const auto& each : cases) {
        AdvanceSeconds(1);
        for (const char* wanted : {"down up click ", each.second}) {
            Press(kSpot);
            AdvanceSeconds(each.held);
            Release();
            EXPECT_EQ(price->Take(), wanted) << each.rule;
            AdvanceSeconds(each.pause);
        }
    }

    AdvanceSeconds(1);
    Press(kSpot);
    // Both fingers are on the button before either lifts. The first release buys, and the second
    // brings only its up.
    Input::Press(kSpot, 1);
    AdvanceFrame();
    Release();
    Input::Release(1);
    AdvanceFrame();
    EXPECT_EQ(price->Take(), "down down up click up ") << "two thumbs at the same time buy once";
}

TEST(Pointer, TwoThumbsInTurnBuyNothingNew) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> go = MakeButton(screen, R"({"box": [100, 850, 200, 100]})");
    Ref<Button> price = MakeButton(screen, R"({"box": [100, 850, 200, 100]})");
    Ref<Button> other = MakeButton(screen, R"({"box": [800, 850, 200, 100]})");
    price->sells = true;
    price->object.SetActive(false);
    Tap({200, 900});
    EXPECT_EQ(go->Take(), "down up click ");
    price->object.SetActive(true);
    // A round takes 0.3 seconds and two taps of two frames, about 0.37 seconds, so six rounds end
    // after some 2.2 seconds. That is less than the 3 seconds for a new price under steady taps,
    // and the taps on the other button must not pass for a calm pause.
    for (int taps = 0; taps < 6; ++taps) {
        AdvanceSeconds(0.15f);
        Tap({900, 900});
        EXPECT_EQ(other->Take(), "down up click ");
        AdvanceSeconds(0.15f);
        Tap({200, 900});
        EXPECT_EQ(price->Take(), "");
    }
}

TEST(Pointer, ClicksAListAndTheToolbarBelowItInTurn) {
    Ref<Rect> panels = MakeScreen(), toolbars = MakeRect(nullptr, R"({"fill": 0})");
    toolbars->object.Add<Canvas>()->order = 1;
    // The row ends at y = 1800, where the tab begins, so the taps are just 60 units apart, on
    // different canvases. Neither control is new, so no tap may be lost.
    Ref<Button> row = MakeButton(MakeRect(panels, R"({"fill": 0})"), R"({"box": [0, 1700, 1080, 100]})");
    Ref<Button> tab = MakeButton(MakeRect(toolbars, R"({"fill": 0})"), R"({"box": [0, 1800, 1080, 100]})");
    for (int taps = 0; taps < 4; ++taps) {
        Tap({500, 1770});
        EXPECT_EQ(row->Take(), "down up click ");
        AdvanceSeconds(0.2f);
        Tap({500, 1830});
        EXPECT_EQ(tab->Take(), "down up click ");
        AdvanceSeconds(0.2f);
    }
}

TEST(Pointer, AFingerStopsAListThatScrollsByItself) {
    Ref<Rect> view = MakeRect(MakeScreen(), R"({"box": [0, 500, 1080, 500]})");
    Ref<ScrollView> list = view->object.Add<ScrollView>();
    // Content of 4500 in a view of 500 leaves 4000 units to scroll, so dragging by 200 changes the
    // normalized position by 0.05.
    list->content = MakeRect(view, R"({"box": [0, 0, 1080, 4500]})");
    Ref<Button> goods = MakeButton(list->content, R"({"fill": 0})");
    goods->sells = true;
    auto place = [&] { return list->NormalizedPosition().y; };

    list->ScrollTo({0, 0}, 1);
    AdvanceSeconds(0.5f);
    Tap({500, 700});
    EXPECT_EQ(goods->Take(), "") << "the tap only stops the list";
    const float stopped = place();
    EXPECT_NEAR(stopped, 0.5f, 0.1f);
    AdvanceSeconds(0.2f);
    Tap({500, 700});
    EXPECT_EQ(goods->Take(), "down up click ") << "the next quick tap buys";
    AdvanceSeconds(1);
    // If the tap had merely paused the scrolling, the list would have moved on toward 0 during
    // this second.
    EXPECT_EQ(place(), stopped);

    list->ScrollTo({0, 0}, 1);
    AdvanceSeconds(0.5f);
    // The list is at roughly 0.25 by now, and the drag takes it back toward 1, the top. The goods
    // must not hear this press: the last check expects the words of the last tap alone.
    Press({500, 700});
    for (float y = 720; y <= 900; y += 20)
        MoveTo({500, y});
    EXPECT_GT(place(), 0.25f) << "the finger scrolls it back";
    Release();
    AdvanceSeconds(0.7f);
    const float creeps = place();
    AdvanceFrame();
    EXPECT_GT(place(), creeps);
    Tap({500, 700});
    EXPECT_EQ(goods->Take(), "down up click ");
}

TEST(Pointer, TheWheelScrollsTheListUnderTheMouseOrElseTheTopmostOne) {
    auto makeList = [](const Ref<Rect>& screen, const char* place, const char* content) {
        Ref<ScrollView> list = MakeRect(screen, place)->object.Add<ScrollView>();
        list->content = MakeRect(list->Get<Rect>(), content);
        list->horizontal = true;
        list->object.Add<Mask>();
        MakeButton(list->content, R"({"fill": 0})");
        return list;
    };
    Ref<Rect> panel = MakeScreen();
    MakeButton(panel, R"({"box": [0, 1720, 1080, 200]})", "toolbar");
    Ref<ScrollView> goods =
        makeList(panel, R"({"box": [0, 200, 1080, 600]})", R"({"box": [0, 0, 1080, 3000]})");
    Ref<ScrollView> offers =
        makeList(panel, R"({"box": [0, 900, 1080, 300]})", R"({"box": [0, 0, 1080, 1200]})");
    // Lies above offers, but its content is no higher than the list itself. The wheel can't move
    // it up or down, so the search has to go on to offers.
    makeList(panel, R"({"box": [0, 1300, 1080, 300]})", R"({"box": [0, 0, 4000, 300]})");
    Ref<Rect> popup = MakeButton(panel, R"({"fill": 0})", "popup")->Get<Rect>();
    Ref<ScrollView> gifts =
        makeList(popup, R"({"box": [200, 500, 680, 400]})", R"({"box": [0, 0, 680, 2000]})");

    constexpr Vec2 kToolbar{500, 1800}, kGoods{500, 300}, kSideways{500, 1400};
    enum { Closed, Empty, WithList };
    const struct {
        const char* rule;
        int popup;
        Vec2 mouse;
        Ref<ScrollView> scrolls;
    } cases[] = {
        {"the list under the mouse", Closed, kGoods, goods},
        {"the topmost list while the mouse is on the toolbar", Closed, kToolbar, offers},
        {"another list if the one under the mouse only scrolls sideways", Closed, kSideways, offers},
        {"the popup's list while the mouse is beside the popup", WithList, kToolbar, gifts},
        {"nothing behind a popup without a list", Empty, kGoods, {}},
    };
    for (const auto& each : cases) {
        popup->object.SetActive(each.popup != Closed);
        gifts->object.SetActive(each.popup == WithList);
        MoveTo(each.mouse);
        Input::Turn({0, -1});
        AdvanceSeconds(1);
        for (const Ref<ScrollView>& list : {goods, offers, gifts}) {
            // Each list starts at 1, its top, so a lower value marks the one that has scrolled. An
            // empty scrolls equals none of them, so then all must have stayed.
            EXPECT_EQ(list->NormalizedPosition().y < 1, list == each.scrolls) << each.rule;
            list->SetNormalizedPosition({0, 1});
        }
    }
}

TEST(Pointer, AMaskWithoutRoomHidesAllButtons) {
    Ref<Rect> box = MakeRect(MakeScreen(), R"({"size": [300, 180]})");
    Ref<Rect> window = MakeRect(box, R"({"fill": [60, 0, 60, 0]})");
    window->object.Add<Mask>();
    Ref<Button> button = MakeButton(window, R"({"size": [900, 180]})");
    // The window is 120 units narrower than the box: 300 leaves 180, 120 leaves 0 and 40 leaves
    // -80. The button is 900 wide and still reaches the tapped middle, so it is the mask that
    // hides it, and a negative width has to count as no room.
    for (auto [width, heard] : {std::pair(300, "down up click "), {120, ""}, {40, ""}}) {
        box->SetWidth(float(width));
        Tap({540, 960});
        EXPECT_EQ(button->Take(), heard) << width;
    }
}

TEST(Pointer, ScrollsFromAButton) {
    Ref<Rect> screen = MakeScreen();
    Ref<Rect> view = MakeRect(screen, R"({"box": [0, 500, 1080, 500]})");
    view->object.Add<Mask>();
    Ref<ScrollView> list = view->object.Add<ScrollView>();
    list->content = MakeRect(view, R"({"box": [0, 0, 1080, 2000]})");
    Ref<Button> first = MakeButton(list->content, R"({"box": [0, 0, 1080, 400]})");
    Ref<Button> second = MakeButton(list->content, R"({"box": [0, 400, 1080, 400]})");

    Tap({500, 1100}); // the second button reaches down to here, but the mask hides this part
    EXPECT_EQ(second->Take(), "");
    Press({500, 950});
    // Ten moves take the finger up by 300 units, but the list follows by 270: the first 30 only
    // turn the press into a drag. The 250 in the check is the content's top at rest, half the
    // view's height above its middle.
    for (float y = 920; y >= 650; y -= 30)
        MoveTo({500, y});
    EXPECT_EQ(second->Take(), "down up ");
    EXPECT_NEAR(list->content->BoxIn(view->transform).max.y, 250 + 270, 1)
        << "the list follows the finger from where the drag began";
    Release();
    AdvanceFrames(10);
    EXPECT_EQ(first->Take() + second->Take(), "");
    EXPECT_GT(list->content->BoxIn(view->transform).max.y, 560) << "the list glides on";
    // Read before the tap and compared for equality 30 frames later, so the press has to stop the
    // list before it glides any further.
    const float stopped = list->content->BoxIn(view->transform).max.y;
    Tap({500, 700});
    EXPECT_EQ(first->Take() + second->Take(), "") << "the tap only stops it";
    AdvanceFrames(30);
    EXPECT_EQ(list->content->BoxIn(view->transform).max.y, stopped);
    Tap({500, 700});
    EXPECT_EQ(first->Take() + second->Take(), "down up click ");
    list->SetNormalizedPosition({0, 1});

    MoveTo({500, 600});
    Input::Turn({0, -1}); // scrolls down with the mouse wheel
    AdvanceFrames(60);
    EXPECT_NEAR(list->content->BoxIn(view->transform).max.y, 250 + 160, 1);
    list->SetNormalizedPosition({0, 1});

    Press({500, 600});
    MoveTo({510, 605}); // the finger slips a little, which is still a tap
    Release();
    EXPECT_EQ(first->Take(), "down up click ");
}

TEST(Control, IsFoundByItsTextOrName) {
    Ref<Rect> screen = MakeScreen();
    Ref<Button> play = MakeButton(screen, R"({"box": [100, 100, 300, 100]})", "play");
    Ref<Text> label = MakeRect(play->object.Get<Rect>(), R"({"fill": 0})")->object.Add<Text>();
    label->Set("<b>Play</b>");
    // The first is the visible text without its tags, the second the object's name. Both lead to
    // the middle of the button.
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
    // The cover shrinks to 10 x 10 units over a button of 300 x 100. Nearly all of the button is
    // free, but not the point that a finger would press.
    cover->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    cover->SetSize({10, 10});
    cover->transform.SetPosition(play->Get<Rect>()->WorldBox().Middle());
    EXPECT_FALSE(FindControl("Play")) << "a finger presses the middle, which is covered";
    // The cover goes too, so that the failures below can only come from the hidden button.
    cover->object.SetActive(false);
    play->object.SetActive(false);
    EXPECT_FALSE(FindControl("Play"));
    EXPECT_FALSE(ShowsText("Play"));
}

} // namespace pointer_test
} // namespace engine
