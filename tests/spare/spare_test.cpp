// Tests of classes that the game doesn't use yet.
#include "checks.h"
#include "combat/play_field.h"
#include "economy/inventory.h"
#include "engine/object/kernel.h"
#include "hangar/gear_inventory.h"
#include "runs/runs.h"
#include "spare/auto_canvas_scaler.h"
#include "spare/auto_destroy.h"
#include "spare/auto_rotate.h"
#include "spare/button_close.h"
#include "spare/developer_grant.h"
#include "spare/disable_when.h"
#include "spare/drone_pattern.h"
#include "spare/effect_auto_destroy.h"
#include "spare/fsm.h"
#include "spare/loading_page.h"
#include "spare/login_message.h"
#include "spare/pool_register.h"
#include "spare/prefix_formats.h"
#include "spare/resource_singletons.h"
#include "spare/ship_move_ui.h"
#include "spare/sprite_fill.h"
#include "spare/timer.h"
#include "spare/transition.h"
#include "spare/ui_panels.h"
#include "spare/zone_item_virtual_display.h"
#include "ui/frames/setting_popup.h"
#include "ui/widgets/button_base.h"
#include <deque>

namespace spare_test {

// The delay is one second, so the checks stand at 0.9 and 1.1 seconds. A destroyed object empties
// its reference, a disabled one still counts as spawned, and a recycled one is inactive and back
// in its pool.
TEST(AutoDestroy, DestroysDisablesOrRecyclesItsObject) {
    for (auto how : {AutoDestroy::Destroy, AutoDestroy::Disable, AutoDestroy::Pool}) {
        Ref<Object> original = Object::New("spark");
        original->Add<AutoDestroy>()->hideType = how;
        // The original stays inactive, so that only the spawned copy counts down.
        original->SetActive(false);
        Ref<Object> spark = Spawn(original);
        AdvanceSeconds(0.9f);
        EXPECT_TRUE(spark->Active());
        AdvanceSeconds(0.2f);
        EXPECT_EQ(bool(spark), how != AutoDestroy::Destroy);
        EXPECT_FALSE(spark && spark->Active());
        EXPECT_EQ(spark && PoolManager::HasSpawned(*spark), how == AutoDestroy::Disable);
    }
}

TEST(AutoRotate, TurnsClockwiseAlsoInAPause) {
    Ref<AutoRotate> rock = Object::New("rock")->Add<AutoRotate>();
    // Equal ends leave the random choice a single result, 90 degrees a second.
    rock->speedRange = {90, 90};
    rock->igroneScaleTime = true;
    rock->ChangeSpeedRandom();
    Hold pause = Clock::Slow(*rock, 0);
    AdvanceSeconds(1);
    // One second clockwise from 0 is -90 degrees, which reads as 270. The tolerance allows for a
    // frame more or less.
    EXPECT_NEAR(rock->transform.Rotation(), 270, 2);
}

TEST(Timer, ANewCountReplacesTheOldOne) {
    Ref<Timer> timer = Object::New("clock")->Add<Timer>();
    float shown = 0;
    int ends = 0;
    auto show = [&](float seconds) { shown = seconds; };
    timer->Countdown(2, show, [&] { ++ends; });
    AdvanceSeconds(0.5f);
    EXPECT_NEAR(shown, 1.5f, 0.02f);
    // Counting up starts at 0 and must drop the countdown, which had 1.5 seconds left. If both
    // ran, the end callback would fire during the next 3.5 seconds.
    timer->Tick(show);
    AdvanceSeconds(3.5f);
    EXPECT_NEAR(shown, 3.5f, 0.02f);
    EXPECT_EQ(ends, 0);
}

TEST(CountTimer, CountsMinutesOfTheDevicesClock) {
    Ref<CountTimer> watch = Object::New("watch")->Add<CountTimer>();
    watch->StartCount();
    // No frame is advanced, so the 1.5 minutes can come only from the calendar and not from game
    // time.
    Calendar::Shift(90);
    EXPECT_NEAR(watch->GetUseTime(), 1.5, 0.1);
}

// Appends its word to one string shared by the notes, so the string shows the order in which the
// machine ran its actions.
struct Note : FSMAction {
    static inline std::string all;
    std::string word;
    void Act(FSMStateController&) override { all += word; }
};
struct Yes : FSMDecision {
    bool Decide(FSMStateController&) override { return true; }
};

TEST(FSM, ChangesItsStateAfterTheElapsedTime) {
    // A deque keeps its elements in place when it grows, so the references to earlier notes stay
    // valid. A vector could move them.
    static std::deque<Note> notes;
    auto note = [](const char* word) {
        notes.emplace_back().word = word;
        return FSMActions{Ref<Note>(&notes.back())};
    };
    static FSMState idle, attack;
    static Yes afterASecond;
    // The decision itself says yes at once; the elapsed time is what holds the change back for a
    // second.
    afterASecond.useElapsedTime = true;
    afterASecond.elapsedTime = 1;
    idle.endActions = note("end ");
    idle.transitions = {
        {Ref<Yes>(&afterASecond), &attack, {}, note("before "), note("while "), note("after ")}};
    attack.startActions = note("start");
    Ref<FSMStateController> machine = Object::New("creature")->Add<FSMStateController>();
    machine->startState = &idle;
    machine->Initialize();
    for (int frame = 1; frame <= 65; ++frame) {
        AdvanceFrame();
        machine->Updating();
        // Frame 55 is still short of a second and frame 65 is past it, so the change must fall
        // between them.
        if (frame == 55) {
            EXPECT_EQ(Note::all, "");
        }
    }
    // The transition's first actions run before the old state's end actions, and its last ones
    // before the new state's start actions.
    EXPECT_EQ(Note::all, "before end while after start");
}

TEST(LoadingPage, CoversTheScreenAndFades) {
    Ref<LoadingPage> page = Object::New("page")->Add<LoadingPage>();
    // The group sits on a child of the page, so fading it doesn't need the page's own object to
    // change.
    page->group = Object::New("cover", &page->object)->Add<CanvasGroup>();
    std::string calls;
    // Both callbacks write to one string, which checks their order as well as that each ran once.
    // The first is due within 2 seconds, the second only after that.
    page->Show([&] { calls += "covered"; }, [&] { calls += ", gone"; });
    AdvanceSeconds(2);
    EXPECT_EQ(calls, "covered");
    AdvanceSeconds(0.5f);
    EXPECT_EQ(calls, "covered, gone");
}

TEST(UIPanels, ClosingAPanelBringsBackTheOneBelow) {
    // The panels come from two minimal templates written to a private folder, so the test doesn't
    // depend on the game's real panels.
    const std::string assets = Files::Saves() + "/assets";
    for (const char* name : {"map", "note"})
        Files::Write(assets + "/templates/panels/" + name + ".json", R"({"Panel": {}})");
    Files::Write(assets + "/project.json", R"({"layers": ["Default"], "sortingLayers": ["Default"]})");
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);
    Ref<UIPanels> stack = Object::New("stack")->Add<UIPanels>();
    Ref<Panel> map = stack->Show("map"), note = stack->Show("note", UIPanels::PauseCurrent);
    // Without this flag a second panel of the same name couldn't be told from the first; here each
    // has its own object, and going back removes only the upper one.
    Ref<Panel> twin = stack->Show("note", UIPanels::Duplicate);
    // The map was paused when the note opened over it. It stays inactive until the last note above
    // it is hidden.
    EXPECT_FALSE(map->object.Active());
    stack->Back();
    EXPECT_FALSE(twin);
    EXPECT_TRUE(note->object.Active());
    stack->Hide("note");
    EXPECT_TRUE(map->object.Active());
    EXPECT_FALSE(stack->Activing(note));
}

