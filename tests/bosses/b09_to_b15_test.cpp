// Tests the special rules of B09 to B15. The attack table tests the number of their bullets and the damage.
#include "bosses/families/b09.h"
#include "bosses/families/b10.h"
#include "bosses/families/b11.h"
#include "bosses/families/b12.h"
#include "bosses/families/b13.h"
#include "bosses/families/b14.h"
#include "bosses/families/b15.h"
#include "bosses/mine_skill.h"
#include "combat/dummy.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "debug/b14_test.h"
#include "enemies/arena.h"
#include "enemies/skills/trap_call.h"
#include "engine/input/input.h"
#include "foundation/event_dispatcher.h"
#include <map>

// Gives the tests a boss that acts only on command. Meet comes first, because Start, Enrage and
// UntilItEnds work on the boss that it stored; calling it again replaces that boss. Tests that
// need a ship that can be hit, or a boss that fights by itself, skip Meet and spawn what they need
// directly.
class LastBosses : public Arena {
protected:
    // Spawns a boss and waits until it has flown in. Then the boss stays idle, so only the test starts its
    // attacks. The boss aims at the ship, but can't hit it, because the ship's colliders are off.
    void Meet(const std::string& name) {
        for (const Ref<Collider>& collider : ship->object.AllInChildren<Collider>())
            collider->SetEnabled(false);
        boss = Spawn("bosses/" + name)->Get<BossBase>();
        // Has to be set before the wait below, since the idle time starts when the boss has flown
        // in. Tests that want the boss to choose an attack itself set it back to 0 and call
        // StartIdleAfterAppear.
        boss->idleTimeAfterAppear = 1000;
        Until([&] { return boss->stateController.CurrentState() == "Idle"; });
        ship->transform.SetPosition({0, -15});
    }
    // Starts the child skill with this name without going through the boss's idle state. The
    // reference comes back after Attack() has run, so a test that edits the data relies on the
    // skill reading them later. A wrong S throws std::bad_cast.
    template <class S = Skill> S& Start(const char* name) {
        Ref<Skill> skill = boss->object.Find(name)->Get<Skill>();
        boss->bossAttack->SetCurrentAttack(skill);
        boss->bossAttack->Attack();
        return dynamic_cast<S&>(*skill);
    }
    void Enrage() {
        boss->ChangeToNextPhase();
        Until([&] { return boss->stateController.CurrentState() == "Rage"; });
    }
    void UntilItEnds() {
        Until([&] { return !boss->bossAttack->currentAttack; });
    }
    // Objects that went back to the pool can still hang below the loader. Without the filter they
    // would be counted as if they were in play.
    template <class T> std::vector<Ref<T>> OnField() const {
        std::vector<Ref<T>> found = loader->object.AllInChildren<T>(false);
        std::erase_if(found, [](const Ref<T>& thing) { return !PoolManager::HasSpawned(thing->object); });
        return found;
    }

    Ref<BossBase> boss;
};

TEST_F(LastBosses, TheBullMarksWhereItWillRushAndStaysInView) {
    Meet("b09");
    boss->transform.SetPosition({0, -15});
    const Vec2 place{1, -6}; // the ship is above the bull, so the bull moves back toward the lower edge
    ship->transform.SetPosition(place);
    // Keeps a reference to the mark itself, so the loop below sees it being switched on, moved and
    // switched off.
    Object& mark = *Start<B09Skill3AttackComponent>("blasts").reach;
    int marked = 0;
    // Adds 1 for each frame in which the mark lies on the ship's place, and stops once the mark
    // has been seen there and is hidden again. So the final check asks for more than 60 frames,
    // and the view check runs in each frame on the way.
    Until([&] {
        EXPECT_TRUE(BorderHelper::IsInsideView(boss->transform.Position()));
        marked += mark.Active() && Distance(mark.transform.Position(), place) < 0.01f;
        return marked && !mark.Active();
    });
    EXPECT_GT(marked, 60) << "the mark shows during the aim, the rush and the wait for the explosion";
}

TEST_F(LastBosses, TheBullsHeadReturnsToItsPlaceAfterARush) {
    Meet("b09");
    const Transform& head = boss->object.Find("head")->transform;
    // A copy, while head is a reference to the live transform. The comparisons below would mean
    // nothing if place moved along with the head.
    const Vec2 place = head.LocalPosition();
    Start("blasts");
    UntilItEnds();
    EXPECT_EQ(head.LocalPosition(), place);
    Enrage();
    UntilItEnds();
    EXPECT_EQ(head.LocalPosition(), place);
}

