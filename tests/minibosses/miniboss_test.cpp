/*
 * Spawns minibosses into the test arena and checks, mostly frame by frame, their escorts, shields,
 * shared health, attacks and movement. Spawn returns the MinibossBase, while loader->enemies lists
 * everything that came with it. The tests depend on the order of that list: the spawned miniboss
 * or group comes first and its members follow. Values that must hold from the first frame are set
 * on the template before the spawn, others on the spawned copy. Tests with several rounds despawn
 * the enemies in between, so that one round can't influence the next.
 */
#include "combat/character_hitbox.h"
#include "combat/ingame_data.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"
#include "minibosses/mb01.h"
#include "minibosses/mb02.h"
#include "minibosses/mb03.h"
#include "minibosses/mb05.h"
#include "minibosses/mb09.h"
#include "minibosses/mb12.h"
#include "minibosses/mb15.h"
#include "minibosses/minion_escort.h"
#include "minibosses/phased_shield.h"
#include "minibosses/shared_skills.h"
#include "mods/take.h"
#include <set>

class Minibosses : public Arena {
protected:
    // Many tests wait for a long time under fire. The ship must survive that, because its death
    // would change the fight.
    Minibosses() { ship->Get<ShipHitbox>()->invulnerableCheat = true; }
    Ref<MinibossBase> Spawn(const char* name) {
        return Arena::Spawn(std::string("minibosses/") + name)->Get<MinibossBase>();
    }
    size_t Enemies() const { return loader->enemies.size(); }
    // Attacks are told apart by the name of the object that holds the skill. Without a current
    // attack the result is empty, so a wait for `!= "rush"` also ends when the rush is over and
    // nothing has followed yet.
    static std::string_view Attack(const EnemyBase& miniboss) {
        Ref<Skill> skill = miniboss.Get<SkillAttack>()->currentAttack;
        return skill ? skill->object.name.Text() : "";
    }
};

TEST_F(Minibosses, DeadMinionsAreReplacedTogetherAndSoonerIfFewAreLeft) {
    auto original = LoadTemplate<MinibossBase>("minibosses/mb16");
    // As long as the miniboss is idle, the ship doesn't fire at the escort.
    original->idleTimeAfterAppear = 100;
    MinionEscort& escort = *original->Get<MinionEscort>();
    // An equal minimum and maximum fix the size of the escort: one miniboss and four minions are
    // the five enemies expected below.
    escort.limitRange = {4, 4};
    escort.delaySpawn = 6;
    Ref<MinibossBase> miniboss = Spawn("mb16");
    AdvanceFrame();
    ASSERT_EQ(Enemies(), 5u);
    // The miniboss is first in the list, so the last enemy is a minion.
    Kill(*loader->enemies.back());
    AdvanceSeconds(1);
    Kill(*loader->enemies.back());
    // Both dead enemies are replaced 4.5 s after the second death: 3/4 of delaySpawn.
    AdvanceSeconds(4.4f);
    // This is 5.4 s after the first death and 4.4 s after the second. It shows that the second
    // death restarted the wait and that no minion returns alone.
    EXPECT_EQ(Enemies(), 3u);
    AdvanceSeconds(0.2f);
    EXPECT_EQ(Enemies(), 5u);

    Kill(*miniboss);
    AdvanceFrame();
    // The ship would otherwise shoot at the remaining minions, and the count below would be too
    // low.
    ship->Get<ShipAttack>()->ChangeStateShot(false);
    Kill(*loader->enemies.back());
    // Longer than the full delaySpawn of 6 s, so a refill would have shown by now. Of the four
    // minions, one was just killed and three must be left.
    AdvanceSeconds(7);
    EXPECT_EQ(Enemies(), 3u) << "the escort stays after the miniboss's death, but is never refilled";
}