TEST(AutoCanvasScaler, FitsTheWidthOfATallScreen) {
    Object::New("camera")->Add<Camera>();
    Ref<Object> screen = Object::New("screen");
    screen->Add<Rect>();
    screen->Add<Canvas>();
    // Starts away from the expected 0, so the check below proves that the scaler changed it.
    screen->Get<Canvas>()->match = 0.5f;
    const Curve& curve = screen->Add<AutoCanvasScaler>()->curve;
    AdvanceSeconds(1.1f);
    EXPECT_EQ(screen->Get<Canvas>()->match, 0);
    // One point on the slope and one beyond it: the curve gives a quarter at 1.4975 and has
    // reached 1 at 2.5.
    EXPECT_NEAR(curve.At(1.4975f), 0.25f, 0.001f);
    EXPECT_EQ(curve.At(2.5f), 1);
}

class Curtain : public SingletonResourcesPrefabAlive<Curtain> {
public:
    int folds = 0;
    // Lists the base and the fields that a template can fill; the 0 above is replaced by the 7 in
    // the test's template.
    FIELDS(SingletonResourcesPrefabAlive<Curtain>, folds)
};
// Registers the class under its name, which is the key that the template uses for it.
COMPONENT(Curtain);

// Has no template in the test below, so asking for its instance must fail with one reported error.
class Ghost : public SingletonResourcesPrefab<Ghost> {
public:
    FIELDS(SingletonResourcesPrefab<Ghost>)
};