TEST_F(LastBosses, TheBullsShotsAndMinesDisappearWhenItDies) {
    for (const char* skill : {"breath", "mines"}) {
        // The boss dies in each round, so each skill needs a new one.
        Meet("b09");
        Start(skill);
        AdvanceSeconds(2.8f);
        // Proves that there is something to remove. Without it, the check for an empty field after
        // the death could pass for a skill that never fired.
        EXPECT_GE(OnField<BulletBase>().size(), 8u) << skill;
        // Placed just before the kill and large enough to cover the field, so it records only what
        // still hurts after the death.
        Ref<Dummy> field = Dummy::Place({}, "Player", 60);
        Kill(*boss);
        // Runs the boss's update by hand, so the bullets must be gone before the next frame of the
        // game.
        boss->Updating();
        EXPECT_TRUE(OnField<BulletBase>().empty()) << skill;
        // The body of the boss lies inside the large dummy. Its contact damage would be recorded
        // too, so its collider is switched off.
        boss->bossHitbox->ActiveCollider(false);
        AdvanceSeconds(4);
        EXPECT_TRUE(field->taken.empty()) << skill;
        // Otherwise the dummy would catch the bullets of the next round.
        field->object.Destroy();
    }
}

TEST_F(LastBosses, TheBullsChargeHurtsOnlyInItsLane) {
    Meet("b09");
    Enrage();
    const Laser& lane = *boss->object.Find("way")->Get<Laser>();
    Until([&] { return boss->object.Find("light-middle")->Active(); });
    // Places a tiny dummy 15 units ahead of the boss, on its -Up side, and shifted sideways from
    // the middle of the lane.
    auto beside = [&](float aside) {
        const Transform& body = boss->transform;
        return Dummy::Place(body.Position() - body.Up() * 15 + body.Right() * aside, "Player", 0.05f);
    };
    // The two dummies stand close to the edge on either side of it. With a lane 4 wide they are
    // 1.6 and 2.1 from the middle, so a small error in the width already fails the test.
    Ref<Dummy> inside = beside(lane.size / 2 - 0.4f), outside = beside(lane.size / 2 + 0.1f);
    Until([&] { return boss->transform.Position().y > 18; });
    EXPECT_FALSE(inside->taken.empty());
    EXPECT_TRUE(outside->taken.empty());
    Until([&] { return !lane.object.Active(); });
    EXPECT_GT(boss->transform.Position().y, 18) << "the warning line is hidden before the bull flies back";
}

TEST_F(LastBosses, ARestingBallHitsAShipThatEntersItAndThenPauses) {
    Meet("b10");
    auto& zones = Start<B10Skill2AttackComponent>("zones");
    // One ball that outlives the test. With more balls or a shorter life the hits below couldn't
    // be counted exactly.
    zones.attackDatas[0].numberShot = 1;
    zones.attackDatas[0].lifeTime = 60;
    AdvanceSeconds(5);
    Vec2 ball = OnField<B10LightningBallBullet>().at(0)->transform.Position();
    Ref<Dummy> visitor = Dummy::Place({50, 50}, "Player");
    // Each visit is short enough for one hit, and each absence is slightly longer than the pause
    // between hits. So the ball must be ready again each time, and the count grows by exactly one.
    for (size_t visit = 1; visit <= 10; ++visit) {
        visitor->transform.SetPosition(ball);
        AdvanceSeconds(0.05f);
        visitor->transform.SetPosition({50, 50});
        AdvanceSeconds(zones.deltaAttack + 0.07f);
        EXPECT_EQ(visitor->taken.size(), visit);
    }
    visitor->transform.SetPosition(ball);
    // A dummy that stays is hit on entry and after one and two pauses. That makes 3 hits in 2.5
    // pauses, and 13 with the 10 visits.
    AdvanceSeconds(2.5f * zones.deltaAttack);
    EXPECT_EQ(visitor->taken.size(), 13u);
}

