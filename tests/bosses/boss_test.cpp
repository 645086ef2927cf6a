#include "bosses/boss_attack.h"
#include "bosses/boss_hitbox.h"
#include "bosses/families/b03.h"
#include "bosses/families/b12.h"
#include "bosses/families/b13.h"
#include "bosses/families/b14.h"
#include "bosses/families/b15.h"
#include "bosses/mini_shield.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"

class Boss : public Arena {
protected:
    Boss() {
        ship->Get<ShipHitbox>()->invulnerableCheat = true;
        boss = Spawn("bosses/b01")->Get<BossBase>();
        EventDispatcher::AddListener(EventKey::OnDefeatBoss, &*loader, [this] { ++defeats; });
    }
    void Until(std::string_view state) {
        for (int frames = 0; boss->stateController.CurrentState() != state; ++frames) {
            ASSERT_LT(frames, 60 * 40) << "it stays in " << boss->stateController.CurrentState();
            AdvanceFrame();
        }
    }
    void HitTo(int percent) {
        CharacterHealth& health = *boss->characterHealth;
        int wanted = boss->characterStat->maxHP.Value() * percent / 100;
        boss->characterHitbox->TakeHitDamage(health.CurrentHp() - wanted, {}, {}, HitType::Normal);
    }
    float HpPercent() const { return boss->characterHealth->GetPercentHPRemain() * 100; }

    Ref<BossBase> boss;
    int defeats = 0;
};

TEST_F(Boss, TheShipFiresWhenItsShieldFalls) {
    Until("Idle");
    EXPECT_TRUE(boss->bossHitbox->object.Find("shield")->Active());
    EXPECT_FALSE(ship->shipAttack->CanShot());
    Until("Attack");
    EXPECT_TRUE(ship->shipAttack->CanShot());
    AdvanceSeconds(1);
    EXPECT_FALSE(boss->bossHitbox->object.Find("shield")->Active());
}

TEST_F(Boss, OneHitAcrossTwoMilestonesBringsOneRageAndTheNextHitTheOther) {
    Until("Attack");
    HitTo(35);
    Until("Rage");
    EXPECT_EQ(boss->CurrentPhaseIndex(), 1u);
    boss->characterHitbox->TakeHit(boss->Get<EnemyHitbox>()->GetHitboxInfor(1000), {});
    EXPECT_NEAR(HpPercent(), 35, 0.1) << "nothing hurts it while it rages";
    Until("Idle");
    HitTo(34);
    Until("Rage");
    EXPECT_EQ(boss->CurrentPhaseIndex(), 2u);
    Until("Attack");
    HitTo(1);
    EXPECT_FALSE(boss->isInRageStatus) << "this is its last phase";
}

TEST_F(Boss, ItBreaksApartBeforeItIsGone) {
    Until("Attack");
    Kill(*boss);
    AdvanceSeconds(0.5f);
    EXPECT_EQ(defeats, 1);
    EXPECT_TRUE(boss->object.Active());
    AdvanceSeconds(2);
    EXPECT_FALSE(boss->object.Active());
    EXPECT_EQ(defeats, 1);

    boss = Spawn("bosses/b01")->Get<BossBase>();
    Until("Attack");
    Kill(*boss);
    AdvanceSeconds(0.5f);
    loader->DeSpawnAll(); // the run ends in the middle of it
    AdvanceSeconds(5);
    EXPECT_EQ(defeats, 2);
    EXPECT_EQ(PoolManager::InUse(), 0u);
}

class BossParts : public Arena {};

TEST_F(BossParts, TheLionsRingComesBackWhole) {
    Ref<B03Base> lion = Spawn("bosses/b03")->Get<B03Base>();
    AdvanceSeconds(1);
    for (const Ref<MiniShieldBase>& node : lion->shields)
        Kill(*node);
    AdvanceSeconds(lion->timeStagger - 0.5f);
    EXPECT_TRUE(lion->CanStagger());
    for (int frames = 0; frames < 60 && lion->CanStagger(); ++frames)
        AdvanceFrame();
    for (const Ref<MiniShieldBase>& node : lion->shields) {
        EXPECT_TRUE(node->object.Active());
        EXPECT_FLOAT_EQ(node->characterHealth->GetPercentHPRemain(), 1);
    }
}

TEST_F(BossParts, WhatIsLeftOfAWallThrowsTheShipsShotsBack) {
    Ref<B15Base> last = Spawn("bosses/b15")->Get<B15Base>();
    B15WallShield& wall = *last->b15WallShields.front();
    wall.EnableWallShield(100, 7);
    HitInfor hit;
    hit.SetInfor(100, nullptr, ship);
    wall.TakeHit(hit, {}, HitType::Normal);
    EXPECT_FALSE(wall.explosionBullet->object.Active()) << "with no hit points left it still stands";
    wall.TakeHit(hit, {}, HitType::Normal);
    int before = ship->characterHealth->CurrentHp();
    wall.explosionBullet->TakeHit(hit, {}, HitType::Normal);
    EXPECT_EQ(ship->characterHealth->CurrentHp(), before - 7);
    AdvanceSeconds(2);
    EXPECT_FALSE(wall.object.Active());
}