// Made without an asset. Since initializing adds one, a fresh instance shows a count of 1, and a
// second initialization would show as a higher number.
class Tally : public SingletonScriptable<Tally> {
public:
    int count = 0;
    FIELDS(SingletonScriptable<Tally>, count)
    void Initialize() override { ++count; }
};

class Tariff : public SingletonResourcesScriptable<Tariff> {
public:
    int price = 0;
    FIELDS(SingletonResourcesScriptable<Tariff>, price)
};
ASSET(Tariff);

// Points the asset folder at one that holds a small project file and the given asset. Call it
// before the first use of a singleton that loads from there.
static void UseOnlyAsset(const std::string& path, const std::string& content) {
    std::string assets = Files::Saves() + "/assets";
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);
    Files::Write(assets + "/project.json", R"({"scenes": ["Home"], "layers": ["Default"]})");
    Files::Write(assets + "/" + path, content);
}

TEST(Singleton, IsCopiedFromItsTemplate) {
    UseOnlyAsset("templates/Prefabs/Curtain/Curtain.json", R"({"Curtain": {"folds": 7}})");
    Ref<Curtain> curtain = Curtain::Instance();
    EXPECT_EQ(curtain->folds, 7);
    // A second request returns the same object, not another copy.
    EXPECT_EQ(Curtain::Instance(), curtain);
    curtain->object.Destroy();
    // Destroying the instance is final here: the next request returns nothing instead of copying
    // the template again.
    EXPECT_FALSE(Curtain::Instance());

    ExpectErrors(1);
    EXPECT_FALSE(Ghost::Instance()) << "it has no template";
}

TEST(Singleton, DataStartsAfreshAfterDispose) {
    UseOnlyAsset("data/Scriptable/Tariff/Tariff.json", R"({"price": 30})");
    // The second round repeats the same numbers, which holds only if disposing dropped the changed
    // count of 2 and the changed price of 31.
    for (int round = 0; round < 2; ++round) {
        EXPECT_FALSE(Tally::Initialized());
        EXPECT_EQ(Tally::Instance()->count++, 1);
        EXPECT_EQ(Tally::Instance()->count, 2);
        EXPECT_EQ(Tariff::Instance()->price++, 30) << "the packaged asset stays untouched";
        Tally::Dispose();
        Tariff::Dispose();
    }
}

