/*
 * Checks how traps hurt, warn and leave. A trap gets its values first and begins with Initialize,
 * so tests that tune a trap do so before that call. Some tests only let time pass and compare the
 * number of pooled objects in use, which shows whether a trap left something behind. Others put
 * dummies or the ship in contact with the trap and compare the damage, or read the place and width
 * of its warnings.
 */
#include "combat/dummy.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "enemies/traps/t01.h"
#include "enemies/traps/t02.h"
#include "enemies/traps/t03.h"
#include "enemies/traps/trap_warning.h"

// TEST_F tests use this fixture too, so its constructor and helpers must not call GetParam, which
// is valid only in TEST_P.
class Traps : public Arena, public testing::WithParamInterface<const char*> {
protected:
    Traps() { ship->Get<ShipHitbox>()->invulnerableCheat = true; }
    Ref<TrapBase> SpawnTrap(std::string_view path) {
        Ref<TrapBase> trap = loader->SpawnTrap<TrapBase>(LoadTemplate<TrapBase>(path), {100, 100});
        trap->ChangedStatWithMultipler(1);
        trap->Initialize();
        return trap;
    }
};

TEST_P(Traps, LeaveByThemselvesAndWhenTheRunEnds) {
    size_t before = PoolManager::InUse();
    SpawnTrap(GetParam());
    for (int second = 0; second < 60 && !loader->traps.empty(); ++second)
        AdvanceSeconds(1);
    EXPECT_TRUE(loader->traps.empty());
    EXPECT_EQ(PoolManager::InUse(), before);

    // Ends the run right after the spawn and at later moments of the trap's life. The 4 seconds
    // afterwards give its remaining objects time to return to their pools.
    for (float moment : {0.0f, 0.5f, 2.0f, 3.5f}) {
        SpawnTrap(GetParam());
        AdvanceSeconds(moment);
        loader->DespawnAllTrap();
        AdvanceSeconds(4);
        EXPECT_EQ(PoolManager::InUse(), before) << moment;
    }
}
INSTANTIATE_TEST_SUITE_P(All, Traps,
                         testing::Values("traps/t01-champion", "traps/t02-champion", "traps/t03-normal",
                                         "traps/t04-elite"));

TEST_F(Traps, AsteroidsHurtMostWithTheirFirstTouch) {
    Ref<TrapBase> cluster = SpawnTrap("traps/t01-normal");
    std::vector<Ref<T01PartBase>> parts = cluster->object.AllInChildren<T01PartBase>();
    ASSERT_EQ(parts.size(), 6u);
    auto attacks = [&] {
        std::vector<int> all;
        for (const auto& part : parts)
            all.push_back(part->atk);
        return all;
    };
    // The part that touches keeps its 100, and the parts that haven't touched yet are halved to
    // 50. The second touch halves only the remaining four, to 25.
    parts[0]->OnEnter(*ship->Get<Collider>());
    EXPECT_EQ(attacks(), (std::vector{100, 50, 50, 50, 50, 50}));
    parts[1]->OnEnter(*ship->Get<Collider>());
    EXPECT_EQ(attacks(), (std::vector{100, 50, 25, 25, 25, 25}));
}

