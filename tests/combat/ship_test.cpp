/*
 * Checks how the player's ship takes damage, follows the finger, dies, comes back and gathers
 * stats. Most tests start from a fixture that clears the targets away and waits until the ship
 * obeys, so that hits come from the test itself. Its helpers send hits through the ship's hitbox
 * and finger positions through Input, and a test then advances frames to let the ship react. The
 * last test keeps the targets, because their attacks cause the damage it photographs.
 */
#include "app/preferences.h"
#include "checks.h"
#include "combat/play_field.h"
#include "combat/range.h"
#include "combat/shield.h"
#include "combat/ship/player_stat_manager.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_move.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/camera_shake_manager.h"
#include "engine/input/input.h"
#include "engine/object/kernel.h"
#include "hangar/ship_data.h"

namespace {

// The ship is alone on the field.
class Ship : public Range {
protected:
    // The targets go first, so that they don't disturb the ship while it flies in. Each test then
    // begins with a ship that can be steered.
    Ship() {
        loader->DespawnAllEnemy(true);
        FlyIn();
    }
    // Returns the hit points that one ordinary hit takes, or 0 if the ship refuses it. A hit that
    // hurts also protects the ship for half a second, so a second call within that time returns 0
    // unless the protection is turned off.
    int Lost(int damage, int critChance = 0, float critDamage = 0) {
        int before = ship->shipHealth->CurrentHp();
        HitInfor hit;
        hit.SetInfor(damage, nullptr, {}, critChance, critDamage);
        ship->shipHitbox->TakeHit(hit, {});
        return before - ship->shipHealth->CurrentHp();
    }
    // Protection from an earlier hit or a return would swallow the blow, so it is turned off
    // first. The ship starts with 1500 hit points, far fewer than the blow takes. The frame lets
    // the death, or the revival by a spare life, take effect.
    void Kill() {
        ship->shipHitbox->TurnOffInvulnerable();
        Lost(1000000);
        AdvanceFrame();
    }
    // These move a finger on the field. Call them only while the camera doesn't shake.
    void Press(Vec2 place) { Input::Press(Camera::Main()->WorldToScreen(finger = place)); }
    // Steps add up in `finger`, even where the ship stops at the edge of the field. Press must
    // come first to set the starting place.
    void Drag(Vec2 by) { Input::Move(Camera::Main()->WorldToScreen(finger += by)); }
    Vec2 Place() const { return ship->transform.Position(); }
    // Where the finger is, in field units rather than pixels.
    Vec2 finger;
};

TEST_F(Ship, LosesLessWithDamageReductionAndBlocking) {
    struct {
        int damage;
        float reduce;
        int critChance;
        float block; // blocks hits that take less than this share of the hit points
        int lost;
    } hits[] = {
        {40, 0.25f, 0, 0, 30},   {7, 0.5f, 0, 0, 4},       // the damage of 3.5 is rounded up
        {10, 0.1f, 100, 0, 18},                            // a critical hit is first doubled, then reduced
        {40, 0.25f, 0, 0.1f, 1}, {60, 0.25f, 0, 0.1f, 45}, // 60 is too much to block
    };
    ShipStat& stat = *ship->shipStat;
    // With 400 hit points, a block share of 0.1 stands for 40. The share is compared with the
    // reduced damage: 40 becomes 30 and is blocked down to 1, while 60 becomes 45 and gets through
    // whole.
    stat.maxHP.SetBaseValue(400, true);
    for (auto& hit : hits) {
        // Every row needs full hit points and no protection left over from the row before, or its
        // loss would be 0.
        ship->shipHealth->Revive();
        ship->shipHitbox->TurnOffInvulnerable();
        stat.damageReduce.SetBaseValue(hit.reduce);
        // A chance of 100 or 0 leaves nothing to luck.
        stat.blockProbibility.SetBaseValue(hit.block ? 100.0f : 0.0f);
        stat.blockDamage.SetBaseValue(hit.block);
        EXPECT_EQ(Lost(hit.damage, hit.critChance, 2), hit.lost) << hit.damage;
    }
}

// Counts the announced hits, so that a test can tell a hit that was refused from one that was
// announced but took nothing.
struct Ears : Component {
    FIELDS(Component)
    int hits = 0;
    void OnCreate() override {
        EventDispatcher::AddListener<EventKey::OnShipHitDamage>(this, [this] { ++hits; });
    }
};

TEST_F(Ship, IsNotHurtAfterAHitDuringAPauseOrByAnEvadedHit) {
    Ref<Ears> ears = Object::New("ears")->Add<Ears>();
    EXPECT_EQ(Lost(10), 10);
    // 0.45 seconds is still inside the protection of half a second. The 0.1 seconds below bring
    // the total to 0.55, just past it.
    AdvanceSeconds(0.45f);
    EXPECT_EQ(Lost(10), 0) << "the template says a second, which lasts half a second";
    AdvanceSeconds(0.1f);
    EXPECT_EQ(Lost(10), 10);
    EXPECT_EQ(ears->hits, 2);

    // Waits out the protection from the last hit, so that only the pause can explain the 0 below.
    // The new wave makes hitDamageInWave start from false.
    AdvanceSeconds(0.55f);
    EventDispatcher::Dispatch(EventKey::GameStartWaveParam{});
    run.state = GameState::Pause;
    EXPECT_EQ(Lost(10), 0);
    run.state = GameState::Playing;
    EXPECT_FALSE(ship->shipHitbox->hitDamageInWave);

    ship->shipStat->evasion.SetBaseValue(100);
    EXPECT_EQ(Lost(10), 0);
    EXPECT_TRUE(ship->shipHitbox->hitDamageInWave) << "an evaded hit counts";
    // Two hits that hurt and the evaded one make 3. The hit during the pause wasn't announced.
    EXPECT_EQ(ears->hits, 3);
}

TEST_F(Ship, IsNeverHurtInsideItsBubble) {
    const Object& bubble = ship->shipHitbox->protectShieldManager->object;
    ship->shipHitbox->TurnOnProtectShield(3);
    {
        // The hold lasts until the end of this block. The 5 paused seconds exceed the bubble's 3,
        // so a bubble that ignored the pause would be gone before the loop.
        Hold pause = Clock::Slow(*ship, 0);
        AdvanceSeconds(5); // the bubble's time doesn't pass in a pause
    }
    int frames = 0;
    // Tries a hit in every frame until the bubble's object is switched off, which includes the
    // fading. At 60 frames a second, 3.2 seconds are 192 frames.
    for (; bubble.Active(); ++frames) {
        ASSERT_EQ(Lost(10), 0) << "after " << frames << " frames";
        AdvanceFrame();
    }
    EXPECT_NEAR(frames, 3.2f * 60, 3) << "3 seconds, and 0.2 seconds to fade out";
    AdvanceFrame();
    EXPECT_EQ(Lost(10), 10);
}

TEST_F(Ship, OnlySafetyStopsDirectDamage) {
    // Unlike Lost, this goes past the hitbox's ordinary hits and uses direct damage.
    auto lost = [&] {
        const int before = ship->shipHealth->CurrentHp();
        ship->shipHitbox->TakeDirectDamage(10);
        return before - ship->shipHealth->CurrentHp();
    };
    // This ordinary hit starts the protection that direct damage then has to ignore, along with
    // full evasion and a reduction by half.
    EXPECT_EQ(Lost(10), 10);
    ship->shipStat->evasion.SetBaseValue(100);
    ship->shipStat->damageReduce.SetBaseValue(0.5f);
    EXPECT_EQ(lost(), 10) << "right after a hit";
    EXPECT_EQ(lost(), 10) << "twice in a frame";

    run.state = GameState::Pause;
    EXPECT_EQ(lost(), 0);
    run.state = GameState::Playing;
    ship->shipHitbox->TurnOnProtectShield(0.1f);
    EXPECT_EQ(lost(), 0);
    // Longer than the bubble's 0.1 seconds and its 0.2 seconds of fading together.
    AdvanceSeconds(0.5f);
    EXPECT_EQ(lost(), 10);

    // With 10 hit points left, the direct damage of 10 is just enough to kill, and the one life
    // brings the ship back.
    ship->shipLives = 1;
    ship->shipHealth->SetCurrentHp(10);
    lost();
    AdvanceFrame();
    EXPECT_EQ(ship->shipHealth->GetPercentHPRemain(), 1) << "it died and was revived";
    EXPECT_EQ(lost(), 0) << "protected while it comes back";
}

// ---- steering ---------------------------------------------------------------------------------------------

TEST_F(Ship, FollowsTheFingerWithoutLagOrJumps) {
    Vec2 start = Place();
    Press({5, 3}); // the finger isn't on the ship
    AdvanceFrame();
    Drag({0.3f, 0});
    AdvanceFrame();
    EXPECT_EQ(Place(), start) << "the ship only follows movements after the first frame";
    // Each step is compared with the whole way so far, so neither a lag nor a small drift can
    // build up. After 20 steps the ship is 20 * 0.4 = 8 to the right.
    for (int i = 0; i < 20; ++i) {
        Drag({0.4f, 0.2f});
        AdvanceFrame();
        ASSERT_NEAR(Place().x, start.x + 0.4f * float(i + 1), 0.01f);
        ASSERT_NEAR(Place().y, start.y + 0.2f * float(i + 1), 0.01f);
    }

    CameraShakeManager::ShakeCamera(CameraShakeType::Strong);
    for (int i = 0; i < 20; ++i) {
        AdvanceFrame();
        ASSERT_NEAR(Place().x, start.x + 8, 0.01f) << "a camera shake must not move the ship";
    }

    // Drag converts places through the camera, so the shake has to be over before the finger moves
    // again.
    AdvanceSeconds(1);
    // The finger travels 30 units to the right, while the ship stops at the edge.
    for (int i = 0; i < 60; ++i) {
        Drag({0.5f, 0});
        AdvanceFrame();
    }
    EXPECT_FLOAT_EQ(Place().x, ConfigIngameData::borderW / 2);
    Drag({-1, 0});
    AdvanceFrame();
    EXPECT_NEAR(Place().x, ConfigIngameData::borderW / 2 - 1, 0.01f)
        << "the ship turns back at once, however far the finger had passed the edge";

    Input::Release();
    AdvanceFrames(3);
    Vec2 left = Place();
    Press({-8, -15});
    AdvanceFrames(5);
    EXPECT_EQ(Place(), left) << "a new touch elsewhere doesn't move the ship";
}

TEST_F(Ship, DoesNotJumpWhenAnotherFingerTakesOverOrTheWindowChanges) {
    // The fingers share `finger`, so it must hold the place of finger `who` before the call.
    // Otherwise the first step would be a leap.
    auto steer = [&](Vec2 way, int64_t who) { // slides a finger by `way` in a third of a second
        const Vec2 before = Place();
        for (int i = 0; i < 20; ++i) {
            Input::Continue(Camera::Main()->WorldToScreen(finger += way / 20), who);
            AdvanceFrame();
        }
        return Place() - before;
    };
    auto expect_way = [](Vec2 way, Vec2 wanted, const char* when) {
        EXPECT_NEAR(Distance(way, wanted), 0, 0.6f)
            << when << ": the whole way, except for what counts as trembling";
    };
    const Vec2 hand{-9, -16};
    Input::Press(Camera::Main()->WorldToScreen(hand), 1);
    AdvanceFrame();
    Input::Press(Camera::Main()->WorldToScreen(finger = {5, 3}), 2);
    AdvanceFrame();
    expect_way(steer({-4, 6}, 2), {-4, 6}, "with a second finger while the first one rests");
    // The first finger has rested at `hand` all along, so steering goes on from there.
    finger = hand;
    expect_way(steer({3, 0}, 1), {3, 0}, "with the first finger");
    // The same places on the field now lie at other pixels. The frame afterwards passes before the
    // finger moves, so the change of size isn't mixed with a movement.
    Screen::SetTarget(nullptr, 540, 960);
    AdvanceFrame();
    expect_way(steer({3, 0}, 1), {3, 0}, "in a smaller window");
}

TEST_F(Ship, IgnoresTouchesForOffersAndButtonsAndDuringAPause) {
    Vec2 start = Place();
    ship->shipMove->LockTouch(true);
    Press({0, 0});
    AdvanceFrame();
    Drag({3, 0});
    AdvanceFrames(3);
    EXPECT_EQ(Place(), start) << "an offer is open";
    // The finger lifts before the lock opens, so this touch can't go on to steer the ship.
    Input::Release();
    AdvanceFrames(2);
    ship->shipMove->LockTouch(false);

    Ref<Object> button = Object::New("button", &FindLive<Canvas>()->object);
    button->Add<Rect>();
    button->Add<Image>();
    button->Add<PointerTarget>();
    Press({0, 0});
    AdvanceFrames(3);
    Drag({3, 0});
    AdvanceFrames(3);
    EXPECT_EQ(Place(), start) << "the touch began on a button";
    Input::Release();
    AdvanceFrames(2);

    // This touch begins beside the button and could steer, so only the pause keeps the ship still.
    Press({3, 0});
    AdvanceFrames(3);
    // The finger slides 5 units while time stands still. The ship must not make up for them once
    // time runs again.
    Clock::scale = 0;
    for (int i = 0; i < 5; ++i) {
        Drag({1, 0});
        AdvanceFrame();
    }
    Clock::scale = 1;
    AdvanceFrames(5);
    EXPECT_EQ(Place(), start) << "what the finger does during a pause doesn't count";

    // The finger that paused above is still down when the second one lands on the button.
    Input::Press(Camera::Main()->WorldToScreen({}), 2);
    AdvanceFrames(5);
    EXPECT_EQ(Place(), start) << "another finger touches the button";
}

// During a visitor's offer, the finger can't move the ship. After the offer, the same finger can steer the
// ship.
TEST_F(Ship, StaysWhereAnOfferHoldsIt) {
    Press({0, 0});
    auto drag = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            // The steps alternate between right and left, so an even number of frames brings the
            // finger back to where it was.
            Drag({frame % 2 ? -0.5f : 0.5f, 0});
            AdvanceFrame();
        }
    };
    drag(10);
    const Vec2 host{3, 8};
    // The finger keeps trembling for 90 frames while the ship flies to the host, so the flight has
    // to win over the touch.
    ship->shipMove->LockTouch(true);
    ship->shipMove->FlyTo(host);
    drag(90);
    EXPECT_EQ(Place(), host);
    // Unlocking alone must not pull the ship towards the finger. Only the next movement counts:
    // from {3, 8}, a drag by {1, -2} leads to {4, 6}.
    ship->shipMove->LockTouch(false);
    AdvanceFrames(3);
    EXPECT_EQ(Place(), host);
    Drag({1, -2});
    AdvanceFrames(5);
    EXPECT_NEAR(Distance(Place(), host + Vec2{1, -2}), 0, 0.01f);
}