TEST(LoginMessage, ChoosingAnotherSaveLoadsHomeAgain) {
    NewTutorialSytemData::Instance()->FinishTutorials();
    Scenes::Load("Logo"); // after the logo, the home scene is loaded
    AdvanceSeconds(2);
    // Belongs to the loaded home scene, so it disappears when that scene is loaded again. The last
    // check uses this as proof of the reload.
    Ref<Object> old = Object::New("what is at home");
    // One confirmation gives 1. A cancel would subtract, and a double call would give 2, so the
    // single number covers these cases.
    int answer = 0;
    LoginMessage::Show(
        "Use the other save?", [&] { ++answer; }, [&] { --answer; });
    AdvanceSeconds(1);
    Pilot::Tap("Confirm");
    // The answer must arrive and the pointer must work again before the reload is checked.
    AdvanceSeconds(0.9f);
    EXPECT_EQ(std::pair(answer, Pointer::Enabled()), std::pair(1, true));
    AdvanceSeconds(2);
    EXPECT_FALSE(old);
}

TEST(ButtonClose, HidesItsFrameAndAButtonBackActsLikeTheBackKey) {
    Object::New("camera")->Add<Camera>();
    Ref<PopupHUD> layer = Copy(LoadTemplate<PopupHUD>("layers/popup"));
    for (bool back : {false, true}) {
        Ref<BasePopup> popup = layer->Show<SettingPopup>();
        AdvanceSeconds(1);
        bool byItsOwnRule = false;
        // Tells the two buttons apart: both hide the popup, but only the back button goes through
        // the popup's own closing rule.
        popup->OnClose([&] { byItsOwnRule = true; });
        // The button is a child of the popup, which makes the popup the frame that it closes.
        Ref<ButtonBase> button = Object::New("leave", &popup->object)->Add<ButtonBase>();
        if (back)
            button->object.Add<ButtonBack>();
        else
            button->object.Add<ButtonClose>();
        button->onClick();
        EXPECT_FALSE(popup->Showed());
        EXPECT_EQ(byItsOwnRule, back);
    }
}

// A pattern whose attack lasts until the test ends it.
class LastingPattern : public DronePattern {
public:
    FIELDS(DronePattern)
    int attacks = 0;
    using DronePattern::EndAttacking;
    // Only counts and leaves the attack open, so the next cooldown can't begin until the test
    // calls EndAttacking.
    void DoAttacking() override { ++attacks; }
};
COMPONENT(LastingPattern);

// A speed of 2 attacks a second means a cooldown of half a second, or 30 frames. The checks
// therefore stop at frame 29 and go on from there.
TEST(DronePattern, CoolsDownFromTheEndOfItsAttack) {
    DronePatternData data;
    data.attackSpeed = 2;
    Ref<LastingPattern> pattern = Object::New("drone")->Add<LastingPattern>();
    pattern->patternData = &data;
    pattern->Initialize();
    // Asks for an attack on each frame, after the update that advances the cooldown. The pattern
    // itself must refuse the requests that come too early.
    auto attacksAfter = [&](int frames) {
        for (; frames > 0; --frames) {
            AdvanceFrame();
            pattern->Updating();
            pattern->Attack();
        }
        return pattern->attacks;
    };
    EXPECT_EQ(attacksAfter(29), 0);
    // The attack is still open after 90 more frames, so no second one starts although three
    // cooldowns would have fitted in.
    EXPECT_EQ(attacksAfter(90), 1);
    pattern->EndAttacking();
    EXPECT_EQ(attacksAfter(29), 1);
    // The 30th frame after the end of the attack starts the second one.
    EXPECT_EQ(attacksAfter(1), 2);
}

TEST(ShipMoveUI, DriftsAndSways) {
    auto move = Object::New("ship")->Add<ShipMoveUI>();
    AdvanceSeconds(0.25f);
    EXPECT_NEAR(move->transform.Position().x, -1.1f, 0.05f) << "a quarter of a sway, begun one step before 0";
    AdvanceSeconds(1.75f);
    // Over the two seconds the speed averages -0.5, which gives a way of -1.
    EXPECT_NEAR(move->transform.Position().y, -1, 0.05f) << "the speed fell to -1 and rose to 0 again";
}