// A ship, a shield and an enemy move with each trap for 1.8 seconds. The trap's attack is 101.
TEST_F(Traps, HurtTheRightTargetsOnceInEachPulse) {
    struct Row {
        const char* trap;
        void (*tune)(TrapBase&);
        float warning; // seconds before the trap hurts
        std::vector<int> ship, enemy;
    };
    auto body = [](TrapBase& trap) {
        trap.Get<T03Base>()->deltaAttack = 0.5f, trap.Get<T03Base>()->centerAtkPercent = 1.5f;
    };
    // The asteroid trap is reduced to one part without a random offset, so it hits exactly once,
    // in the middle. For the last two traps, pulses 0.5 seconds apart fit four times into 1.8
    // seconds if the first comes at once.
    const Row rows[] = {
        {"traps/t01-normal",
         [](TrapBase& trap) { trap.Get<T01Base>()->numberPart = 1, trap.Get<T01Base>()->randomRadius = 0; },
         0,
         {101},
         {101}},
        {"traps/t02-normal",
         [](TrapBase& trap) {
             trap.Get<T02Base>()->laserAtkPercent = 0.5f;
             T02Laser& wall = *trap.Get<T02Base>()->laserTemplate;
             wall.moveInDuration = 1, wall.deltaAttack = 0.4f, wall.durationShot = 2;
         },
         1,
         {50, 50, 50, 50},
         {}},
        // Four hits deal 101. The hit of the centre deals 151.
        {"traps/t03-normal", body, 0, {101, 101, 101, 101, 151}, {}},
        {"traps/t04-normal", body, 0, {101, 101, 101, 101, 151}, {}},
    };
    for (const Row& row : rows) {
        SCOPED_TRACE(row.trap);
        Ref<TrapBase> trap = loader->SpawnTrap<TrapBase>(LoadTemplate<TrapBase>(row.trap), {100, 100});
        row.tune(*trap);
        // An odd number shows that fractions are cut off: 101 * 0.5 = 50.5 gives 50, and 101 * 1.5
        // = 151.5 gives 151.
        trap->Get<TrapStat>()->atk.SetBaseValue(101);
        trap->Initialize();
        Ref<Dummy> riders[] = {Dummy::Place({}, "Player"), Dummy::Place({}, "ShieldShip"), Dummy::Place({})};
        const Transform& middle = trap->object.GetInChildren<Collider>()->transform;
        for (int frame = 0; frame < int((row.warning + 1.8f) * 60); ++frame) {
            // The trap may move, so the riders are put back on its middle in each round. They
            // never leave it, so repeated hits come from its pulses and not from new contacts.
            for (const Ref<Dummy>& rider : riders)
                rider->transform.SetPosition(middle.Position());
            AdvanceFrame();
            Clock::scale = 0; // a pause must not swallow a pulse
            AdvanceFrame();
            Clock::scale = 1;
            if (frame < int(row.warning * 60)) {
                ASSERT_TRUE(riders[0]->taken.empty());
            }
        }
        // Sorted because the test doesn't care when the hit of the centre comes among the others.
        std::ranges::sort(riders[0]->taken);
        EXPECT_EQ(riders[0]->taken, row.ship);
        // For the shield only the number of hits is checked, not their damage.
        EXPECT_EQ(riders[1]->taken.size(), row.ship.size());
        EXPECT_EQ(riders[2]->taken, row.enemy);
        loader->DespawnAllTrap();
        for (const Ref<Dummy>& rider : riders)
            rider->object.SetActive(false);
    }
}

TEST_F(Traps, ShowTheirWholeWarningSignInACorner) {
    Ref<TrapWarning> sign = SpawnTrap("traps/t04-champion")->object.GetInChildren<TrapWarning>();
    const Vec2 corner = Vec2{ConfigIngameData::borderW, ConfigIngameData::borderH} / 2;
    // Returns how far the sign is from the corner's two edges. The sign is 1 unit wide.
    auto gaps = [&](Vec2 towards, Vec2 edge, float distance = 1) {
        sign->Updating(corner * towards, edge, distance);
        // Multiplying by `towards` mirrors the place into the upper right corner, so one formula
        // serves each corner. With a corner at x = 10 and a sign at x = -9.2 on the left, the gap
        // is 10 - 9.2 - 0.5 = 0.3.
        return corner - sign->triangle->Position() * towards - sign->triangle->Scale() / 2;
    };
    const Vec2 left = gaps({-1, 1}, kUp);
    EXPECT_TRUE(left.x >= 0 && left.x < 0.5f && left.y >= 0 && left.y < 0.5f);
    // The pause button lies in the upper right corner, and reaches 2.6 units to the left and 2.7 down.
    const Vec2 top = gaps({1, 1}, kUp), right = gaps({1, 1}, kRight);
    // The sign makes way for the button along its own edge: at the upper edge it moves left, at
    // the right edge it moves down. The other gap stays small.
    EXPECT_TRUE(top.x >= 2.6f && top.x < 3.1f && top.y >= 0 && top.y < 0.5f);
    EXPECT_TRUE(right.x >= 0 && right.x < 0.5f && right.y >= 2.7f && right.y < 3.2f);
    // The sign of a laser wall stays on its wall. The normal of a turned wall isn't quite exact.
    const Vec2 vertical = gaps({1, 1}, kUp, 0), horizontal = gaps({1, 1}, {1, 4.4e-8f}, 0);
    // With distance 0 the directions are swapped: for `kUp` the sign now moves down instead of
    // left, because a step to the side would take it off its wall.
    EXPECT_TRUE(vertical.x < 0.5f && vertical.y >= 2.7f);
    EXPECT_TRUE(horizontal.x >= 2.6f && horizontal.y < 0.5f);
}

TEST_F(Traps, AWallsHintNarrowsBeforeItBurns) {
    // A reference to the template itself, changed before the spawn so that the new trap's walls
    // take over these values.
    T02Laser& original = *LoadTemplate<T02Base>("traps/t02-normal")->laserTemplate;
    original.moveInDuration = 1, original.hintSize = 1, original.hintTimeOffLaserPercent = 0.5f;
    Ref<T02Line> hint = SpawnTrap("traps/t02-normal")->object.GetInChildren<T02Laser>()->hintLine;
    AdvanceSeconds(0.4f);
    EXPECT_EQ(hint->width, 1);
    // The hint keeps its full width for the first half of the 1 second and then shrinks to 0.
    // After 0.75 seconds half of the shrinking is done, so the width is about 0.5.
    AdvanceSeconds(0.35f);
    EXPECT_NEAR(hint->width, 0.5f, 0.05f);
}
