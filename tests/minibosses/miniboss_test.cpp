#include "combat/character_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"
#include "minibosses/mb02.h"
#include "minibosses/mb05.h"
#include "minibosses/minion_escort.h"
#include "minibosses/minions/boss_minion.h"
#include "minibosses/phased_shield.h"

class Minibosses : public Arena {
protected:
    Ref<MinibossBase> Spawn(const char* name) {
        return Arena::Spawn(std::string("minibosses/") + name)->Get<MinibossBase>();
    }
    size_t Enemies() const { return loader->enemies.size(); }
};

TEST_F(Minibosses, LostMinionsComeBackTogetherAndSoonerTheFewerAreLeft) {
    auto original = LoadTemplate<MinibossBase>("minibosses/mb16");
    original->idleTimeAfterAppear = 100; // until then the ship is silent
    MinionEscort& escort = *original->Get<MinionEscort>();
    escort.limitRange = {4, 4};
    escort.delaySpawn = 6;
    Ref<MinibossBase> miniboss = Spawn("mb16");
    AdvanceFrame();
    ASSERT_EQ(Enemies(), 5u);
    Kill(*loader->enemies.back());
    AdvanceSeconds(1);
    Kill(*loader->enemies.back());
    AdvanceSeconds(4.4f); // 6 s times 3 of 4
    EXPECT_EQ(Enemies(), 3u);
    AdvanceSeconds(0.2f);
    EXPECT_EQ(Enemies(), 5u);

    Kill(*miniboss);
    AdvanceFrame();
    ship->Get<ShipAttack>()->ChangeStateShot(false);
    Kill(*loader->enemies.back());
    AdvanceSeconds(7);
    EXPECT_EQ(Enemies(), 3u) << "they outlive it, and nobody comes after them";
}

TEST_F(Minibosses, ShieldsProtectForASecondMoreThanTheyAreSeen) {
    Ref<MinibossBase> miniboss = Spawn("mb05");
    auto hurt = [&](int damage) {
        HitInfor hit;
        hit.SetInfor(damage);
        int before = miniboss->characterHealth->CurrentHp();
        miniboss->characterHitbox->TakeHit(hit, {});
        return miniboss->characterHealth->CurrentHp() < before;
    };
    AdvanceFrame();
    EXPECT_TRUE(hurt(int(0.31f * float(miniboss->enemyStat->maxHP.Value()))));
    AdvanceFrame();
    Ref<Shield> shield = miniboss->Get<PhasedShield>()->shield;
    EXPECT_TRUE(shield->object.Active());
    AdvanceSeconds(3.8f);
    EXPECT_FALSE(shield->object.Active());
    EXPECT_FALSE(hurt(10));
    AdvanceSeconds(0.3f);
    EXPECT_TRUE(hurt(10));
}

// The screen's bar hears one of them, and shows what all have left.
TEST_F(Minibosses, OfAGroupShareABarAndAReward) {
    int came = 0, went = 0;
    float left = 1;
    EventDispatcher::AddListener<EventKey::OnMinibossSpawnParam>(
        &*loader, [&](const EventKey::OnMinibossSpawnParam& param) { ++(param.isSpawn ? came : went); });
    Ref<MinibossBase> group = Spawn("mb09");
    group->characterHealth->onHpChanged.Add(&*loader, [&](int, float share) { left = share; });
    ASSERT_EQ(Enemies(), 3u);
    Kill(*loader->enemies[1]);
    AdvanceFrame();
    EXPECT_FLOAT_EQ(left, 0.5f);
    EXPECT_EQ(Enemies(), 2u);
    Kill(*loader->enemies[1]);
    AdvanceFrames(2);
    EXPECT_EQ(Enemies(), 0u);
    EXPECT_EQ(came, 1);
    EXPECT_EQ(went, 1);
}

TEST_F(Minibosses, DealAShareOfTheirAttackAndSomeThatShareOfTheShare) {
    auto damage = [&](const char* name, auto skill) {
        Ref<MinibossBase> miniboss = Spawn(name);
        auto stream = miniboss->object.GetInChildren<std::remove_pointer_t<decltype(skill)>>();
        miniboss->enemyStat->atk.SetBaseValue(100);
        stream->damagePercent = 1.5f;
        SkillAttack& attack = *miniboss->Get<SkillAttack>();
        attack.SetCurrentAttack(stream);
        attack.Attack();
        while (!FindLive<FrontBullet>())
            AdvanceFrame();
        int dealt = FindLive<FrontBullet>()->hitInfor.damage.Value();
        loader->DespawnAllEnemy(true);
        loader->DespawnAllBullet();
        return dealt;
    };
    EXPECT_EQ(damage("mb02", (MB02Skill01AttackComponent*)nullptr), 150);
    EXPECT_EQ(damage("mb05", (MB05Skill02AttackComponent*)nullptr), 225);
}

// A boss waits for what it has sent out.
TEST_F(Minibosses, MinionsTellTheirBossOnceThatTheyAreDone) {
    for (const char* name : {"me01", "me02b08", "me03b08"})
        for (bool killed : {false, true}) {
            SCOPED_TRACE(name);
            int told = 0;
            auto original = LoadTemplate<BossMinion>(std::string("minibosses/minions/") + name);
            Ref<BossMinion> minion = engine::Spawn(original, &loader->content->object);
            minion->SetInfo(100, 10);
            minion->Initialize();
            minion->onEndBossAttack = {&*loader, [&] { ++told; }};
            AdvanceSeconds(2);
            EXPECT_EQ(told, 0);
            if (killed)
                Kill(*minion);
            AdvanceSeconds(killed ? 0.1f : 8);
            EXPECT_EQ(told, 1);
            EXPECT_FALSE(minion->object.Active());
        }
}
