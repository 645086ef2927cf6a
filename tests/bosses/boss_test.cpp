/*
 * Fights the boss template bosses/b01 frame by frame in an arena, then checks how the parts of
 * other bosses rest after a rage, a hit or a stagger. The fixture spawns the boss, waits for named
 * states instead of fixed times, and hurts the boss through its hitbox, so that milestones, shield
 * and rage rules take part. Defeats arrive through the event dispatcher and add up over the bosses
 * of one test.
 */
#include "bosses/boss_attack.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_hitbox.h"
#include "bosses/families/b03.h"
#include "bosses/mini_shield.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"

class Boss : public Arena {
protected:
    // The waits below run through whole attacks, so the ship is made invulnerable before the boss
    // appears. The listener is bound to the loader, not to a boss, and therefore also counts the
    // defeat of a second boss that a test spawns.
    Boss() {
        ship->Get<ShipHitbox>()->invulnerableCheat = true;
        boss = Spawn("bosses/b01")->Get<BossBase>();
        EventDispatcher::AddListener(EventKey::OnDefeatBoss, &*loader, [this] { ++defeats; });
    }
    // Returns at once if the boss is already in the state, so two calls in a row with the same
    // name don't wait for a new entry. The limit is 2400 frames, 40 seconds. A failed ASSERT
    // leaves only this helper, and the test goes on after it.
    void Until(std::string_view state) {
        for (int frames = 0; boss->stateController.CurrentState() != state; ++frames) {
            ASSERT_LT(frames, 60 * 40) << "the boss stays in " << boss->stateController.CurrentState();
            AdvanceFrame();
        }
    }
    // Deals the difference between the current and the wanted hit points as one hit. With a
    // maximum of 1000 and full health, HitTo(35) deals 650. The wanted share must lie below the
    // current one, or the damage isn't positive.
    void HitTo(int percent) {
        CharacterHealth& health = *boss->characterHealth;
        int wanted = boss->characterStat->maxHP.Value() * percent / 100;
        boss->characterHitbox->TakeHitDamage(health.CurrentHp() - wanted, {}, {}, HitType::Normal);
    }
    float HpPercent() const { return boss->characterHealth->GetPercentHPRemain() * 100; }

    Ref<BossBase> boss;
    int defeats = 0;
};

TEST_F(Boss, LosesItsShieldWhenTheShipMayFire) {
    Until("Idle");
    EXPECT_TRUE(boss->bossHitbox->object.Find("shield")->Active());
    EXPECT_FALSE(ship->shipAttack->CanShot());
    Until("Attack");
    EXPECT_TRUE(ship->shipAttack->CanShot());
    AdvanceSeconds(1);
    EXPECT_FALSE(boss->bossHitbox->object.Find("shield")->Active());
}

// The drop from 100 to 35 percent passes two milestones but raises the phase index only to 1. The
// index reaches 2 with the small hit to 34, after the first rage has ended.
TEST_F(Boss, StartsOneRageWhenAHitPassesTwoMilestonesAndTheOtherAtTheNextHit) {
    Until("Attack");
    HitTo(35);
    Until("Rage");
    EXPECT_EQ(boss->CurrentPhaseIndex(), 1u);
    boss->characterHitbox->TakeHit(boss->Get<EnemyHitbox>()->GetHitboxInfor(1000), {});
    EXPECT_NEAR(HpPercent(), 35, 0.1) << "nothing hurts a boss during its rage";
    Until("Idle");
    HitTo(34);
    Until("Rage");
    EXPECT_EQ(boss->CurrentPhaseIndex(), 2u);
    Until("Attack");
    // One percent instead of zero keeps the boss alive, so the check is about the missing next
    // phase and not about its death.
    HitTo(1);
    EXPECT_FALSE(boss->isInRageStatus) << "this is its last phase";
}

TEST_F(Boss, StartsItsRageAtTheSameHitInEachLife) {
    for (int life = 1; life <= 2; ++life) {
        Until("Attack");
        HitTo(35);
        // The index is read without a frame in between, so the phase must change within the hit
        // itself. A phase or health left over from the first life would show here as another
        // index.
        EXPECT_EQ(boss->CurrentPhaseIndex(), 1u) << "life " << life;
        loader->DespawnAllEnemy(true);
        boss = Spawn("bosses/b01")->Get<BossBase>();
    }
}

TEST_F(Boss, BreaksApartBeforeItDisappears) {
    Until("Attack");
    Kill(*boss);
    // After half a second the defeat is already counted while the object is still active. Two
    // seconds later it is gone, and the count must not have risen again.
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
    loader->DeSpawnAll(); // the run ends while the boss breaks apart
    // Five seconds outlast the whole break-up, so a delayed step that survived the despawn would
    // have run by now and changed the count or the pool.
    AdvanceSeconds(5);
    EXPECT_EQ(defeats, 2);
    EXPECT_EQ(PoolManager::InUse(), 0u);
}

class BossParts : public Arena {};

TEST_F(BossParts, ThatARageMovesRestInTheirPlacesBeforeIt) {
    for (int number = 1; number <= 15; ++number) {
        const std::string name = Format("bosses/b{0:D2}", number);
        // The template keeps the places from the data file, and the spawned boss is compared with
        // it exactly. Both lists are read with the same index, so they need the same order and
        // length.
        const auto& places = LoadTemplate<BossEffect>(name)->rageMove.transitions;
        const auto& moves = Spawn(name)->Get<BossEffect>()->rageMove.transitions;
        for (size_t i = 0; i < moves.size(); ++i) {
            const Transform &part = moves[i].target->transform, &place = places[i].target->transform;
            const std::string which = name + "#" + std::string(moves[i].target->name.Text());
            EXPECT_EQ(part.LocalPosition(), place.LocalPosition()) << which;
            EXPECT_EQ(part.LocalRotation(), place.LocalRotation()) << which;
            EXPECT_EQ(part.LocalScale(), place.LocalScale()) << which;
        }
    }
}

TEST_F(BossParts, RestInTheirPlacesAfterAHitDuringTheRecoil) {
    Ref<EnemyBase> boss = Spawn("bosses/b01");
    Transform& hull = *boss->Get<EnemyHitEffect>()->render;
    hull.SetLocalPosition({0, 0.25f});
    // The recoil takes 0.25 seconds and the hit lands after 0.15, while the hull is still on its
    // way back. An effect that took this halfway place for the resting place would leave the hull
    // off zero at the end.
    Tween::LocalPosition(hull, {}, 0.25f);
    AdvanceSeconds(0.15f); // the hop after a hit lasts longer than the rest of the recoil
    boss->characterHitbox->TakeHitDamage(1, {}, {}, HitType::Normal);
    AdvanceSeconds(0.5f);
    EXPECT_EQ(hull.LocalPosition(), Vec2{});
}

TEST_F(BossParts, TheLionsRingComesBackWhole) {
    Ref<B03Base> lion = Spawn("bosses/b03")->Get<B03Base>();
    AdvanceSeconds(1);
    for (const Ref<MiniShieldBase>& node : lion->shields)
        Kill(*node);
    AdvanceSeconds(lion->timeStagger - 0.5f);
    EXPECT_TRUE(lion->CanStagger());
    // Steps to the frame in which the stagger ends, for at most a second. The shields must be back
    // and at full health in that very frame.
    for (int frames = 0; frames < 60 && lion->CanStagger(); ++frames)
        AdvanceFrame();
    for (const Ref<MiniShieldBase>& node : lion->shields) {
        EXPECT_TRUE(node->object.Active());
        EXPECT_FLOAT_EQ(node->characterHealth->GetPercentHPRemain(), 1);
    }
}