TEST_F(LastBosses, TheQueensPairsStayAfterHerDeathAndDieTogether) {
    Meet("b10");
    Start("pairs");
    UntilItEnds();
    Kill(*boss);
    // Until() keeps the ship from firing at the pair.
    Until([&] { return loader->EnemyCount() == 2; });
    // The pair must still be there after two seconds, so it doesn't merely outlast the boss by a
    // few frames.
    AdvanceSeconds(2);
    ASSERT_EQ(loader->EnemyCount(), 2);
    EXPECT_TRUE(FindLive<LightningLine>());
    // Only one of the two is killed. The count of 0 shows that the partner dies with it, and the
    // lightning between them must go as well.
    Kill(*loader->enemies.back());
    AdvanceSeconds(0.1f);
    EXPECT_EQ(loader->EnemyCount(), 0);
    EXPECT_FALSE(FindLive<LightningLine>());
}

TEST_F(LastBosses, InHerRageTheQueenStaysInTheCentreAndDoesntTurn) {
    Meet("b10");
    ship->transform.SetPosition({9, -8});
    AdvanceSeconds(1);
    Enrage();
    float heading = boss->transform.Rotation();
    // Makes sure that the boss really was turned toward the ship on the right. If it pointed
    // straight down, an unchanged heading would prove less.
    EXPECT_GT(-boss->transform.Up().x, 0.2f);
    ship->transform.SetPosition({-9, -8});
    AdvanceSeconds(3);
    EXPECT_EQ(boss->transform.Rotation(), heading);
    EXPECT_LT(boss->transform.Position().Length(), 0.01f);
}

TEST_F(LastBosses, TheMortarShellBurstsIntoARingAtTheShipsOldPlace) {
    Meet("b11");
    B11Shell& row = Start<B11Skill1AttackComponent>("mortar-shell").attackDatas[0];
    // Fields not named here take their defaults. With an attack of 1000 the shell deals 500, and
    // each child 0.3 of that, which gives the 150 checked below.
    row = {.childCount = 7, .damagePercentParent = 0.5f, .damagePercentChild = 0.3f};
    boss->enemyStat->atk.SetBaseValue(1000);
    UntilItEnds();
    // The ship leaves only after the shell has been fired. The ring must still open at {0, -15},
    // where the ship was.
    ship->transform.SetPosition({8, 0});
    Until([&] { return OnField<SpreadBullet>().empty(); });
    std::vector<float> angles;
    for (const Ref<FrontBullet>& shot : OnField<FrontBullet>()) {
        EXPECT_LT(Distance(shot->transform.Position(), {0, -15}), 0.2f);
        EXPECT_EQ(shot->hitInfor.damage.Value(), 150);
        // Brings the angles into one turn, so -51 becomes about 309. The extra 0.01 keeps a
        // rotation just below zero near 0 instead of near 360; it shifts all angles alike and so
        // cancels in the difference.
        angles.push_back(std::fmod(shot->transform.Rotation() + 360.01f, 360.0f));
    }
    ASSERT_EQ(angles.size(), 7u);
    // The step between 7 shots is cut to a whole number: 360 / 7 gives 51, and six steps make 306.
    // An exact step would give about 308.6 and fail.
    EXPECT_NEAR(std::ranges::max(angles) - std::ranges::min(angles), 306, 0.1f);
}

TEST_F(LastBosses, APiercingShellDealsLessWithEachHit) {
    auto shell = loader->SpawnBullet<SpreadBullet>(LoadTemplate<SpreadBullet>("bosses/b11-shell"), {5, 12});
    shell->canPiercing = true;
    // Each hit takes away a quarter of the first damage, not of what is left: 100, 75, 50, 25 and
    // then nothing. A quarter of the rest would give 56 for the third dummy.
    shell->reducePiercingPercent = 0.25f;
    shell->SetHitInfor(100, nullptr, {});
    std::vector<Ref<Dummy>> row;
    for (float y : {9.0f, 6.0f, 3.0f, 0.0f, -3.0f})
        row.push_back(Dummy::Place({5, y}, "Player"));
    // The target lies beyond the fifth dummy. The shell is used up after four hits, so the
    // callback for the burst must not run.
    shell->Shoot({5, -6}, 1, [](Vec2) { ADD_FAILURE() << "a shell without hits left must not burst"; });
    AdvanceSeconds(1.2f);
    std::vector<std::vector<int>> taken, wanted = {{100}, {75}, {50}, {25}, {}};
    for (const Ref<Dummy>& target : row)
        taken.push_back(target->taken);
    EXPECT_EQ(taken, wanted);
}

