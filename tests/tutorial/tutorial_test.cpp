/*
 * Checks the lessons that guide a new player, first alone and then inside a real run. The Lesson
 * tests register their own steps with the overlay, assign targets to them, and tap controls while
 * counting how often the lesson reports its completion. The Introduction tests change the shared
 * data of the tutorial zone before they begin a run, because the run builds its waves from it.
 * Both move time by frames or seconds, and the lesson must keep working while the game's clock
 * stands still.
 */
#include "checks.h"
#include "combat/ship/ship_health.h"
#include "engine/input/input.h"
#include "mods/chosen_mods.h"
#include "runs/campaign/basic_wave.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/waves.h"
#include "tutorial/introduction.h"
#include "tutorial/tutorial_ui.h"
#include "ui/frames/layers.h"
#include "ui/frames/ui_tween_frame.h"
#include <set>

namespace {

// A lesson that each test defines, with two buttons as possible targets.
class Lesson : public testing::Test {
protected:
    static constexpr TutorialKey kKey = TutorialKey::TutorialPlayGame;
    // A step that waits for its target and ends only by a click on it.
    static inline const TutorialDescriptInfor kClick{.Description = "Press it",
                                                     .TargetType = TutorialTargetType::NeedTarget,
                                                     .DescriptType = DescriptType::ClickTarget};

    Lesson() {
        // The camera, the popup layer and the overlay need a frame to start before a lesson is
        // shown.
        Object::New("camera")->Add<Camera>();
        layer = Copy(LoadTemplate<PopupHUD>("layers/popup"));
        ui = Copy(LoadTemplate<TutorialUI>("tutorial/overlay"));
        AdvanceFrame();
        for (const char* name : {"first", "second"}) {
            buttons.push_back(Copy(LoadTemplate<ButtonBase>("ui/close"), &layer->object));
            buttons.back()->object.name = name;
            // The buttons stand at heights of 300 and 600, so that a tap on one can't hit the
            // other.
            buttons.back()->Get<Rect>()->SetAnchoredPosition({0, 300 * float(buttons.size())});
        }
    }
    // Takes the lesson by value, because it sets the key and moves the lesson into the overlay's
    // register. The system can find it by that key only after this. The wait before the overlay
    // blocks input is set to half a second.
    void Show(TutorialInfor lesson) {
        lesson.Key = kKey;
        ui->_register->Infors.push_back(std::move(lesson));
        TutorialSystem::Instance().SetTimeActiveCanvas(0.5f).GetData(kKey).ShowTutorial(
            [this] { ++completed; });
    }
    // Steps count from 0. The system keeps the target for its step, so a screen may assign it
    // after the lesson has begun.
    void Assign(int step, Object& target) { TutorialSystem::Instance().AssignTarget(kKey, step, &target); }
    void Tap(const char* control) {
        Pilot::Tap(control);
        // Gives the press time to be handled before the caller looks at the result.
        AdvanceFrames(3);
    }
    // The number of characters shown so far, or -1 once the text is complete.
    int Letters() const { return ui->_txtDescript->Get<Text>()->visible; }

