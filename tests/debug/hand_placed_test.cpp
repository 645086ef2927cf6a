// Components that no shipped template carries: a designer or a developer places them by hand.
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "combat/view/effect_auto_destroy.h"
#include "combat/view/sprite_fill.h"
#include "debug/test_components.h"
#include "runs/runs.h"

using HandPlaced = Runs;

TEST_F(HandPlaced, TestModGivesItsCardSeveralTimesOnlyOnce) {
    struct Counted : ModData {
        int given = 0;
        void ApplyTo(ShipBase&) override { ++given; }
    } card;
    Begin();
    ASSERT_TRUE(Until(5, [&] { return bool(run->Ship()); }));
    Ref<TestMod> giver = Object::New("giver")->Add<TestMod>();
    giver->mod = &card;
    giver->number = 3;
    giver->AddMod();
    giver->AddMod();
    EXPECT_EQ(card.given, 4);

    giver->patterns = {{"X", ShotPatternType::X, LoadTemplate<ShipPattern>("weapons/patterns/x"), {}}};
    giver->AddPattern(0);
    EXPECT_EQ(run->Ship()->shipAttack->PatternType, ShotPatternType::X);
}

TEST_F(HandPlaced, TestMoveSpiralsOutward) {
    Ref<TestMove> target = Object::New("target")->Add<TestMove>();
    AdvanceSeconds(3);
    EXPECT_NEAR(Distance(target->transform.Position(), {}), 3, 0.05f);
}

TEST_F(HandPlaced, SpriteFillCoversTheFieldWithItsMargin) {
    Begin();
    Ref<SpriteFill> fill = Object::New("sky")->Add<SpriteFill>();
    fill->spriteRenderer = fill->object.Add<Sprite>();
    fill->spriteRenderer->picture = Picture("kit/glow"); // a square
    fill->expand = {0, 2};
    AdvanceFrames(2);
    EXPECT_NEAR(fill->spriteRenderer->Size().y * fill->transform.LocalScale().y,
                ConfigIngameData::borderH + 4, 0.01f);
}

TEST_F(HandPlaced, EffectAutoDestroyTakesItsEffectOffTheField) {
    Begin();
    Ref<Particles> original = Object::New("sparks")->Add<Particles>();
    original->object.SetActive(false);
    original->loop = true;
    original->object.Add<EffectAutoDestroy>();
    Ref<Particles> sparks = Spawn(original);
    AdvanceSeconds(0.9f);
    EXPECT_TRUE(sparks->object.Active());
    AdvanceSeconds(0.2f);
    EXPECT_FALSE(sparks->object.Active());
}