TEST_F(LastBosses, ABulletWithHitPointsFliesOnUntilTheyFallBelowZero) {
    int atk = ship->characterStat->atk.Value();
    Ref<Dummy> first = Dummy::Place({5, 5}, "Player"), second = Dummy::Place({5, 2}, "Player");
    // The ship's attack is what a hit costs the boulder. With hp equal to it, 0 is left and the
    // boulder flies on; with one less, -1 is left and it disappears. In both rounds only the first
    // dummy is hurt.
    for (int hp : {atk, atk - 1}) {
        auto original = LoadTemplate<B12HPBulletBase>("bosses/b12-boulder");
        auto boulder = loader->SpawnBullet<B12HPBulletBase>(original, {5, 8});
        boulder->hp = hp;
        boulder->Initalize();
        boulder->Shoot(10, kDown);
        AdvanceSeconds(1);
        // Takes the list out and leaves an empty one, because both rounds use the same dummies.
        EXPECT_EQ(std::exchange(first->taken, {}).size(), 1u);
        EXPECT_TRUE(second->taken.empty());
        EXPECT_EQ(boulder->object.Active(), hp == atk);
        AdvanceSeconds(5);
        EXPECT_FALSE(boulder->object.Active());
    }
}

TEST_F(LastBosses, TheSmallMoonsAreReplacedAndDisappearWithTheBoss) {
    Meet("b12");
    float delay = boss->Get<B12Swarm>()->delaySpawn;
    EXPECT_TRUE(OnField<B12ChildBase>().empty());
    AdvanceSeconds(delay);
    size_t all = OnField<B12ChildBase>().size();
    ASSERT_GE(all, 2u);
    // The small moons don't count as enemies, so only the boss is counted.
    EXPECT_EQ(loader->EnemyCount(), 1);

    Kill(*OnField<B12ChildBase>()[0]);
    // One second after the death the gap must still be open. It closes only after the delay, and
    // then exactly one moon has come back.
    AdvanceSeconds(1);
    EXPECT_EQ(OnField<B12ChildBase>().size(), all - 1);
    AdvanceSeconds(delay);
    EXPECT_EQ(OnField<B12ChildBase>().size(), all);

    Ref<B12ChildBase> moon = OnField<B12ChildBase>()[0];
    // Called twice on purpose: the size must replace the earlier one. If the factors were
    // multiplied, the trail would have a width of 6 and not 2.
    for (float size : {3.0f, 2.0f})
        moon->ChangeStatWithEventValue(1, 1, size);
    EXPECT_FLOAT_EQ(moon->Get<B12ChildMove>()->moveTrail->widthMultiplier, 2);
    Kill(*boss);
    AdvanceSeconds(3);
    EXPECT_TRUE(OnField<B12ChildBase>().empty());
}

TEST_F(LastBosses, TheDarkMoonsAsteroidsDontHitIt) {
    Meet("b12");
    // Casts the rain many times and lets the boss move before each cast, so the asteroids come
    // down around it in different places.
    for (int cast = 0; cast < 12; ++cast) {
        boss->bossMove->StartMoveAfterAttack();
        Start("rain");
        UntilItEnds();
    }
    EXPECT_EQ(boss->characterHealth->GetPercentHPRemain(), 1);
}

TEST_F(LastBosses, AllDartsRushThroughOnePoint) {
    Meet("b12");
    // Only the darts may hit the dummy, because its hits are compared with their number.
    boss->Get<B12Swarm>()->canSpecialAttack = false;
    auto& darts = Start<B12Skill3AttackComponent>("darts");
    // Marks the ship's place at the time of the cast. The dummy is tiny, so a dart that passes a
    // little to the side doesn't count.
    Ref<Dummy> then = Dummy::Place(ship->transform.Position(), "Player", 0.05f);
    AdvanceSeconds(darts.delayAttack + darts.startAttackTime + 0.1f);
    // Moves the ship just after the rush has begun. Darts that still followed it would miss the
    // dummy.
    ship->transform.SetPosition({9, -15});
    UntilItEnds();
    EXPECT_EQ(int(then->taken.size()), darts.attackDatas[0].bulletCount);
}

