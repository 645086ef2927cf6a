/*
 * Hits one tough enemy while the ship holds certain cards and compares the exact damage it takes.
 * HitCards records the numbers that the enemy's hitbox reports; HitIt sends a hit that carries the
 * ship's attack effects, and Stay lets time pass with the enemy held at a fixed offset from the
 * ship. The tests clear the record between phases, so that earlier damage isn't counted again.
 */
#include "combat/effects/character_skill.h"
#include "combat/play_field.h"
#include "combat/shield.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"
#include "mods/hit_mods.h"
#include "mods/take.h"
#include "weapons/satellites/satellite_manager.h"

namespace {

// One enemy that survives all hits and stays in its place.
class HitCards : public Arena {
protected:
    HitCards() : enemy(Spawn("enemies/e03-normal", 10000)) {
        // This runs in the constructor's body, after `damages` has been built; it is declared
        // after `enemy` and so doesn't exist yet during Spawn.
        enemy->characterHitbox->onTakeHit.Add(ship.Find(), [this](int damage) { damages.push_back(damage); });
        ship->shipHitbox->invulnerableCheat = true; // the enemy's shots don't hurt the ship
        FindAsset<BurnShotModData>("cards/burn-shot")->damagePercent = 0.5f;
    }
    void HitIt(int damage) {
        HitInfor hit;
        hit.SetInfor(damage, ship->shipSkill->effectAttackMods, ship);
        enemy->characterHitbox->TakeHit(hit, enemy->transform.Position());
    }
    void Stay(float seconds, Vec2 fromShip) {
        // The enemy is put back before each frame, so neither its movement nor the ship's changes
        // the distance. At 60 frames a second, 0.9 seconds are 54 frames.
        for (int frame = 0; frame < seconds * 60; ++frame) {
            enemy->transform.SetPosition(ship->transform.Position() + fromShip);
            AdvanceFrame();
        }
    }
    Ref<EnemyBase> enemy;
    std::vector<int> damages;
};

TEST_F(HitCards, SetEnemiesOnFire) {
    Take(*ship, "burn-shot"); // burns for 3 seconds: half of the hit's damage, twice a second
    HitIt(25);
    Stay(1, {0, 12});
    EXPECT_EQ(damages, (std::vector<int>{25, 12, 12})) << "12.5 is rounded to the even number";
    HitIt(25);
    EXPECT_EQ(enemy->characterSkill->BurnStack(), 1);
    Take(*ship, "burn-stack");
    for (int i = 0; i < 4; ++i)
        HitIt(25);
    // The stack stops at 3 in spite of the four further hits.
    EXPECT_EQ(enemy->characterSkill->BurnStack(), 3);
    Stay(4, {0, 12});
    EXPECT_EQ(enemy->characterSkill->BurnStack(), 0);
}

TEST_F(HitCards, StrengthenAFireThatAlreadyBurns) {
    Take(*ship, "burn-shot");
    HitIt(100);
    Take(*ship, "burn-strength"); // the fire deals 80 % more damage
    Take(*ship, "burn-longer");
    HitIt(100);
    damages.clear();
    Stay(6, {0, 12}); // the fire burns for 5.4 seconds
    // Each tick deals 100 * 0.5 * 1.8 = 90. Eleven ticks, half a second apart, span 5 seconds and
    // so fit in 5.4. The parentheses mean eleven times 90; braces would list the two numbers 11
    // and 90.
    EXPECT_EQ(damages, std::vector<int>(11, 90));
    HitIt(10);
    HitIt(100);
    HitIt(10);
    damages.clear();
    Stay(0.6f, {0, 12});
    EXPECT_EQ(damages, std::vector<int>(2, 90)) << "a weak shot doesn't weaken the fire";
}

TEST_F(HitCards, CauseExplosions) {
    Take(*ship, "blast-shot");
    Take(*ship, "large-blast"); // the radius of a blast grows from 2.2 to 3.08 world units
    FindAsset<BlastModData>("cards/blast-shot")->chance = 100;
    Ref<EnemyBase> neighbour = Spawn("enemies/e03-normal", 10000);
    int before = neighbour->characterHealth->CurrentHp();
    Vec2 place{0, 5};
    enemy->transform.SetPosition(place);
    // At 3 units the neighbour is outside the first radius of 2.2 but inside 3.08, so it is hurt
    // only if the second card works.
    neighbour->transform.SetPosition(place + kRight * 3);
    HitIt(100);
    AdvanceFrames(3);
    EXPECT_EQ(damages, (std::vector<int>{100, 80})) << "a blast doesn't cause another blast";
    EXPECT_EQ(before - neighbour->characterHealth->CurrentHp(), 80);
}

TEST_F(HitCards, LetTheAuraHitOnceInEachPulse) {
    Take(*ship, "offense-aura"); // deals 0.8 of the ship's attack twice a second, up to 4.5 world units away
    ship->shipStat->critChance.SetBaseValue(0, true);
    int damage = int(0.8f * float(ship->shipStat->atk.Value()));
    int announced = 0;
    EventDispatcher::AddListener<EventKey::OnAuraHitDamage>(
        ship.Find(), [&](const EventKey::OnAuraHitDamage& contact) {
            // Adds 1 only if the hit names this enemy and the share of 0.8, so an event with wrong
            // contents leaves the count too low.
            announced += contact.Hit.Causer() == enemy && contact.PercentDamage == 0.8f;
        });
    Stay(2, {0, 4});
    EXPECT_EQ(damages, std::vector<int>(4, damage));
    EXPECT_EQ(announced, 4);
    Stay(1, {0, 8});
    Take(*ship, "aura-radius");
    Take(*ship, "aura-radius");
    Take(*ship, "aura-damage");
    damages.clear();
    Stay(0.9f, {0, 8});
    // 1.3 is the first 0.8 plus 0.5 from the damage card. At 8 units the enemy is reached only
    // because of the two radius cards.
    EXPECT_EQ(damages, std::vector<int>(2, int(1.3f * float(ship->shipStat->atk.Value()))));
}

TEST_F(HitCards, LetSatellitesHurtEnemies) {
    SatelliteManager& ring = *ship->shipHitbox->satelliteManager;
    int atk = ship->shipStat->atk.Value();
    Take(*ship, "protect-satellite");
    Stay(2, {0, 2.6f});
    EXPECT_TRUE(damages.empty()) << "satellites only stop shots without the next card";
    Take(*ship, "assault-satellite");
    // A fixed starting angle makes the number of passes in the next turn repeatable.
    ring.transform.SetLocalRotation(0);
    Stay(1.8f, {0, 2.6f}); // the ring of satellites turns once
    EXPECT_EQ(damages, std::vector<int>(2, 2 * atk));

    Take(*ship, "automatic-satellite");
    damages.clear();
    Stay(2.9f, {0, 14});
    // This damage is rounded up, while the same factor further down is cut off: with an attack of
    // 11, 38.5 becomes 39 here and 38 there.
    EXPECT_EQ(damages, std::vector<int>(2, int(std::ceil(3.5f * float(atk)))))
        << "satellites fly at the enemy";
    ring.speedAutomatic = 0;

    Take(*ship, "fireball-satellite");
    FindAsset<BlastModData>("cards/fireball-satellite")->chance = 100;
    damages.clear();
    ring.transform.SetLocalRotation(0); // at this angle, no satellite is at the top of the ring
    Stay(0.9f, {0, 2.6f});
    EXPECT_EQ(damages, (std::vector<int>{int(3.5f * float(atk)), 3 * atk}));
}

TEST_F(HitCards, LetNoSatelliteWaitForABossThatIsAway) {
    Take(*ship, "protect-satellite");
    Take(*ship, "automatic-satellite");
    Stay(0.2f, {0, 14});
    // A satellite must be in flight now, or the last check would pass without testing anything.
    ASSERT_TRUE(FindLive<AutomaticSatelliteBullet>());
    ship->shipHitbox->satelliteManager->speedAutomatic = 0; // no other satellite follows
    // Without its collider the enemy can't be struck, so the satellite has to end its flight in
    // another way.
    enemy->Get<Collider>()->SetEnabled(false);
    Stay(4, {0, 14});
    EXPECT_FALSE(FindLive<AutomaticSatelliteBullet>());
}

TEST_F(HitCards, LetMirrorsStrikeBack) {
    Take(*ship, "protect-shiled");
    Take(*ship, "reflective-shield"); // the lightning deals ten times the enemy's attack
    int atk = enemy->enemyStat->atk.Value();
    HitInfor shot;
    shot.SetInfor(1, nullptr, enemy);
    ship->shipHitbox->protectShieldManager->Get<IHitbox>()->TakeHit(shot, {});
    EXPECT_EQ(damages, std::vector<int>{10 * atk});
    AdvanceSeconds(1);
    EXPECT_EQ(damages.size(), 1u);

    Kill(*enemy);
    AdvanceSeconds(1);
    Ref<EnemyBase> next = Spawn("enemies/e03-normal", 10000);
    ASSERT_EQ(next, enemy) << "the pool reuses the dead enemy";
    const int hp = next->characterHealth->CurrentHp();
    // The shot still refers to the same object, which is now in its second life. Comparing objects
    // alone would send the lightning at the newcomer.
    ship->shipHitbox->protectShieldManager->Get<IHitbox>()->TakeHit(shot, {});
    EXPECT_EQ(next->characterHealth->CurrentHp(), hp) << "the shot came from the dead enemy";
}

} // namespace