TEST_F(Minibosses, AShieldProtectsOneSecondLongerThanItIsVisible) {
    Ref<MinibossBase> miniboss = Spawn("mb05");
    // Hits the miniboss directly, without a bullet, and tells whether it lost hit points. A hit
    // that the shield absorbs gives false.
    auto hurt = [&](int damage) {
        HitInfor hit;
        hit.SetInfor(damage);
        int before = miniboss->characterHealth->CurrentHp();
        miniboss->characterHitbox->TakeHit(hit, {});
        return miniboss->characterHealth->CurrentHp() < before;
    };
    AdvanceFrame();
    // The hit takes 31 % of the full health, which is enough to raise the first shield. The 35 %
    // hit further down leaves about 34 % and raises the second.
    EXPECT_TRUE(hurt(int(0.31f * float(miniboss->enemyStat->maxHP.Value()))));
    AdvanceFrame();
    Ref<Shield> shield = miniboss->Get<PhasedShield>()->shield;
    EXPECT_TRUE(shield->object.Active());
    // At 3.8 s the shield is already invisible but still absorbs the hit of 10. At 4.1 s the same
    // hit must get through.
    AdvanceSeconds(3.8f);
    EXPECT_FALSE(shield->object.Active());
    EXPECT_FALSE(hurt(10));
    AdvanceSeconds(0.3f);
    EXPECT_TRUE(hurt(10));

    // The run ends while the second shield fades. The next run's miniboss is the same copy, from the pool.
    EXPECT_TRUE(hurt(int(0.35f * float(miniboss->enemyStat->maxHP.Value()))));
    AdvanceSeconds(3.1f);
    EXPECT_TRUE(shield->object.Active());
    loader->DespawnAllEnemy(true);
    // `shield` belongs to this copy. With another copy from the pool, the check below would look
    // at the wrong shield.
    ASSERT_EQ(Spawn("mb05"), miniboss);
    AdvanceFrame();
    // The fade that was interrupted by the despawn must not leave the shield visible on the reused
    // miniboss.
    EXPECT_FALSE(shield->object.Active());
}

// Otherwise its escort or its twin would fly between its body and its face.
TEST_F(Minibosses, NoOtherEnemyIsDrawnBetweenThePartsOfAMiniboss) {
    Spawn("mb03"); // with an escort
    Spawn("mb15"); // a pair
    AdvanceFrame();
    // Collects the distinct sorting orders of an enemy's renderers on the "Enemy" layer. The set
    // is sorted, so its first and last elements are the limits of the range that the enemy
    // occupies.
    auto orders = [](const CharacterBase& enemy) {
        std::set<int> found;
        for (const Ref<Renderer>& part : enemy.object.AllInChildren<Renderer>())
            if (part->sortingLayer == "Enemy")
                found.insert(part->order);
        return found;
    };
    ASSERT_EQ(Enemies(), 6u);
    for (const Ref<CharacterBase>& miniboss : loader->enemies)
        for (const Ref<CharacterBase>& other : loader->enemies) {
            // Only minibosses need a range to themselves, but they need it against every other
            // enemy, minions included.
            if (other == miniboss || !miniboss->Get<MinibossBase>())
                continue;
            // The comparison is strict: a part of another enemy that has the same order as the
            // lowest or highest part fails too. With own orders 10 to 14, another enemy may use 9
            // or 15, but not 10.
            std::set<int> own = orders(*miniboss);
            for (int order : orders(*other))
                EXPECT_TRUE(order < *own.begin() || order > *own.rbegin())
                    << other->object.name.Text() << " in " << miniboss->object.name.Text();
        }
}