// Uses the plain range, because the Ship fixture would have flown in before the finger could go
// down.
TEST_F(Range, TheShipFollowsAFingerThatWasAlreadyDown) {
    Vec2 pixel{500, 900};
    Input::Press(pixel);
    FlyIn();
    AdvanceFrames(3);
    Vec2 start = ship->transform.Position();
    Input::Move(pixel + Vec2{100, 0});
    AdvanceFrames(3);
    EXPECT_GT(ship->transform.Position().x, start.x + 1);
}

TEST_F(Ship, HeadsForThePlaceAboveTheFinger) {
    // In this mode the ship heads for a place set by the finger instead of copying its movements.
    // The finger is at height 0, so the expected height is the offset itself. The setting is
    // switched off again at the end.
    GamePrefData::SetMoveFocus(true);
    Press({4, 0});
    AdvanceSeconds(0.5f);
    EXPECT_NEAR(Place().x, 4, 0.01f);
    EXPECT_NEAR(Place().y, ship->shipMove->targetMoveOffsetRange.startValue, 0.01f);
    GamePrefData::SetMoveFocus(false);
}

TEST_F(Ship, HidesTheArrowThatWouldCoverIt) {
    // Gives the pointer two frames to notice a change before its state is read.
    auto hides = [] {
        AdvanceFrames(2);
        return Pointer::hidesArrow;
    };
    EXPECT_FALSE(hides());
    Press({0, 0});
    EXPECT_TRUE(hides());
    Clock::scale = 0;
    EXPECT_FALSE(hides()) << "pause";
    Clock::scale = 1;
    GamePrefData::SetMoveFocus(true);
    EXPECT_FALSE(hides()) << "the ship flies above the arrow";
    GamePrefData::SetMoveFocus(false);
    EXPECT_TRUE(hides());
    Input::Release();
    EXPECT_FALSE(hides());
}

