// Tests of components that no template of the game uses: developers add them by hand.
#include "checks.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "debug/test_components.h"
#include "engine/input/input.h"
#include "runs/runs.h"

using HandPlaced = Runs;

TEST_F(HandPlaced, TestModGivesSeveralCardsOnlyOnTheFirstCall) {
    struct Counted : ModData {
        int given = 0;
        void ApplyTo(ShipBase&) override { ++given; }
    } card;
    Begin();
    // The card goes to the ship of the run, so the test waits until there is one.
    ASSERT_TRUE(Until(5, [&] { return bool(run->Ship()); }));
    Ref<TestMod> giver = Object::New("giver")->Add<TestMod>();
    giver->mod = &card;
    giver->number = 3;
    giver->AddMod();
    giver->AddMod();
    // The first call applies the card three times, as `number` says, and the second call once: 3 +
    // 1 = 4.
    EXPECT_EQ(card.given, 4);

    giver->patterns = {{"X", ShotPatternType::X, LoadTemplate<ShipPattern>("weapons/patterns/x"), {}}};
    giver->AddPattern(0);
    EXPECT_EQ(run->Ship()->shipAttack->PatternType, ShotPatternType::X);
}

TEST_F(HandPlaced, TestMoveSpiralsOutward) {
    Ref<TestMove> target = Object::New("target")->Add<TestMove>();
    AdvanceSeconds(3);
    // The target gets one unit farther from the origin per second. The test checks the distance
    // and leaves the angle open.
    EXPECT_NEAR(Distance(target->transform.Position(), {}), 3, 0.05f);
}

TEST_F(HandPlaced, TestClassssssssCountsTheColoursBetweenTwoBounds) {
    Ref<TestClassssssss> palette = Object::New("palette")->Add<TestClassssssss>();
    palette->color.resize(5);
    palette->min = 0.3f;
    palette->max = 0.5f;
    Input::PressKey("Down");
    AdvanceFrame();
    // The component reports its count as an error, so one error is announced as expected and the
    // count is read from its text.
    ExpectErrors(1);
    EXPECT_EQ(LastError(), "3");
    EXPECT_EQ(palette->color[3], palette->color[0]);
    EXPECT_NE(palette->color[2], palette->color[0]);
}