TEST(ZoneItemVirtualDisplay, SlidesAndCanBeReset) {
    // Makes a place at the given x. It is inactive, so it serves as a start or target position
    // until the display uses it.
    auto at = [](float x) {
        Ref<Object> place = Object::New("place");
        place->Add<Rect>();
        place->transform.SetPosition({x, 0});
        place->SetActive(false);
        return place;
    };
    auto slide = Object::New("slide")->Add<ZoneItemVirtualDisplay>();
    slide->backgroundCenter = at(0)->Add<CanvasGroup>();
    slide->backgroundRight = at(10)->Add<CanvasGroup>();
    slide->leftTarget = at(-10);
    slide->midTarget = at(0);
    slide->Show();
    AdvanceSeconds(0.5f);
    // Halfway from 10 to the middle at 0. The centre background has lost a quarter of its opacity
    // by then.
    EXPECT_NEAR(slide->backgroundRight->transform.Position().x, 5, 0.4f);
    EXPECT_NEAR(slide->backgroundCenter->alpha, 0.75f, 0.02f);
    AdvanceSeconds(0.6f);
    // After the slide, the right background is hidden and back at its start of 10, ready for
    // another run.
    EXPECT_FALSE(slide->backgroundRight->object.Active());
    EXPECT_NEAR(slide->backgroundRight->transform.Position().x, 10, 0.01f);
}

using OnTheField = Runs;

TEST_F(OnTheField, SpriteFillCoversTheFieldAndAMargin) {
    Begin();
    Ref<SpriteFill> fill = Object::New("sky")->Add<SpriteFill>();
    fill->spriteRenderer = fill->object.Add<Sprite>();
    // A square picture must become as large as the field is high.
    fill->spriteRenderer->picture = Picture("kit/glow");
    // Two units are added on both the upper and the lower side, hence the 4 in the expected
    // height.
    fill->expand = {0, 2};
    AdvanceFrames(2);
    // The size is that of the unscaled picture, so it has to be multiplied by the scale to get the
    // height on the field.
    EXPECT_NEAR(fill->spriteRenderer->Size().y * fill->transform.LocalScale().y,
                ConfigIngameData::borderH + 4, 0.01f);
}

TEST_F(OnTheField, EffectAutoDestroyRemovesItsEffect) {
    Begin();
    Ref<Particles> original = Object::New("sparks")->Add<Particles>();
    original->object.SetActive(false);
    // Looping particles don't end by themselves, so only the added component can remove them after
    // its second.
    original->loop = true;
    original->object.Add<EffectAutoDestroy>();
    Ref<Particles> sparks = Spawn(original);
    AdvanceSeconds(0.9f);
    EXPECT_TRUE(sparks->object.Active());
    AdvanceSeconds(0.2f);
    EXPECT_FALSE(sparks->object.Active());
}

TEST(DeveloperGrant, GivesEverything) {
    Object::New("grant")->Add<DeveloperGrant>()->OnDebugEnable();
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Gem).a, 970'000);
    // The gems are there at once, but the gear is counted only after five seconds. It should then
    // hold five pieces of each item in the collection.
    AdvanceSeconds(5.1f);
    EXPECT_EQ(GearInventory::Instance()->GearItems().size(),
              5 * FindAsset<ItemCollector>("items/gear")->items.size());
}