TEST_F(BossParts, NothingReachesTheIdolsFaceWhileAPetalStands) {
    ship->Get<ShipHitbox>()->invulnerableCheat = true;
    Ref<B14Base> idol = Spawn("bosses/b14")->Get<B14Base>();
    float bar = 1;
    idol->characterHealth->onHpChanged.Add(&*idol, [&](int, float share) { bar = share; });
    B14Piece& petal = *idol->b14Children.front();
    HitInfor hit;
    hit.SetInfor(petal.Hp());
    int core = idol->characterHealth->CurrentHp();
    petal.TakeHit(hit, {}, HitType::Normal);
    EXPECT_TRUE(petal.Stands()) << "with no hit points left it still stands";
    petal.TakeHit(hit, {}, HitType::Normal);
    EXPECT_FALSE(petal.Stands());
    EXPECT_NEAR(bar, 1 - 1 / (5 + 7 / 5.0f), 0.001f) << "the bar shows all parts together";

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

TEST_F(BossParts, WhateverCutsItsAttackShortTheTornFaceIsWholeAgain) {
    Ref<BossBase> face = Spawn("bosses/b13")->Get<BossBase>();
    face->idleTimeAfterAppear = 60; // it chooses nothing itself
    BossAttack& attack = *face->bossAttack;
    const Transform& half = face->object.Find("fire")->transform;
    const Transform& body = face->object.Find("hull")->transform;
    for (const Ref<Skill>& skill : attack.skillAttacks) {
        attack.SetCurrentAttack(skill);
        attack.Attack();
        AdvanceSeconds(3);
        EXPECT_EQ(face->bossHitbox->myCollider->Enabled(), skill->object.name.Text() == "mines");
        attack.StopAttack();
        EXPECT_TRUE(face->bossHitbox->myCollider->Enabled());
        EXPECT_EQ(half.LocalPosition(), Vec2(-2.4f, 0));
        EXPECT_EQ(body.LocalScale(), Vec2(1, 1));
    }
}

TEST_F(BossParts, EachWallOfTheTornFaceRunsThroughTheShip) {
    ship->transform.SetPosition({3, -11});
    loader->SpawnTrap(LoadTemplate<TrapBase>("bosses/b13-wall"), {})->Initialize();
    AdvanceSeconds(0.1f);
    Vec2 wall = FindLive<T02Laser>()->transform.Position();
    EXPECT_TRUE(wall.x == 3 || wall.y == -11);
}

TEST_F(BossParts, TheMoonsGoWithTheDarkOne) {
    ship->Get<ShipHitbox>()->invulnerableCheat = true;
    Ref<EnemyBase> moon = Spawn("bosses/b12");
    float delay = moon->Get<B12Swarm>()->delaySpawn;
    AdvanceSeconds(delay - 0.5f);
    EXPECT_EQ(loader->EnemyCount(), 1);
    AdvanceSeconds(1);
    int all = loader->EnemyCount();
    EXPECT_GE(all, 3);
    Kill(*loader->enemies.back());
    AdvanceSeconds(1);
    EXPECT_EQ(loader->EnemyCount(), all - 1);
    AdvanceSeconds(delay);
    EXPECT_EQ(loader->EnemyCount(), all) << "lost ones come back";
    Kill(*moon);
    AdvanceSeconds(3);
    EXPECT_EQ(loader->EnemyCount(), 0);
}

TEST_F(BossParts, WhoIsHitByASplinterRamsItAway) {
    Vec2 place = ship->transform.Position();
    auto dart =
        ::Spawn(LoadTemplate<B12ChildMove>("bosses/b12-dart"), &loader->content->object, place + kUp * 4);
    dart->Get<B12ChildHitbox>()->damage = 7;
    dart->StartMove(place + kDown * 20, 1);
    int before = ship->characterHealth->CurrentHp();
    AdvanceSeconds(1.5f);
    EXPECT_EQ(ship->characterHealth->CurrentHp(), before - 7);
    EXPECT_GT(dart->transform.Position().y, place.y);
}

TEST_F(BossParts, WhatTheBlackHoleSwallowedHurtsAgainInTheNextRage) {
    Ref<BossBase> moon = Spawn("bosses/b12")->Get<BossBase>();
    moon->idleTimeAfterAppear = 60; // it chooses nothing itself
    BossAttack& attack = *moon->bossAttack;
    for (int rage = 0; rage < 2; ++rage) {
        attack.SetCurrentAttack(attack.rageAttack);
        attack.Attack();
        while (!FindLive<B12ChildMove>())
            AdvanceFrame();
        EXPECT_TRUE(FindLive<B12ChildMove>()->Get<Collider>()->Enabled());
        while (attack.isAttacking)
            AdvanceFrame();
        EXPECT_FALSE(FindLive<B12ChildMove>());
    }
}