TEST_F(LastBosses, ASignWarnsOfEachMeteor) {
    Meet("b12");
    Enrage();
    // For each meteor: the number of frames in which a sign warned of it, or -1 when it has come into view.
    std::map<const Object*, int> warned;
    int came = 0;
    Until([&] {
        for (const Ref<B12ChildHitbox>& meteor : OnField<B12ChildHitbox>()) {
            int& frames = warned[&meteor->object];
            // Outside the view the count grows by one in each frame that shows a sign. Starting
            // from max(frames, 0) lets an object that comes back from the pool begin again at 0
            // after its earlier -1.
            if (BorderHelper::IsOutBound(meteor->transform.Position(), meteor->Get<Collider>()->radius)) {
                frames = std::max(frames, 0) + !OnField<TrapWarning>().empty();
            } else if (frames >= 0) {
                // The first frame in view checks the count and replaces it with -1, so the same
                // meteor isn't checked again in later frames.
                EXPECT_GE(std::exchange(frames, -1), 30);
                ++came;
            }
        }
        return !boss->isInRageStatus;
    });
    // Keeps the test from passing when few meteors or none have appeared.
    EXPECT_GE(came, 10);
}

TEST_F(LastBosses, EachHitShowsAFadingCopyOfTheIceHalf) {
    Meet("b13");
    for (int hit = 0; hit < 2; ++hit)
        boss->bossHitbox->TakeHitDamage(1, {}, {}, HitType::Normal);
    AdvanceSeconds(0.15f);
    Photograph("b13-hit");
    EXPECT_EQ(OnField<SpreadEnemyHitEffect>().size(), 2u);
    AdvanceSeconds(1);
    EXPECT_TRUE(OnField<SpreadEnemyHitEffect>().empty());
}

TEST_F(LastBosses, TheTornHalvesLeaveTheFieldWhereverTheShipIs) {
    Meet("b13");
    // Leaves the boss only one skill to choose, so its own state machine must start "walls".
    boss->bossAttack->skillAttacks = {boss->object.Find("walls")->Get<Skill>()};
    for (Vec2 place : {Vec2{9, 10}, Vec2{-9, 16}}) {
        ship->transform.SetPosition(place);
        AdvanceSeconds(1); // the boss turns to the ship
        // Ends the long idle time that Meet set. The boss then enters its Attack state by itself,
        // which Start would bypass.
        boss->idleTimeAfterAppear = 0;
        boss->StartIdleAfterAppear();
        Until([&] { return boss->stateController.CurrentState() == "Attack"; });
        AdvanceSeconds(2.1f);
        Photograph(Format("b13-halves-{0}", place.x > 0));
        const B13Base& torn = *boss->Get<B13Base>();
        // Both halves must be more than 4 units outside the side borders, whichever way the boss
        // was turned.
        for (const Ref<Transform>& half : {torn.fireBody, torn.iceBody})
            EXPECT_GT(std::abs(half->Position().x), ConfigIngameData::borderW / 2 + 4);
        UntilItEnds();
    }
}

TEST_F(LastBosses, TheIdolDoesntTurnDuringAPattern) {
    Meet("b14");
    boss->idleTimeAfterAppear = 0;
    boss->StartIdleAfterAppear();
    Until([&] { return boss->stateController.CurrentState() == "Attack"; });
    // Read once the attack has begun, since the boss may still turn before that. The ship then
    // moves aside, and the heading must stay exactly equal.
    float axis = boss->transform.Rotation();
    ship->transform.SetPosition({9, -5});
    UntilItEnds();
    EXPECT_EQ(boss->transform.Rotation(), axis);
}

TEST_F(LastBosses, TheTestScenesKeysSpawnTheIdolsNodesAndGunUnit) {
    Meet("b14");
    // Removes the boss that Meet spawned, so the enemies counted at the end come from the keys
    // alone.
    boss->SelfDestruction();
    Ref<B14Test> keys = Copy(*LoadTemplate("debug/b14-test"))->Get<B14Test>();
    // Stands in the ship's place to record the damage, because Meet has switched off the ship's
    // colliders.
    Ref<Dummy> target = Dummy::Place(ship->transform.Position(), "Player", 2);
    Input::PressKey("G");
    AdvanceSeconds(1.5f);
    Photograph("b14-nodes");
    AdvanceSeconds(2);
    // Exactly one hit is allowed. Taking the list out also empties it for the second key.
    EXPECT_EQ(std::exchange(target->taken, {}), std::vector{keys->atk});
    EXPECT_LT(Distance(keys->e[1]->transform.Position(), {0, -25}), 0.01f);

    Input::PressKey("H");
    Until([&] { return !target->taken.empty(); });
    Photograph("b14-child");
    EXPECT_EQ(target->taken, std::vector{keys->atk}) << "only the unit's first gun hurts";
    Ref<B14ChildBase> unit = FindLive<B14ChildBase>();
    // Multiplies before it divides, because 35 / 100 alone would be 0 in whole numbers. With 200
    // hit points the unit loses 70.
    unit->characterHealth->HPReduce(keys->hp * 35 / 100);
    AdvanceSeconds(1);
    EXPECT_TRUE(unit->bossHitbox->IsInvulnerable());
    int ends = 0;
    // Counts the calls, because the end must be reported once and not again in the seconds after
    // the death.
    unit->onEndBossAttack = [&] { ++ends; };
    Kill(*unit);
    AdvanceSeconds(3);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(loader->EnemyCount(), 0);
}

