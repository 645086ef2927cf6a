/*
 * Tests how single bullets fly, pierce, fade, home and explode, without a boss or a full arena.
 * The fixture builds a bare loader and spawns bullets from templates with a damage of 100; a test
 * then sets them up, shoots them and lets time pass. Dummies record each hit, so their lists show
 * both the number of hits and the damage. Several tests use a bullet twice, because the pool hands
 * back old objects whose former life must leave no trace.
 */
#include "combat/bullets/auto_explosion_bullet.h"
#include "combat/bullets/boom_front_bullet.h"
#include "combat/bullets/pierce_front_bullet.h"
#include "combat/bullets/rotate_bullets.h"
#include "combat/dummy.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_stat.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

namespace {

using Damages = std::vector<int>;

class Bullets : public testing::Test {
protected:
    Bullets() {
        Ref<Object> scene = Object::New("loader");
        loader = scene->Add<GameLoader>();
        loader->content = &scene->transform;
    }
    // The bullet has its damage but doesn't move yet: a test must still call Shoot, Throw or a
    // similar method. Values that a test changes on the template have to be set before this call,
    // or the new bullet doesn't get them.
    template <class T> Ref<T> Spawn(const char* path, Vec2 place = {}) {
        Ref<T> bullet = loader->SpawnBullet(LoadTemplate<T>(path), place);
        bullet->SetHitInfor(100, nullptr, {});
        return bullet;
    }
    Ref<GameLoader> loader;
};

TEST_F(Bullets, PierceAsOftenAsTheShipsStatSaysAndLoseDamage) {
    Ref<ShipStat> ship = Object::New("ship")->Add<ShipStat>();
    // A stack of 2 lets the bullet pass two targets and end at the third, so the fourth is never
    // reached.
    ship->pierceStack = 2;
    Ref<Dummy> row[] = {Dummy::Place({0, 2}), Dummy::Place({0, 4}), Dummy::Place({0, 6}),
                        Dummy::Place({0, 8})};
    // Each pierce takes a quarter of the first damage, not of what is left: 100, 75, 50. Taking it
    // from the rest would make the third hit about 56.
    LoadTemplate<PierceFrontBullet>("bullets/player/pierce")->reducePiercingPercent = 0.25f;
    for (int life = 1; life <= 2; ++life) { // the second bullet comes from the pool
        Ref<PierceFrontBullet> bullet = Spawn<PierceFrontBullet>("bullets/player/pierce");
        // A reused bullet must be fully opaque again, whatever happened to it in its first life.
        EXPECT_EQ(bullet->sprite->color.a, 1);
        bullet->FiredBy(*ship);
        bullet->Shoot(20, kUp);
        AdvanceSeconds(1);
        EXPECT_FALSE(bullet->object.Active());
    }
    EXPECT_EQ(row[0]->taken, (Damages{100, 100}));
    EXPECT_EQ(row[1]->taken, (Damages{75, 75}));
    EXPECT_EQ(row[2]->taken, (Damages{50, 50}));
    EXPECT_EQ(row[3]->taken, Damages());
}

TEST_F(Bullets, StopPiercingAtABlockEvenIfTheyCannotHurtIt) {
    Ref<Dummy> block = Dummy::Place({0, 2}), behind = Dummy::Place({0, 6});
    block->object.tag = "EnemyBlockPierce";
    Ref<PierceFrontBullet> bullet = Spawn<PierceFrontBullet>("bullets/player/pierce");
    // Limits the bullet to a target type that leaves the block unhurt, so it's the block's tag
    // that has to end the flight.
    bullet->targetTypes = {TargetType::Enemy};
    bullet->Shoot(20, kUp);
    AdvanceSeconds(1);
    EXPECT_EQ(block->taken, Damages());
    EXPECT_EQ(behind->taken, Damages());
}

TEST_F(Bullets, GainTheSpeedStatWhenTheyBeginToFollowATarget) {
    Ref<Dummy> prey = Dummy::Place({0, 50}, "Player");
    Ref<HomingBullet> bullet = Spawn<HomingBullet>("bullets/homing");
    bullet->speedStat.SetBaseValue(3);
    bullet->SetDelayHoming(1);
    bullet->Shoot(5, &prey->transform, kUp);
    AdvanceSeconds(2);
    // The first second at speed 5 gives 5 units. Homing then begins and adds the stat of 3, so the
    // next second gives 8. The target is straight ahead, so y measures the speed alone.
    EXPECT_NEAR(bullet->transform.Position().y, 5 + 8, 0.1f);
}

TEST_F(Bullets, FadeOutInTheirTimeAndStrikeEverythingUntilThen) {
    Template<PierceFrontBullet> fading = LoadTemplate<PierceFrontBullet>("bullets/player/fade");
    fading->startFadeAt = 0.5f;
    fading->timeFade = 2;
    Ref<Dummy> near = Dummy::Place({0, 1}), far = Dummy::Place({0, 5});
    Ref<PierceFrontBullet> bullet = Spawn<PierceFrontBullet>("bullets/player/fade");
    bullet->Shoot(2, kUp);
    AdvanceSeconds(1);
    EXPECT_NEAR(bullet->sprite->color.a, 1, 0.01f);
    // The bullet is still opaque after one second, alive at 2.9 and gone at 3.1 seconds.
    AdvanceSeconds(1.9f);
    EXPECT_TRUE(bullet->object.Active());
    AdvanceSeconds(0.2f);
    EXPECT_FALSE(bullet->object.Active());
    EXPECT_EQ(near->taken, Damages{100});
    ASSERT_EQ(far->taken.size(), 1u);
    // At speed 2 the bullet has come to y = 4 by then and touches the far dummy at its edge. The
    // tolerance covers the frames around this contact.
    EXPECT_NEAR(far->taken[0], 50, 10); // after 2 seconds, the bullet is half faded and deals half its damage
}

TEST_F(Bullets, FlyInWavesAroundAStraightLine) {
    Ref<FrontBullet> left = Spawn<FrontBullet>("bullets/round"), right = Spawn<FrontBullet>("bullets/round");
    left->speedStat.SetBaseValue(100); // bullets with a wavy path ignore this stat
    // The last argument picks the side of the first swing. The path is 2 units wide to each side
    // and takes a second per wave.
    left->Shoot(10, kUp, 2, 1, true);
    right->Shoot(10, kUp, 2, 1, false);
    AdvanceFrames(15); // a quarter of a wave
    EXPECT_NEAR(left->transform.Position().x, -2, 0.01f);
    EXPECT_NEAR(right->transform.Position().x, 2, 0.01f);
    // After 45 frames, three quarters of a wave, the bullet is at its other extreme. It has flown
    // 10 * 0.75 = 7.5 units upward; with the speed stat added it would be 82.5.
    AdvanceFrames(30);
    EXPECT_NEAR(left->transform.Position().x, 2, 0.01f);
    EXPECT_NEAR(left->transform.Position().y, 7.5f, 0.01f);
}

TEST_F(Bullets, SlowDownToTheirMinimum) {
    Ref<FrontBullet> bullet = Spawn<FrontBullet>("bullets/round");
    // From speed 5, losing 10 a second, the bullet reaches its minimum of 1 after 0.4 seconds. The
    // second that is measured below is therefore flown at constant speed.
    bullet->Shoot(5, kRight, -10, 1);
    AdvanceSeconds(1);
    float before = bullet->transform.Position().x;
    AdvanceSeconds(1);
    EXPECT_NEAR(bullet->transform.Position().x - before, 1, 0.01f);
}

TEST_F(Bullets, StayWhereTheyAreUntilTheyAreShot) {
    Ref<FrontBullet> shot = Spawn<FrontBullet>("bullets/round");
    shot->Shoot(5, kRight, 10, 1);
    shot->RemoveMe();
    Ref<FrontBullet> reused = Spawn<FrontBullet>("bullets/round");
    // The test means something only if the pool returns the very bullet that was flying before.
    // Its old speed must be gone, since nobody shoots it again.
    ASSERT_EQ(reused, shot);
    AdvanceSeconds(1);
    EXPECT_EQ(reused->transform.Position(), Vec2());
}

TEST_F(Bullets, FollowATargetForTheirTimeAndWhileItIsActive) {
    Template<HomingBullet> original = LoadTemplate<HomingBullet>("bullets/homing");
    original->delayHoming = 0.3f;
    original->timeHoming = 1;
    Ref<Dummy> prey = Dummy::Place({5, 10}, "Player");
    Ref<HomingBullet> bullet = Spawn<HomingBullet>("bullets/homing");
    bullet->Shoot(5, &prey->transform, kUp);
    // 18 frames are the 0.3 seconds of delay, during which x must stay exactly 0.
    AdvanceFrames(18);
    EXPECT_EQ(bullet->transform.Position().x, 0);
    AdvanceSeconds(0.5f);
    EXPECT_GT(bullet->transform.Position().x, 0.1f);

    // While the target is inactive the bullet flies straight on, and it turns again as soon as the
    // target is back.
    prey->object.SetActive(false);
    float rotation = bullet->transform.Rotation();
    AdvanceSeconds(0.2f);
    EXPECT_EQ(bullet->transform.Rotation(), rotation);
    prey->object.SetActive(true);
    AdvanceSeconds(0.1f);
    EXPECT_NE(bullet->transform.Rotation(), rotation);
    // Homing ends 0.3 + 1 = 1.3 seconds after the shot, and now 1.4 have passed. The time with an
    // inactive target counts too: the bullet has followed for less than a second in all and still
    // may not turn any more.
    AdvanceSeconds(0.3f); // after this, the bullet no longer turns to its target
    rotation = bullet->transform.Rotation();
    AdvanceSeconds(0.2f);
    EXPECT_EQ(bullet->transform.Rotation(), rotation);

    // A homing bullet that is fired straight down starts a little to the right. Otherwise it would never turn
    // to a target straight above it.
    bullet->Shoot(5, {}, kDown);
    // This is the sine of about 1.8 degrees.
    EXPECT_NEAR(bullet->transform.Up().x, 0.031f, 0.001f);
}

TEST_F(Bullets, NeverTurnPastAFarTarget) {
    Template<HomingBullet> original = LoadTemplate<HomingBullet>("bullets/homing");
    // Strong enough to overshoot if the turn weren't limited to the angle that is left. The target
    // starts on the right, so an overshoot would put it on the left and make the signed angle
    // positive.
    original->turn = 400;
    original->delayHoming = 0;
    Ref<Dummy> prey = Dummy::Place({5, 25}, "Player");
    Ref<HomingBullet> bullet = Spawn<HomingBullet>("bullets/homing");
    bullet->Shoot(20, &prey->transform, kUp);
    // In 30 frames the bullet flies 10 units and is still about 15 away, so it never passes the
    // target, which would turn the angle around for another reason.
    for (int frame = 0; frame < 30; ++frame) {
        AdvanceFrame();
        Vec2 way = prey->transform.Position() - bullet->transform.Position();
        EXPECT_LT(SignedAngle(bullet->transform.Up(), way), 0.1f)
            << "the target must stay ahead or to the right";
    }
}

TEST_F(Bullets, BladesStrikeAgainAndAgain) {
    Ref<Dummy> victim = Dummy::Place({0, 3}, "Player", 2);
    for (int life = 1; life <= 2; ++life) {
        Ref<RotateFrontBullet> blade = Spawn<RotateFrontBullet>("bullets/spin", {0, 3});
        blade->SetInfo(0.5f);
        // Without speed the blade stays on its victim, so further hits can come only from its
        // interval.
        blade->Shoot(0, kUp);
        AdvanceFrames(2);
        EXPECT_EQ(victim->taken.size(), 1u);
        AdvanceSeconds(2);
        // One hit on contact and four more in two seconds, one every 0.5 seconds.
        EXPECT_EQ(victim->taken.size(), 5u);
        blade->Destroy(); // the next round reuses the blade from the pool, perhaps with its collider off
        victim->taken.clear();
    }
}

TEST_F(Bullets, BombsBlowUpOnceWhereTheyWereSent) {
    Ref<Dummy> inside = Dummy::Place({2, 8}, "Player"), outside = Dummy::Place({5, 8}, "Player");
    Ref<BoomFrontBullet> bomb = Spawn<BoomFrontBullet>("bullets/mine");
    int arrived = 0;
    // At speed 10 the bomb arrives after 0.8 seconds, and its fuse of 0.5 ends at 1.3. At one
    // second it has therefore arrived but not exploded, and at 1.5 the blast is over.
    bomb->SetTarget({0, 8}).SetBoomRadius(2).SetMoveComplete([&] { ++arrived; }, 0.5f);
    bomb->Shoot(10, kUp);
    AdvanceSeconds(1);
    EXPECT_EQ(arrived, 1);
    EXPECT_EQ(inside->taken, Damages());
    AdvanceSeconds(0.5f);
    EXPECT_EQ(inside->taken, Damages{100});
    EXPECT_EQ(outside->taken, Damages());

    // A bomb explodes early when something touches it. The pool reuses the bomb, which must not explode a
    // second time.
    bomb = Spawn<BoomFrontBullet>("bullets/mine");
    // The target is the place where the bomb already is, so it arrives without being shot and its
    // fuse is burning when the toucher appears.
    bomb->SetTarget({0, 0}).SetMoveComplete({}, 0.5f);
    AdvanceFrames(2);
    Ref<Dummy> toucher = Dummy::Place({}, "Player");
    AdvanceFrames(2);
    EXPECT_EQ(toucher->taken.size(), 2u); // one hit by the touch, one by the blast
    // About 0.43 seconds of the old fuse were left at the early blast. The reused bomb stands
    // still, far from its target and the toucher, so only a leftover fuse could end it within the
    // next second.
    bomb = Spawn<BoomFrontBullet>("bullets/mine", {0, -5});
    bomb->SetTarget({0, 100});
    bomb->Shoot(0, kUp);
    AdvanceSeconds(1);
    EXPECT_TRUE(bomb->object.Active());
}

TEST_F(Bullets, ABombsFuseStandsStillInAPause) {
    Ref<Dummy> inside = Dummy::Place({2, 0}, "Player");
    // Thrown at its own place, the bomb arrives at once and the fuse of 0.5 seconds starts.
    Spawn<BoomFrontBullet>("bullets/mine")->Throw({0, 0}, 10, 3, 0.5f);
    AdvanceSeconds(0.3f);
    {
        // The clock stands still as long as this object lives, so the end of the block resumes it.
        // Without the five paused seconds the fuse has burned for 0.4 seconds at the first check
        // and 0.6 at the second.
        Hold pause = Clock::Slow(*loader, 0);
        AdvanceSeconds(5);
    }
    AdvanceSeconds(0.1f);
    EXPECT_EQ(inside->taken, Damages());
    AdvanceSeconds(0.2f);
    EXPECT_EQ(inside->taken, Damages{100});
}

TEST_F(Bullets, FusesBurnOnlyWhileUpdatesAreAllowed) {
    Ref<AutoExplosionBullet> bullet = Spawn<AutoExplosionBullet>("bullets/fuse");
    bullet->Shoot(1, kUp, 0, 0, 1);
    bullet->SetCanUpdate(false);
    // Three times as long as the fuse of one second. Neither the path nor the fuse may advance, so
    // the full second is still left afterwards: the bullet lives at 0.9 and is gone at 1.1.
    AdvanceSeconds(3);
    EXPECT_EQ(bullet->transform.Position(), Vec2());
    bullet->SetCanUpdate(true);
    AdvanceSeconds(0.9f);
    EXPECT_TRUE(bullet->object.Active());
    AdvanceSeconds(0.2f);
    EXPECT_FALSE(bullet->object.Active());
}

TEST_F(Bullets, ABombThatASatelliteCatchesDoesNotExplode) {
    // Two units from the satellite. A bomb thrown with the same numbers hits a dummy at this
    // distance in the pause test, so a blast at the satellite would be recorded.
    Ref<Dummy> ship = Dummy::Place({2, 4}, "Player");
    Ref<Object> satellite = Object::New("satellite");
    satellite->tag = "ShieldShip";
    satellite->layer = "Ship";
    satellite->transform.SetPosition({0, 4});
    satellite->Add<Collider>();
    Ref<BoomFrontBullet> bomb = Spawn<BoomFrontBullet>("bullets/mine");
    bomb->Throw({0, 20}, 10, 3, 0.5f);
    // The satellite is met after less than half a second. A bomb that flew past it would still be
    // on its way at y = 10, so an inactive bomb here means that it was caught.
    AdvanceSeconds(1);
    EXPECT_FALSE(bomb->object.Active());
    EXPECT_EQ(ship->taken, Damages());
}

} // namespace