// ---- death and revival ------------------------------------------------------------------------------------

TEST_F(Ship, DiesWithoutLivesAndReturnsWhenRevived) {
    // The first death uses up the only life, so the run isn't told. The second finds none left and
    // is counted in run.deaths.
    ship->shipLives = 1;
    Kill();
    EXPECT_EQ(ship->shipLives, 0);
    EXPECT_EQ(run.deaths, 0);
    EXPECT_EQ(ship->shipHealth->GetPercentHPRemain(), 1);
    EXPECT_EQ(Lost(10), 0) << "protected while it comes back";
    FlyIn();
    AdvanceSeconds(3);

    Kill();
    EXPECT_EQ(run.deaths, 1);
    ship->shipHealth->AddHpWithHealingEffect(50);
    EXPECT_TRUE(ship->IsDie()) << "healing doesn't revive it";
    // After 1.1 seconds the dead ship's object is switched off, and StartRevive must bring it back
    // from that state.
    AdvanceSeconds(1.1f);
    EXPECT_FALSE(ship->object.Active());

    ship->StartRevive();
    AdvanceSeconds(1.3f);
    EXPECT_NEAR(Distance(Place(), ship->shipMove->appearPos), 0, 0.01f);
    EXPECT_FALSE(ship->isReviving);

    AdvanceSeconds(3);
    run.trial = true;
    Kill();
    EXPECT_EQ(run.deaths, 1) << "a ship on trial never dies for good";
}