// The group has one bar, which shows the hit points that all members have left.
TEST_F(Minibosses, AGroupSharesABarAndAReward) {
    // Count the events for the arrival and the departure of a miniboss. Three enemies come, but
    // the group must send one event of each kind.
    int came = 0, went = 0;
    float left = 1;
    EventDispatcher::AddListener<EventKey::OnMinibossSpawnParam>(
        &*loader, [&](const EventKey::OnMinibossSpawnParam& param) { ++(param.isSpawn ? came : went); });
    Ref<MinibossBase> group = Spawn("mb09");
    group->characterHealth->onHpChanged.Add(&*loader, [&](int, float share) { left = share; });
    ASSERT_EQ(Enemies(), 3u);
    // Index 0 is the group itself. After this death the list closes up, so index 1 is then the
    // other member and the same line can kill it too.
    Kill(*loader->enemies[1]);
    AdvanceFrame();
    // One of two members with equal hit points is left, hence one half.
    EXPECT_FLOAT_EQ(left, 0.5f);
    EXPECT_EQ(Enemies(), 2u);
    Kill(*loader->enemies[1]);
    // Nothing kills the group object here. It must leave by itself within two frames after its
    // last member.
    AdvanceFrames(2);
    EXPECT_EQ(Enemies(), 0u);
    EXPECT_EQ(came, 1);
    EXPECT_EQ(went, 1);
}

TEST_F(Minibosses, DealAShareOfTheirAttackAndSomeApplyTheShareTwice) {
    // The null pointer only carries a type: it selects which skill component is searched for in
    // the miniboss.
    auto damage = [&](const char* name, auto skill) {
        Ref<MinibossBase> miniboss = Spawn(name);
        auto stream = miniboss->object.GetInChildren<std::remove_pointer_t<decltype(skill)>>();
        miniboss->enemyStat->atk.SetBaseValue(100);
        stream->damagePercent = 1.5f;
        SkillAttack& attack = *miniboss->Get<SkillAttack>();
        attack.SetCurrentAttack(stream);
        attack.Attack();
        // The bullet can come some frames after the start of the attack.
        while (!FindLive<FrontBullet>())
            AdvanceFrame();
        int dealt = FindLive<FrontBullet>()->hitInfor.damage.Value();
        // Without this cleanup, FindLive could return a bullet of the previous miniboss in the
        // next call.
        loader->DespawnAllEnemy(true);
        loader->DespawnAllBullet();
        return dealt;
    };
    // An attack of 100 with a share of 1.5 gives 150. If the share is applied twice, it gives 100
    // * 1.5 * 1.5 = 225.
    EXPECT_EQ(damage("mb02", (StreamSkill*)nullptr), 150);
    EXPECT_EQ(damage("mb05", (MB05Skill02AttackComponent*)nullptr), 225);
}

TEST_F(Minibosses, TheTwinsKeepTheirOwnStatsAndTheirHalvesJoinTheGroup) {
    // The fixture's own Spawn hides this one and takes no second argument. Despite the 4 given
    // here, the twins must have exactly childHP and atkInit, as checked below.
    Ref<EnemyBase> group = Arena::Spawn("minibosses/mb01", 4);
    float left = 1;
    group->characterHealth->onHpChanged.Add(&*loader, [&](int, float share) { left = share; });
    ASSERT_EQ(Enemies(), 3u);
    Ref<MB01Base> twin = loader->enemies[1]->Get<MB01Base>();
    // childHP describes the next generation: the group's value is for a twin, the twin's value is
    // for one of its halves.
    int whole = group->Get<MB01ParentBase>()->childHP, half = twin->childHP;
    EXPECT_EQ(twin->characterHealth->CurrentHp(), whole);
    EXPECT_EQ(twin->enemyStat->atk.Value(), twin->enemyStat->atkInit);
    EXPECT_NE(twin->transform.Position(), loader->enemies[2]->transform.Position());

    Kill(*twin);
    AdvanceFrame();
    // The group, the other twin and the two halves of the dead twin.
    ASSERT_EQ(Enemies(), 4u);
    EXPECT_EQ(loader->enemies.back()->characterStat->atk.Value(), twin->childDamage);
    // The halves count in the total only once they have appeared. If a twin has 100 hit points and
    // a half has 50, then 100 + 2 * 50 = 200 are left of 2 * 100 + 2 * 50 = 300, so the bar shows
    // two thirds.
    EXPECT_FLOAT_EQ(left, float(whole + 2 * half) / float(2 * whole + 2 * half));
    // Five kills: the two halves that are there, the second twin and its own two halves. The group
    // must stay active until the last of them dies.
    for (int kills = 0; kills < 5; ++kills) {
        EXPECT_TRUE(group->object.Active());
        Kill(*loader->enemies.back());
        AdvanceFrames(2);
    }
    EXPECT_EQ(Enemies(), 0u);
}