    Ref<PopupHUD> layer;
    Ref<TutorialUI> ui;
    std::vector<Ref<ButtonBase>> buttons;
    int completed = 0;
};

TEST_F(Lesson, TypesItsTextAndTheFirstTapShowsAllOfIt) {
    Show({.DescriptInfor = {{.Description = "Ten letters, and many more", .IsPause = true},
                            {"Go <b>right</b> on"},
                            {"A <b>broken tag, and so on"}},
          .SaveAtStep = 0});
    AdvanceFrames(6);
    // The first step pauses the game, yet the text goes on typing, so it can't depend on the
    // game's clock.
    EXPECT_EQ(Letters(), 5);
    EXPECT_EQ(Clock::scale, 0);
    Tap("target");
    // The first tap only completes the text. The step ends with the second, so an impatient tap
    // doesn't skip unread words.
    EXPECT_EQ(std::pair(Letters(), completed), std::pair(-1, 0));
    Tap("target");
    EXPECT_EQ(completed, 1) << "the lesson counts as finished after its first step";
    std::set<int> shown;
    // Collects the lengths seen on the way. A set drops repeats, since a length can last for
    // several frames.
    for (; Letters() >= 0; AdvanceFrame())
        shown.insert(Letters());
    // After 3 characters the count jumps to 8: the opening tag takes the places 4 to 6, and none
    // of its parts may be seen.
    EXPECT_EQ(std::vector(shown.find(3), shown.end()), (std::vector{3, 8, 9, 10, 11}));
    Tap("target");
    AdvanceFrames(4);
    // The third text has a tag that doesn't end. It is shown whole after a few frames, where a
    // search for the tag's end could otherwise hang.
    EXPECT_EQ(Letters(), -1);
    Tap("target");
    // Completion is reported twice, at the saved step and at the end, and the pause is lifted.
    EXPECT_EQ(std::pair(completed, Clock::scale), std::pair(2, 1.f));
    EXPECT_FALSE(TutorialSystem::HoldsPlayer());
}

TEST_F(Lesson, BlocksOtherControlsOnlyWhileItHasATarget) {
    TutorialDescriptInfor again = kClick;
    again.TargetType = TutorialTargetType::KeepOldTarget;
    Show({.DescriptInfor = {kClick, again}});
    // The lesson has the steps 0 and 1, so -1 and 2 are ignored. With no target yet, the other
    // button stays usable however long the wait.
    Assign(-1, buttons[1]->object);
    Assign(2, buttons[1]->object);
    AdvanceSeconds(3);
    EXPECT_TRUE(FindControl("second"));
    Assign(0, buttons[0]->object);
    AdvanceSeconds(0.4f);
    // At 0.4 of the 0.5 seconds the target can't be pressed yet; at 0.6 the overlay is ready and
    // blocks the second button.
    EXPECT_FALSE(FindControl("first") || FindControl("target"));
    AdvanceSeconds(0.2f);
    EXPECT_FALSE(FindControl("second"));
    // A tap beside the target doesn't end a step that asks for a click on it.
    Tap("screen");
    Tap("first");
    EXPECT_EQ(completed, 0);
    EXPECT_FALSE(ui->background->Active())
        << "the click removes the dark layer, even if the next step keeps the target";
    // The second step reuses the first button without a new assignment.
    Tap("first");
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(FindControl("second"));
}

TEST_F(Lesson, ReportsAScreenThatAssignsItsTargetToAWrongStep) {
    ExpectErrors(1);
    // Step 0 needs no target and step 1 does, so an assignment to step 0 counts as a mistake of
    // the screen.
    Show({.DescriptInfor = {{"Put before it"}, kClick}});
    Assign(0, buttons[0]->object);
}

TEST_F(Lesson, EndsWhenItsTargetCantBePressed) {
    ExpectErrors(1);
    Show({.DescriptInfor = {kClick, kClick}});
    // The overlay would block the rest of the screen while waiting for a click that can't come.
    // The whole lesson must end instead, including its second step.
    buttons[0]->SetState(false);
    Assign(0, buttons[0]->object);
    AdvanceSeconds(3);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(FindControl("second"));
}

TEST_F(Lesson, LiftsASpriteUntilItIsSkipped) {
    Ref<Sprite> sprite = Object::New("ship")->Add<Sprite>();
    // Differs from the default order, so the last check shows that the old value was restored and
    // not just cleared.
    sprite->order = 2;
    Show({.DescriptInfor = {{.TargetType = TutorialTargetType::NeedTarget}, {}}, .IsSkip = true});
    Assign(0, sprite->object);
    AdvanceSeconds(1);
    EXPECT_TRUE(sprite->sortingLayer == "Tutorial" && sprite->order == 9);
    // Skipping ends the lesson at once, though a second step is left, and reports completion a
    // single time.
    Tap("Skip");
    EXPECT_TRUE(sprite->sortingLayer == SortingLayer() && sprite->order == 2);
    EXPECT_EQ(completed, 1);
}

TEST_F(Lesson, BringsItsTargetIntoViewAndHoldsTheListStill) {
    Ref<ScrollView> list = Copy(LoadTemplate<ScrollView>("ui/list"), &layer->object);
    list->Get<Rect>()->SetSize({800, 800});
    std::vector<Ref<ButtonBase>> rows;
    for (int row = 0; row < 120; ++row)
        rows.push_back(Copy(LoadTemplate<ButtonBase>("ui/close"), &list->content->object));
    Show({.DescriptInfor = {kClick}});
    // Row 90 of 120 lies far below the visible part of the list, so the lesson has to scroll to
    // it.
    Assign(0, rows[90]->object);
    AdvanceSeconds(1);
    const Control control = FindControl("target");
    ASSERT_TRUE(control) << control.problem;
    Input::Move(control.pixel);
    // Turns the wheel over the target. If the list still moved, the highlighted place would no
    // longer match the button.
    Input::Turn({0, 6});
    AdvanceSeconds(1);
    EXPECT_LT(Distance(FindControl("target").pixel, control.pixel), 1);
}

// The target is off the screen while its panel slides in.
TEST_F(Lesson, DoesntScrollToATargetThatIsInViewAnyway) {
    Ref<UITweenFrame> panel = Copy(LoadTemplate<UITweenFrame>("ui/tab-panel"), &layer->object);
    Ref<ScrollView> list = Copy(LoadTemplate<ScrollView>("ui/list"), &panel->object);
    std::vector<Ref<ButtonBase>> rows;
    for (int row = 0; row < 40; ++row)
        rows.push_back(Copy(LoadTemplate<ButtonBase>("ui/close"), &list->content->object));
    Show({.DescriptInfor = {kClick}});
    // Shorter than in the other tests, so the lesson looks at its target while the panel is still
    // sliding.
    ui->SetTimeActiveCanvas(0.1f);
    panel->SetAnimShow(true);
    layer->Show(panel);
    // Row 6 is visible once the panel stands still. Judging by its place during the slide would
    // scroll the list without need.
    Assign(0, rows[6]->object);
    AdvanceSeconds(1.5f);
    const Control target = FindControl("target");
    EXPECT_TRUE(target) << target.problem;
    EXPECT_EQ(list->content->AnchoredPosition().y, 0) << "the list still shows its top";
}

using Introduction = Waves;

TEST_F(Introduction, CanHaveAWaveOfOnlyHugeTrapsThatFlyStraightDown) {
    // Makes the run begin with the introduction.
    NewTutorialSytemData::Instance()->Reset();
    auto& waves = ConquerorData::Instance()->tutorialZone.waveDatas;
    // Works on the zone's shared data through a reference, so the next wave becomes the first of
    // the coming run.
    waves.erase(waves.begin());
    auto& wave = static_cast<BasicConquerorWaveData&>(*waves[0]);
    wave.enemyIds.clear();
    wave.trapIds = {3};
    wave.trapDifficultPercents.limitTrap = 2;
    Begin();
    ASSERT_TRUE(Until(14, [] { return bool(FindControl("Tap to play")); }));
    Pilot::Tap("Tap to play");
    ASSERT_TRUE(Until(40, [&] { return !run->gameLoader->traps.empty(); }));
    // Enough lives to outlast the traps, since nothing steers the ship away from them.
    run->Ship()->shipLives = 100;
    const Transform& trap = run->gameLoader->traps[0]->transform;
    AdvanceSeconds(1);
    EXPECT_EQ(trap.LocalScale().x, 6);
    EXPECT_NEAR(trap.Position().x, 0, 0.01);
    EXPECT_NEAR(trap.Position().y, 15, 0.5);
    EXPECT_EQ(Enemies(), 0);
    // Without enemies there is nothing to defeat, so the wave must end through its traps alone.
    EXPECT_TRUE(Until(90, [&] { return run->Mode().CurrentWave() == 2; }));
}

TEST_F(Introduction, TheMinibossDiesWithTheShip) {
    NewTutorialSytemData::Instance()->Reset();
    auto& waves = ConquerorData::Instance()->tutorialZone.waveDatas;
    // Keeps only the last wave, the one with the miniboss.
    waves.erase(waves.begin(), waves.end() - 1);
    Begin();
    ASSERT_TRUE(Until(14, [] { return bool(FindControl("Tap to play")); }));
    Pilot::Tap("Tap to play");
    ASSERT_TRUE(Until(30, [&] { return Enemies() > 0; }));
    ShipBase& ship = *run->Ship();
    const Object& gem = ship.shipHealthPoint->object;
    EXPECT_TRUE(gem.Active());
    // The bar starts as shown, so the final false can come only from the ship's event.
    bool died = false, hasBar = true;
    ship.shipHealth->onShowBar.Add(&ship, [&hasBar](bool shown) { hasBar = shown; });
    run->gameLoader->enemies[0]->onDie.Add(&ship, [&died] { died = true; });
    ship.characterHealth->SetCurrentHp(0);
    AdvanceSeconds(0.9f);
    EXPECT_TRUE(died);
    EXPECT_FALSE(gem.Active());
    EXPECT_FALSE(run->gameLoader->IsBlockSpawn()) << "otherwise the ship's explosion can't spawn";
    EXPECT_TRUE(Until(20, [] { return ShowsText("Keep this key"); }));
    AdvanceSeconds(1.25f);
    Photograph("key-appears");
    EXPECT_FALSE(hasBar);
    // The key's message holds the game still, while the seconds above still pass for the screen.
    EXPECT_EQ(Clock::scale, 0);
}

TEST_F(Introduction, NoCardsCoverTheAngelsWordsWhenTheShipDiesRightAfterAWave) {
    NewTutorialSytemData::Instance()->Reset();
    Begin();
    ASSERT_TRUE(Until(14, [] { return bool(FindControl("Tap to play")); }));
    Pilot::Tap("Tap to play");
    const Ref<CombatPanel> panel = run->Combat();
    bool covered = false;
    ASSERT_TRUE(Until(60, [&] {
        // Clears the enemies on each check until the panel may offer cards. That is the short
        // moment in which a death and a choice can collide.
        KillAll();
        return panel->CanChooseMod();
    }));
    // Announces a new card just before the ship dies, so both kinds of cover are on their way.
    panel->showModInfo->ShowNewModInfo(FindAsset<ModData>("cards/energy-shield"));
    run->Ship()->characterHealth->SetCurrentHp(0);
    AdvanceFrames(3);
    EXPECT_TRUE(Until(20, [&] {
        // Gathers the result over the whole wait, so a cover that shows for a single check still
        // counts.
        covered |= PopupHUD::Instance()->GetActiveFrame<ChooseModPopup>() ||
                   panel->showModInfo->newModTrans->object.Active();
        return ShowsText("Keep this key");
    }));
    EXPECT_FALSE(covered);
}

} // namespace