TEST_F(Ship, DoesNotJumpIfTheFingerLiftedDuringItsRevival) {
    ship->shipLives = 1;
    // The finger ends 8 units right of where it began, and lifts 8 frames after the death. If the
    // ship still measured from that old place, the new touch at {0, -9} would make it jump.
    Press({0, -9});
    for (int frame = 0; frame < 4; ++frame) {
        Drag({2, 0});
        AdvanceFrame();
    }
    Kill();
    AdvanceFrames(8);
    Input::Release();
    AdvanceSeconds(2);
    const Vec2 returned = Place();
    Press({0, -9});
    AdvanceSeconds(1);
    EXPECT_NEAR(Distance(Place(), returned), 0, 0.1f);
}

TEST_F(Ship, HasPartsThatRefuseAnOwnerOfAnotherClass) {
    // The part belongs to a ShipBase, so asking for a RangeTarget must throw instead of returning
    // a wrong object.
    EXPECT_THROW(ship->shipMove->Owner<RangeTarget>(), BadData);
}

TEST_F(Ship, StartsEachRunAnew) {
    // The first round notes how many objects a fresh run has, and the second must find the same
    // number. The changed critical chance, the chips and the death give the old run something that
    // could leak into the new one.
    size_t objects = 0;
    for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(ship->shipHealth->CurrentHp(), 1500);
        EXPECT_EQ(ship->shipStat->critChance.Value(), 10);
        EXPECT_FLOAT_EQ(ship->shipStat->critDamage.Value(), 1.5f);
        ship->shipStat->critChance.AddModifier({20, StatModType::Flat});
        ship->AddChip(5);
        Kill();
        loader->DeSpawnAll();
        AdvanceSeconds(2);
        EXPECT_FALSE(ship);
        SpawnShip();
        FlyIn();
        EXPECT_EQ(ship->chipCollection, 0);
        // std::exchange stores the new count and returns the last one. The first round has nothing
        // to compare with, so it compares the count with itself.
        size_t before = std::exchange(objects, Kernel::ObjectCount());
        EXPECT_EQ(objects, again ? before : objects) << "the last run has left objects behind";
    }
}