TEST_F(Minibosses, MinibossesThatNeverRestLetTheShipFireAtOnce) {
    for (const char* name : {"mb01", "mb15"}) {
        // Each round starts with the gun off and no bullets, so a bullet found after 0.4 s was
        // fired in this round.
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        loader->DespawnAllBullet();
        Spawn(name);
        AdvanceSeconds(0.4f);
        EXPECT_TRUE(FindLive<BulletBase>()) << name;
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Minibosses, MB03RushesForAtLeastItsAimTimeAndThenFiresAStream) {
    Ref<MinibossBase> mb03 = Spawn("mb03");
    mb03->object.GetInChildren<MB03Skill01AttackComponent>()->aimTime = 1.5f;
    // The aim time was set on the spawned copy above, before its first rush, so this rush already
    // uses it.
    Until([&] { return Attack(*mb03) == "rush"; });
    Vec2 start = mb03->transform.Position();
    AdvanceSeconds(0.2f);
    EXPECT_NEAR(Distance(mb03->transform.Position(), start), 0.2f * mb03->Get<MB03Move>()->attackMoveSpeed,
                0.4f);
    // A knockback in the middle of the rush must not change its length. Of the 1.5 s, 0.2 s have
    // passed, so 1.3 s must remain.
    mb03->enemyMove->Knockback(ship->transform.Position());
    EXPECT_NEAR(Until([&] { return Attack(*mb03) != "rush"; }), 1.3f, 0.05f);
    EXPECT_EQ(Attack(*mb03), "stream");
}

TEST_F(Minibosses, TheHelmsFaceDownWhileTheyFire) {
    // The ship stands far to the side, so a helm that aimed at it would clearly not face down.
    ship->transform.SetPosition({9, 0});
    Spawn("mb09");
    Ref<EnemyBase> helm = loader->enemies[1]->Get<EnemyBase>();
    Until([&] { return Attack(*helm) == "rings"; });
    AdvanceSeconds(1.5f);
    // An enemy faces along the negative of its up vector. The expected direction is about 1.8
    // degrees off the vertical.
    EXPECT_LT(Distance(-helm->transform.Up(), Vec2{0.03f, -0.97f}.Normalized()), 0.01f);
}

TEST_F(Minibosses, TwoOfAPairNeverFlyToTheSamePlace) {
    for (const char* name : {"mb09", "mb15"}) {
        Spawn(name);
        const EnemyMove& one = *loader->enemies[1]->Get<EnemyMove>();
        const EnemyMove& other = *loader->enemies[2]->Get<EnemyMove>();
        AdvanceFrames(2);
        int frames = 0;
        // Compares the destinations, not the positions: the two may still pass close to each other
        // on their way.
        auto near = [&] { return Distance(one.targetMovePoint, other.targetMovePoint) < 4; };
        // Ends at the first pair of close destinations, or after 30 s at 60 frames a second. The
        // check below tells the two cases apart.
        Until([&] { return near() || ++frames == 60 * 30; });
        EXPECT_FALSE(near()) << name;
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Minibosses, DriftBelowTheirHealthBar) {
    // Longer than the 300 s of the test, so the owl does nothing but drift.
    LoadTemplate<MinibossBase>("minibosses/mb05")->idleTimeAfterAppear = 1000;
    Ref<MinibossBase> owl = Spawn("mb05");
    Until([&] { return owl->stateController.CurrentState() == "Idle"; });
    float highest = -100;
    for (int frame = 0; frame < 60 * 300; ++frame) {
        // Repeated in each frame, so that the gun can't stay on if something switches it on again.
        // The owl has to survive all five minutes.
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
        highest = std::max(highest, owl->transform.Position().y);
    }
    // The top of the collider, measured from the owl's position. This height must fit under the
    // upper border with the strip for the health bar taken off.
    float head = std::ranges::max(owl->Get<Collider>()->points, {}, &Vec2::y).y;
    EXPECT_LE(highest + head, ConfigIngameData::borderH / 2 - GuardianMove::kHeadBar);
}

TEST_F(Minibosses, AWallShieldDoesntPushTheSpiderOutOfView) {
    Take(*ship, "wall-shield");
    Ref<MinibossBase> spider = Spawn("mb12");
    // With the ring as its only skill, the spider can't move on to another attack.
    spider->Get<SkillAttack>()->skillAttacks = {spider->object.GetInChildren<MB12Skill02AttackComponent>()};
    spider->enemyStat->maxHP.SetBaseValue(1000000, true);
    // A higher maximum alone doesn't fill the current hit points. The spider must outlive a minute
    // of fire.
    spider->characterHealth->AddFullHP();
    Until([&] { return Attack(*spider) == "ring"; });
    for (int frame = 0; frame < 60 * 60; ++frame) {
        AdvanceFrame();
        // An ASSERT, so that the test stops at the first bad frame and names it.
        ASSERT_FALSE(BorderHelper::IsOutBound(spider->transform.Position(), -1)) << frame;
    }
}

TEST_F(Minibosses, TheSpidersRingStartsOnTheXAxisInStepsOfWholeDegrees) {
    Ref<MinibossBase> spider = Spawn("mb12");
    Ref<MB12Skill02AttackComponent> ring = spider->object.GetInChildren<MB12Skill02AttackComponent>();
    ring->dartCount = 7;
    spider->Get<SkillAttack>()->skillAttacks = {ring};
    Until([] { return bool(FindLive<RotateFrontBullet>()); });
    // The wait uses bulletSpeed as a number of seconds: after that time the darts are in their
    // places.
    AdvanceSeconds(ring->bulletSpeed + 0.05f);
    std::set<long> degrees;
    for (const Ref<RotateFrontBullet>& dart :
         loader->content->object.AllInChildren<RotateFrontBullet>(false)) {
        Vec2 way = dart->transform.Position() - spider->transform.Position();
        // atan2 gives -180 to 180 degrees. Adding 360 and taking the remainder maps -54 to 306,
        // and -0.4, which rounds to 360, to 0.
        degrees.insert(std::lround(std::atan2(way.y, way.x) * kDegrees + 360) % 360);
    }
    // 360 / 7 is 51.4, cut to 51. The last dart is therefore at 6 * 51 = 306, and the gap after it
    // is 54 degrees wide.
    EXPECT_EQ(degrees, (std::set<long>{0, 51, 102, 153, 204, 255, 306}));
}

TEST_F(Minibosses, TheSpeedOfTheSpidersRingDependsOnItsLastAngle) {
    Ref<MinibossBase> spider = Spawn("mb12");
    Ref<MB12Skill02AttackComponent> ring = spider->object.GetInChildren<MB12Skill02AttackComponent>();
    ring->dartCount = 1;
    // The first spin lasts attack2Time + timeRevoke = 3 seconds. It turns the ring by -270 degrees.
    ring->timeRotation = 2;
    ring->attack2Time = 2;
    ring->timeRevoke = 1;
    spider->Get<SkillAttack>()->skillAttacks = {ring};
    // There is a single dart, which starts at 0 degrees. One second after attack1Time, its angle
    // is therefore equal to the speed in degrees a second.
    auto spins = [&](float degreesASecond) {
        Until([] { return bool(FindLive<RotateFrontBullet>()); });
        AdvanceSeconds(ring->attack1Time + 1);
        Vec2 way = FindLive<RotateFrontBullet>()->transform.Position() - spider->transform.Position();
        EXPECT_NEAR(std::atan2(way.y, way.x) * kDegrees, degreesASecond, 4);
    };
    spins(-90);
    // Otherwise the next call would find the dart of the first ring.
    Until([] { return !FindLive<RotateFrontBullet>(); });
    spins(45);

    Kill(*spider); // in the middle of the spin
    AdvanceSeconds(3);
    ASSERT_EQ(Spawn("mb12"), spider) << "the pool reuses the dead spider";
    // The first speed again, -270 / 3: the angle at which the ring was interrupted must not
    // survive in the pool.
    spins(-90);
}

TEST_F(Minibosses, TheGunnersFlyInBeforeTheyShootButShootSoon) {
    // One fight could pass by luck, so the test repeats it.
    for (int fight = 0; fight < 10; ++fight) {
        Spawn("mb15");
        std::set<const CharacterBase*> shooters;
        for (int frame = 0; frame < 60 * 2.1f; ++frame) {
            AdvanceFrame();
            for (const Ref<CharacterBase>& enemy : loader->enemies)
                if (auto cycle = enemy->object.GetInChildren<MB15ChildAttack>();
                    cycle && cycle->lasers.front()->object.Active()) {
                    const Vec2 place = enemy->transform.Position();
                    // InView moves a point into the visible area. If it leaves the point where it
                    // is, the gunner has already arrived.
                    EXPECT_LT(Distance(place, enemy->Get<EnemyMove>()->InView(place)), 0.01f);
                    shooters.insert(enemy.Find());
                }
        }
        // The set counts each gunner once, however many frames it fires. Both must have fired
        // within 2.1 s.
        EXPECT_EQ(shooters.size(), 2u);
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Minibosses, TheGunnersFirstBurstIsShortAndTheOthersComeAtRandomIntervals) {
    float duration = Spawn("mb15")->Get<MB15ParentBase>()->duration;
    Ref<EnemyBase> gunner = loader->enemies[1]->Get<EnemyBase>();
    const MB15ChildAttack& cycle = *gunner->object.GetInChildren<MB15ChildAttack>();
    auto burns = [&] { return cycle.lasers.front()->object.Active(); };
    auto pauses = [&] { return !burns(); };
    EXPECT_LE(Until(burns), 2.1f);
    // The first burst lasts half a second instead of `duration`. The tolerance is a little more
    // than two frames.
    EXPECT_NEAR(Until(pauses), 0.5f, 0.04f);

    std::set<float> lengths;
    for (float side : {9.0f, -9.0f, 9.0f, -9.0f}) {
        Vec2 place = gunner->transform.Position();
        lengths.insert(Until(burns));
        EXPECT_GT(Distance(gunner->transform.Position(), place), 1) << "it moves during the pause";
        // The ship changes sides after the laser has started, so any turn measured below happens
        // during the burst.
        ship->transform.SetPosition({side, -15});
        float facing = gunner->transform.Up().x;
        EXPECT_NEAR(Until(pauses), duration, 0.04f);
        // The gunner faces along the negative of its up vector, so a turn to the right lowers
        // Up().x. With the ship at 9 and a change from 0 to -0.3, the product is 0.3 * 9 = 2.7.
        EXPECT_GT((facing - gunner->transform.Up().x) * side, 0) << "it turns while it burns";
    }
    EXPECT_GE(*lengths.begin(), cycle.delayAttack);
    EXPECT_LE(*lengths.rbegin(), cycle.delayAttack + 2.1f);
    // The set drops equal lengths, so four pauses must give at least three different values.
    EXPECT_GT(lengths.size(), 2u);
}

TEST_F(Minibosses, OnlyInTheEndlessModeTheMoonsOrToadsDeathRemovesAllEnemies) {
    for (GameMode mode : {GameMode::Conqueror, GameMode::Infinity})
        for (std::string name : {"mb13", "mb16", "mb17"}) {
            // Set before the spawn, so that the whole fight takes place in this mode.
            IngameData::currentGameMode = mode;
            Ref<MinibossBase> miniboss = Spawn(name.c_str());
            AdvanceFrame();
            Kill(*miniboss);
            AdvanceFrame();
            // True just for mb16 and mb17 in the Infinity mode. In the other cases some enemies
            // must outlive the miniboss.
            EXPECT_EQ(Enemies() == 0, mode == GameMode::Infinity && name != "mb13") << name;
            loader->DespawnAllEnemy(true);
        }
}