TEST_F(LastBosses, TheLastBossKeepsItsHealthBarInARageAndItsWallThrowsShotsBack) {
    Meet("b15");
    std::vector<bool> told;
    // The listener writes into a local vector, so the order of the messages and any repeats are
    // kept for the comparisons below.
    EventDispatcher::AddListener<EventKey::OnBossRage>(
        &*loader, [&](const EventKey::OnBossRage& rage) { told.push_back(rage.isStart); });
    Enrage();
    // Both messages have already come when the Rage state is reached. The end of the rage later
    // adds a second false.
    EXPECT_EQ(told, std::vector({true, false}));
    Ref<B15WallShield> wall = OnField<B15WallShield>().at(0);
    EXPECT_NEAR(wall->transform.Position().x, 15, 0.2f);
    Until([&] { return !boss->isInRageStatus; });
    EXPECT_EQ(told, std::vector({true, false, false}));

    Ref<Dummy> enemy = Dummy::Place(wall->transform.Position());
    AdvanceSeconds(0.1f);
    auto& rage = dynamic_cast<B15RageAttackComponent&>(*boss->bossAttack->rageAttack);
    // Cut to a whole number once and then used twice: for the enemy that stands in the wall, and
    // for each shot thrown back at the ship.
    int damage = int(rage.shieldAttackPercent * float(boss->enemyStat->atk.Value()));
    EXPECT_EQ(enemy->taken, std::vector{damage});

    HitInfor hit;
    // The hit is worth exactly the wall's full hit points. The first one leaves 0 and the wall
    // stands; the second takes it below 0. The ship is passed as the source of the hit.
    hit.SetInfor(int(rage.shieldHpPercent * float(boss->enemyStat->maxHP.Value())), nullptr, ship);
    wall->TakeHit(hit, {}, HitType::Normal);
    EXPECT_FALSE(wall->explosionBullet->object.Active()) << "a wall breaks only below 0 hit points";
    wall->TakeHit(hit, {}, HitType::Normal);
    int before = ship->characterHealth->CurrentHp();
    // Once the wall is broken, each further hit costs the ship the same fixed damage, however
    // strong the hit was.
    for (int shots = 1; shots <= 3; ++shots) {
        wall->explosionBullet->TakeHit(hit, {}, HitType::Normal);
        EXPECT_EQ(ship->characterHealth->CurrentHp(), before - shots * damage);
    }
    AdvanceSeconds(1.05f);
    EXPECT_FALSE(wall->explosionBullet->object.Active());
    AdvanceSeconds(1);
    EXPECT_FALSE(wall->object.Active());
}