// ---- what the player owns, gains and chooses --------------------------------------------------------------

TEST_F(Ship, StartsWithThePlayersStats) {
    using Stat = EventKey::StatEvent;
    // A reference into the shared ship data, not a copy, which is why the test empties it again at
    // the end.
    std::vector<ShipSpecialInfo>& special = ShipData::Instance()->GetCurrentShip()->shipSpecial;
    Ref<PlayerStatManager> player = PlayerStatManager::Instance();
    StatModifier gun{0.1f, StatModType::PercentAdd}, core{0.3f, StatModType::Flat};
    EventDispatcher::Dispatch(Stat::Attack, {gun, true});
    EventDispatcher::Dispatch(Stat::CritDamage, {core, true});
    special.resize(1);
    special[0].SpecialValue = {{Stat::DamagePassive, {0.2f, StatModType::Flat}},
                               {Stat::PierceStack, {2.7f, StatModType::Flat}},
                               {Stat::CritRate, {5, StatModType::Flat}}};
    for (int looked = 0; looked < 3; ++looked)
        EventDispatcher::Dispatch(EventKey::OnShipChange{});
    // The gun raises 100 to 110, and the passive bonus of 0.2 multiplies that to 132. Adding both
    // shares first would give 130.
    EXPECT_EQ(player->damage.Value(), 132);

    SpawnShip();
    EXPECT_EQ(ship->shipStat->atk.Value(), 132);
    EXPECT_FLOAT_EQ(ship->shipStat->critDamage.Value(), 1.8f);
    // 2.7 is cut down to whole shots pierced, not rounded to 3.
    EXPECT_EQ(ship->shipStat->pierceStack.Value(), 2);
    EXPECT_EQ(ship->shipStat->critChance.Value(), 15) << "counted once, however often the ship was looked at";

    // The event makes the player's stats be worked out again without the ship's specials. The
    // gun's tenth stays, hence 110.
    special.clear();
    EventDispatcher::Dispatch(EventKey::OnShipChange{});
    EXPECT_EQ(player->damage.Value(), 110);
    EXPECT_EQ(player->pierceStack.Value(), 0);
}