TEST(PoolRegister, FillsPoolsAtTheChosenTime) {
    for (auto mode : {StartupPoolMode::None, StartupPoolMode::Awake, StartupPoolMode::Start}) {
        Ref<Object> bullet = Kernel::MakeTemplate("bullet", nullptr), scene = Object::New("scene");
        bullet->Add<Poolable>();
        // Keeps the register from waking before its mode and pools are set.
        scene->SetActive(false);
        Ref<PoolRegister> pools = scene->Add<PoolRegister>();
        pools->startupPoolMode = mode;
        // The entry without an original must be skipped and not stop the others.
        pools->pools = {{bullet, 2}, {nullptr, 5}};

        scene->SetActive(true);
        // Activating the scene wakes the register at once, while its start comes with the next
        // frame. That difference separates the two modes.
        EXPECT_EQ(PoolManager::HasPooled(*bullet), mode == StartupPoolMode::Awake);
        AdvanceFrame();
        EXPECT_EQ(PoolManager::HasPooled(*bullet), mode != StartupPoolMode::None);

        Ref<Object> copy = PoolManager::Spawn(*bullet, nullptr, {}, {1, 1}, 0, false);
        // The argument decides whether the register's own object goes too. It is true only in the
        // first round, which is why the scene is gone just there.
        pools->UnRegisterPools(mode == StartupPoolMode::None);
        EXPECT_FALSE(copy) << "it was in the pool with the others, so it was destroyed with them";
        EXPECT_EQ(bool(scene), mode != StartupPoolMode::None);
    }
}

TEST(DisableWhen, HidesItsObjectInTheWrongBuild) {
    for (bool withoutAds : {true, false}) {
        Ref<Object> banner = Object::New("banner");
        // The rule is applied on activation, so the object stays inactive until its flag is set.
        banner->SetActive(false);
        Ref<DisableWhen> rule = banner->Add<DisableWhen>();
        (withoutAds ? rule->adsDisable : rule->adsEnable) = true;
        banner->SetActive(true);
        // Holds in either build: with ads enabled the first round stays visible and the second is
        // hidden, and without ads it is the other way round.
        EXPECT_EQ(banner->Active(), withoutAds == Config::IsAdsEnable);
    }
}

TEST(DisableButtonWhen, DisablesItsButtonInTheWrongBuild) {
    for (bool withoutAds : {true, false}) {
        Ref<Object> object = Object::New("button");
        object->Add<Rect>();
        Ref<ButtonBase> button = object->Add<ButtonBase>();
        Ref<DisableButtonWhen> rule = object->Add<DisableButtonWhen>();
        (withoutAds ? rule->adsDisable : rule->adsEnable) = true;
        // The object was active before the flag was set, so the rule needs a frame to take effect.
        // It blocks the button but doesn't hide it.
        AdvanceFrame();
        EXPECT_EQ(button->interactable, withoutAds == Config::IsAdsEnable);
    }
}

TEST(Transition, CoversTheScreenOnceAtATime) {
    std::string told;
    Ref<Transition> fade = Transition::Instance();
    fade->StartTransition([&] { told += Format("in {0},", fade->background->color.a); },
                          [&] { told += Format("out {0}", fade->background->color.a); }, 0, 1);
    // Comes while the first transition is running and is dropped, so its callback must not appear
    // in the text.
    fade->StartTransition([&] { told += "dropped"; });
    AdvanceSeconds(1.5f);
    // The first callback sees a fully opaque background and the second a fully clear one, so the
    // scene behind can be changed unseen in the first.
    EXPECT_EQ(told, "in 1,");
    AdvanceSeconds(0.2f);
    EXPECT_EQ(told, "in 1,out 0");
    EXPECT_FALSE(fade->object.Active());
}

TEST(PrefixFormats, WriteTheValueBeforeTheName) {
    EXPECT_EQ(PrefixFlatDescriptionStat().GetDescriotion("Attack", 15), "+15 Attack");
    // The percent form takes a fraction: 0.15 is written as 15%. The flat form writes its 15
    // unchanged.
    EXPECT_EQ(PrefixPercentDescriptionStat().GetDescriotion("Attack", 0.15f), "+15% Attack");
}

} // namespace spare_test