TEST_F(LastBosses, NothingHurtsTheIdolsCoreWhileAPetalIsLeft) {
    // The boss fights by itself in this test, and the ship has to survive until the last petal is
    // gone.
    ship->Get<ShipHitbox>()->invulnerableCheat = true;
    Ref<B14Base> idol = Spawn("bosses/b14")->Get<B14Base>();
    float bar = 1;
    idol->characterHealth->onHpChanged.Add(&*idol, [&](int, float share) { bar = share; });
    B14Piece& petal = *idol->b14Children.front();
    HitInfor hit;
    // Worth exactly the petal's remaining health, so one hit brings it to 0 and only the next one
    // breaks it.
    hit.SetInfor(petal.Hp());
    int core = idol->characterHealth->CurrentHp();
    petal.TakeHit(hit, {}, HitType::Normal);
    EXPECT_TRUE(petal.Stands()) << "a petal breaks only below 0 hit points";
    petal.TakeHit(hit, {}, HitType::Normal);
    EXPECT_FALSE(petal.Stands());
    // Measured in units of this petal's health, all parts add up to 5 + 1.4 = 6.4. Losing one unit
    // leaves 1 - 1 / 6.4, about 0.844.
    EXPECT_NEAR(bar, 1 - 1 / (5 + 7 / 5.0f), 0.001f) << "the bar shows the sum of all parts";

    // In each second the core is hit first and must lose nothing, then each petal that still
    // stands is hit. The limit of 100 stops the test if the core never becomes open to damage.
    for (int seconds = 0; !idol->CanHitDamage(); ++seconds) {
        ASSERT_LT(seconds, 100);
        idol->bossHitbox->TakeHit(hit, {});
        EXPECT_EQ(idol->characterHealth->CurrentHp(), core);
        for (const Ref<B14Piece>& other : idol->b14Children)
            if (other->Stands())
                other->TakeHit(hit, {}, HitType::Normal);
        AdvanceSeconds(1);
    }
    EXPECT_EQ(idol->CurrentPhaseIndex(), 2u) << "each rage came before the last petal fell";
    idol->bossHitbox->TakeHit(hit, {});
    EXPECT_LT(idol->characterHealth->CurrentHp(), core);
}

TEST_F(LastBosses, TheIdolsPetalsComeBackIntoViewOnlyInTheirRing) {
    Meet("b14");
    ship->transform.SetPosition({0, 5});
    Enrage();
    const B14Base& idol = *boss->Get<B14Base>();
    auto inView = [](const Ref<B14Piece>& petal) {
        return petal->object.Active() && BorderHelper::IsInsideView(petal->transform.Position());
    };
    // Two waits are needed: the petals start in view, so the second wait alone would end at once
    // and check the ring too early.
    Until([&] { return std::ranges::none_of(idol.b14Children, inView); });
    Until([&] { return std::ranges::any_of(idol.b14Children, inView); });
    EXPECT_TRUE(idol.ring->Enabled());
}

TEST_F(LastBosses, TheTornFaceIsWholeAgainAfterAnInterruptedAttack) {
    Ref<BossBase> face = Spawn("bosses/b13")->Get<BossBase>();
    face->idleTimeAfterAppear = 60; // the boss stays idle, so only the test starts its attacks
    BossAttack& attack = *face->bossAttack;
    const Transform& half = face->object.Find("fire")->transform;
    const Transform& body = face->object.Find("hull")->transform;
    for (const Ref<Skill>& skill : attack.skillAttacks) {
        attack.SetCurrentAttack(skill);
        attack.Attack();
        AdvanceSeconds(3);
        // Three seconds into an attack the main collider is off, except during "mines". This shows
        // that the attack had really changed the boss before it is interrupted.
        EXPECT_EQ(face->bossHitbox->myCollider->Enabled(), skill->object.name.Text() == "mines");
        // No frame passes between the stop and the checks, so StopAttack itself must put the
        // collider, the half and the hull back.
        attack.StopAttack();
        EXPECT_TRUE(face->bossHitbox->myCollider->Enabled());
        EXPECT_EQ(half.LocalPosition(), Vec2(-2.4f, 0));
        EXPECT_EQ(body.LocalScale(), Vec2(1, 1));
    }
}