TEST_F(Ship, GainsAtMostOneLevelPerCoin) {
    ShipLevel& level = *ship->shipLevel;
    int told = 0;
    level.onNumberExpChanged.Add(&level, [&] { ++told; });
    // Half as much again is gained: 4 counts as 6 and 20 as 30. Of these 36 points, one level
    // costs 10 and 26 remain.
    ship->shipStat->expGain.SetBaseValue(0.5f);
    level.AddExp(4);
    EXPECT_EQ(told, 1);
    level.AddExp(20); // enough for three levels
    EXPECT_EQ(level.currentLevel, 2);
    EXPECT_FLOAT_EQ(level.currentEXP, 26);
    EXPECT_EQ(told, 1) << "the bar still shows the level-up";
    EXPECT_TRUE(level.HasMustChooseAttackMod());

    // These must be set before LevelUp, which applies them: 1500 + 100 hit points, and 100 * 0.555
    // + 3 = 58.5 damage.
    ship->shipStat->attackPerLevel.SetBaseValue(3);
    ship->shipStat->hpPerLevel.SetBaseValue(100);
    ship->shipStat->dMPercent.SetBaseValue(0.555f);
    level.LevelUp();
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 1600);
    EXPECT_EQ(ship->shipStat->GetFinalDamageWeapon(), 59); // 58.5 is rounded up
    EXPECT_EQ(run.levels, 1);
    level.EndLeveluping();
    EXPECT_EQ(told, 2);

    ship->shipStat->isOverHeat = true;
    // Leaves 400 of 1600 hit points. The missing three quarters add 75 percent to the damage.
    Lost(1200);
    EXPECT_EQ(ship->shipStat->CaculateFinalDamage(100), 175);
}

// An effect that removes itself at its first update.
struct Spark : ShipSeflEffect {
    // The counters belong to the test and are held by reference, so they must outlive the effect.
    Spark(const Ref<ShipBase>& ship, int& begun, int& turns)
        : ShipSeflEffect("spark", ship), begun(begun), turns(turns) {}
    void EffectTo() override { ++begun; }
    void Updating(float) override {
        // The effect still uses its own members after this call, so removing it must not destroy
        // it before Updating returns.
        ship->shipSkill->RemoveSelfEffect(id);
        ++turns;
    }
    int &begun, &turns;
};

TEST_F(Ship, HoldsOneEffectOfAKindAndLetsItEndItself) {
    int begun = 0, turns = 0;
    // Both effects have the id "spark", so the second one must not begin.
    ship->shipSkill->AddSelfEffect(std::make_shared<Spark>(ship, begun, turns));
    ship->shipSkill->AddSelfEffect(std::make_shared<Spark>(ship, begun, turns));
    EXPECT_EQ(begun, 1);
    AdvanceFrames(3);
    EXPECT_EQ(turns, 1);
}

} // namespace

TEST_F(Range, PhotographsTheShip) {
    AdvanceSeconds(0.4f);
    Photograph("ship-flies-in");
    FlyIn();
    AdvanceSeconds(0.5f);
    Vec2 pixel = Camera::Main()->WorldToScreen({-2, -12});
    Input::Press(pixel);
    AdvanceFrame();
    for (int i = 0; i < 12; ++i) {
        Input::Move(pixel = pixel + Vec2{25, -8});
        AdvanceFrame();
    }
    Photograph("ship-leans");
    // Waits for one of the targets to hurt the ship, however long that takes.
    for (int hp = ship->shipHealth->CurrentHp(); ship->shipHealth->CurrentHp() == hp;)
        AdvanceFrame();
    AdvanceFrames(2);
    Photograph("ship-hit");
    AdvanceSeconds(1);
    // The next hit that lands is now deadly.
    ship->shipHealth->SetCurrentHp(1);
    while (!ship->IsDie())
        AdvanceFrame();
    AdvanceSeconds(0.8f);
    Photograph("ship-dies");
    AdvanceSeconds(0.3f);
    Photograph("ship-explodes");
    AdvanceSeconds(1);
    ship->StartRevive();
    // The return takes up to 1.3 seconds, so this catches the ship on its way.
    AdvanceSeconds(0.9f);
    Photograph("ship-returns");
}