TEST_F(LastBosses, AShipThatRestsInLightningIsHitTwiceASecond) {
    int hits = 0;
    // Enough health for the ship to survive all three parts of the test. The current value is set
    // separately after the maximum.
    ship->shipStat->maxHP.SetBaseValue(100'000, true);
    ship->characterHealth->SetCurrentHp(100'000);
    ship->characterHitbox->onTakeHit.Add(ship.Find(), [&] { ++hits; });
    const Vec2 place = ship->transform.Position();
    auto zones = LoadTemplate("bosses/b10")->Find("zones")->Get<B10Skill2AttackComponent>();
    auto ball = loader->SpawnBullet<B10LightningBallBullet>(
        LoadTemplate<B10LightningBallBullet>("bosses/b10-ball"), place);
    ball->SetHitInfor(7, nullptr, {});
    ball->SetInfo(zones->deltaAttack, 5.5f);
    ball->ShootAt(place, 0, 0);
    AdvanceSeconds(6);
    // Two hits a second would make about 12 in this time, so 9 leaves some room for the start and
    // the end.
    EXPECT_GE(hits, 9);

    hits = 0;
    auto wall = ::Spawn(LoadTemplate<LightningLine>("lightning/enemy"), &loader->content->object, place);
    wall->hitInfor.SetInfor(7, nullptr, {});
    wall->SetActive(true);
    for (int frame = 0; frame < 300; ++frame) {
        // Draws the line again in each frame with the ship at its middle, 5 units from both ends.
        wall->UpdatePosition(place - Vec2{5, 0}, place + Vec2{5, 0});
        AdvanceFrame();
    }
    EXPECT_GE(hits, 9);
    // Switched off before the last part, which expects exactly one hit from the hunter.
    wall->SetActive(false);

    for (int life = 1; life <= 2; ++life) { // the second hunter is the first one again, from the pool
        AdvanceSeconds(1);
        hits = 0;
        auto hunter =
            loader->SpawnBullet(LoadTemplate<LightningBallHomingBullet>("bosses/b10-hunter"), place);
        hunter->SetHitInfor(7, nullptr, {});
        AdvanceFrames(3);
        EXPECT_EQ(hits, 1);
        // Gives the hunter back to the pool, so the next round gets it again and shows whether it
        // can hit a second time.
        loader->RemoveBullet(*hunter);
    }
}

TEST_F(LastBosses, TheTornFaceIsNotHurtByItsOwnComets) {
    Meet("b13");
    boss->EndRage(); // this also removes the shield that the boss has after flying in
    const int hp = boss->characterHealth->CurrentHp();
    for (const char* comets : {"bosses/b13-comets-fire", "bosses/b13-comets-ice"}) {
        CallTrap(LoadTemplate<T01Base>(comets), 100);
        // Lets the comets come into being before the loop looks for them. They are then put onto
        // the boss, and three more frames give the collisions time to happen.
        AdvanceFrame();
        for (const Ref<T01PartBase>& comet : OnField<T01PartBase>())
            comet->transform.SetPosition(boss->transform.Position());
        AdvanceFrames(3);
    }
    EXPECT_EQ(boss->characterHealth->CurrentHp(), hp);
}

TEST_F(LastBosses, EachWallOfTheTornFaceRunsThroughTheShip) {
    // Away from both axes, so a wall through the middle of the field can't match either
    // coordinate.
    ship->transform.SetPosition({3, -11});
    loader->SpawnTrap(LoadTemplate<TrapBase>("bosses/b13-wall"), {})->Initialize();
    AdvanceSeconds(0.1f);
    Vec2 wall = FindLive<T02Laser>()->transform.Position();
    // A wall needs only one coordinate in common with the ship: the same x if it is vertical, the
    // same y if it is horizontal.
    EXPECT_TRUE(wall.x == 3 || wall.y == -11);
}

TEST_F(LastBosses, AShipHitByADartKnocksTheDartOutOfTheField) {
    Vec2 place = ship->transform.Position();
    auto dart =
        ::Spawn(LoadTemplate<B12ChildMove>("bosses/b12-dart"), &loader->content->object, place + kUp * 4);
    dart->Get<B12ChildHitbox>()->damage = 7;
    // The path leads from 4 units above the ship to far below it. The dart can end above the upper
    // border only if the hit threw it back.
    dart->StartMove(place + kDown * 20, 1);
    int before = ship->characterHealth->CurrentHp();
    AdvanceSeconds(1.5f);
    EXPECT_EQ(ship->characterHealth->CurrentHp(), before - 7);
    EXPECT_GT(dart->transform.Position().y, ConfigIngameData::borderH / 2);
}

TEST_F(LastBosses, MeteorsHurtAgainInTheNextRage) {
    Ref<BossBase> moon = Spawn("bosses/b12")->Get<BossBase>();
    moon->idleTimeAfterAppear = 60; // the boss stays idle, so only the test starts its attacks
    BossAttack& attack = *moon->bossAttack;
    // The second rage can get the same meteors from the pool. Their colliders must be on again,
    // although the first rage has used them.
    for (int rage = 0; rage < 2; ++rage) {
        attack.SetCurrentAttack(attack.rageAttack);
        attack.Attack();
        while (!FindLive<B12ChildHitbox>())
            AdvanceFrame();
        EXPECT_TRUE(FindLive<B12ChildHitbox>()->Get<Collider>()->Enabled());
        while (attack.isAttacking)
            AdvanceFrame();
        EXPECT_FALSE(FindLive<B12ChildHitbox>());
    }
}
