/*
 * Checks the strength, number, aim, rebuilding and shields of the turrets that cards place beside
 * the ship. Standing fetches the current turrets anew at each call, so its result has to be read
 * again after one is destroyed or built. Destroy only sets the hit points to 0; the turret leaves,
 * and is rebuilt or reused from the pool, as frames pass. The tests therefore depend on the waits
 * between their steps.
 */
#include "combat/allied_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_stat.h"
#include "enemies/arena.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"
#include "mods/take.h"
#include "weapons/turrets/turret_base.h"

namespace {

class Turrets : public Arena {
protected:
    Turrets() { Copy(*LoadTemplate("layers/common")); } // needed for the turrets' health bars
    std::vector<Ref<TurretBase>> Standing() const { return loader->object.AllInChildren<TurretBase>(false); }
    static void Destroy(TurretBase& turret) { turret.characterHealth->SetCurrentHp(0); }
    static int Attack(const TurretBase& turret) { return turret.characterStat->atk.Value(); }
    static int Hp(const TurretBase& turret) { return turret.characterHealth->CurrentHp(); }
};

TEST_F(Turrets, CanBeUpgradedAndAreRebuiltElsewhere) {
    int atk = ship->shipStat->atk.Value(), hull = ship->shipStat->maxHP.Value();
    // A turret has 0.35 of the ship's attack and half of its hit points, and is rebuilt after 8 seconds.
    Take(*ship, "turret");
    // Stops the test here if no turret stands, since the next line reads the first element.
    ASSERT_EQ(Standing().size(), 1u);
    Ref<TurretBase> first = Standing()[0];
    EXPECT_EQ(Attack(*first), int(0.35f * float(atk)));
    EXPECT_EQ(Hp(*first), hull / 2);

    Take(*ship, "turret-quantity");
    Take(*ship, "turret-damage");
    Take(*ship, "turret-hp");
    for (const Ref<TurretBase>& turret : Standing()) {
        // The two shares are cut off separately: with an attack of 30, 10 + 4 = 14, whereas half
        // of it in one step would be 15. Old and new turrets must both have this value.
        EXPECT_EQ(Attack(*turret), int(0.35f * float(atk)) + int(0.15f * float(atk)));
        EXPECT_EQ(Hp(*turret), hull / 2 + int(0.3f * float(hull)));
    }

    Vec2 place = first->transform.Position();
    Destroy(*first);
    // 7.9 seconds are just short of the 8 for rebuilding, and the next 0.2 pass them.
    AdvanceSeconds(7.9f);
    EXPECT_EQ(Standing().size(), 1u);
    AdvanceSeconds(0.2f);
    ASSERT_EQ(Standing().size(), 2u);
    for (const Ref<TurretBase>& turret : Standing())
        EXPECT_GE(Distance(turret->transform.Position(), place), 3);

    Destroy(*Standing()[0]);
    // The run ends with 7 seconds of the rebuilding time left, so the wait of 10 would reveal a
    // turret that still came back.
    AdvanceSeconds(1);
    loader->DeSpawnAll();
    AdvanceSeconds(10);
    EXPECT_TRUE(Standing().empty()) << "the run's end clears them, and nothing is rebuilt after it";
}

TEST_F(Turrets, TurnToAnEnemyAndHitIt) {
    Take(*ship, "turret");
    Ref<TurretBase> turret = Standing()[0];
    turret->transform.SetPosition({-6, -10});
    Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 10000);
    int before = enemy->characterHealth->CurrentHp();
    auto hits = [&](float seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            enemy->transform.SetPosition({2, 0});
            AdvanceFrame();
        }
        int now = enemy->characterHealth->CurrentHp();
        // The exchange stores the new hit points and returns the old ones, so each call counts
        // from where the last one ended. Dividing the damage by the turret's attack gives the
        // number of hits.
        return (std::exchange(before, now) - now) / Attack(*turret);
    };
    hits(2); // the turret must turn first, and its shots need time to arrive
    EXPECT_EQ(hits(3), 6) << "two a second";
    // Set before the card is taken, which gives the turret the ship's pattern. Two shots at a time
    // make 12 hits in 3 seconds instead of 6.
    ship->shipAttack->PatternType = ShotPatternType::Double;
    Take(*ship, "turret-pattern");
    // This result is dropped, because shots from before the change may still arrive.
    hits(1);
    EXPECT_EQ(hits(3), 12);

    Destroy(*turret);
    AdvanceFrame();
    Take(*ship, "turret-quantity"); // takes the same turret out of the pool
    ASSERT_EQ(Standing()[0], turret);
    EXPECT_EQ(turret->Get<TurretAttack>()->gun->Up(), kUp) << "it doesn't point to its last enemy";
}

TEST_F(Turrets, TakeTheShipsShields) {
    Take(*ship, "turret");
    Take(*ship, "protect-shiled"); // the bubble is on for 3 seconds, and off for 10
    AdvanceSeconds(4);
    Take(*ship, "turret-shield");
    // Ship and turret are compared through the same type, though each has its own bubble with its
    // own start time.
    Ref<AlliedHitbox> own = ship->Get<AlliedHitbox>(), turret = Standing()[0]->Get<AlliedHitbox>();
    EXPECT_FALSE(own->IsInvulnerable());
    EXPECT_TRUE(turret->IsInvulnerable());
    AdvanceSeconds(3.3f); // the bubble is on for 3 seconds, and needs time to fade
    EXPECT_FALSE(turret->IsInvulnerable());
    Take(*ship, "turret-quantity");
    // The first turret's bubble began at 4 seconds and is off at 7.3, but the new turret starts a
    // turn of its own.
    EXPECT_TRUE(Standing()[1]->Get<AlliedHitbox>()->IsInvulnerable())
        << "a new turret has its bubble at once";
    AdvanceSeconds(10);
    // It is 17.3 seconds now. The turret's second turn runs from 17 to 20, while the ship's ran
    // from 13 to 16.
    EXPECT_TRUE(turret->IsInvulnerable());
    EXPECT_FALSE(own->IsInvulnerable());

    Take(*ship, "energy-shield");
    Take(*ship, "reflective-shield");
    // Standing returns its own list, so destroying turrets doesn't disturb the loop.
    for (const Ref<TurretBase>& one : Standing())
        Destroy(*one);
    AdvanceFrame();
    loader->DeSpawnAll();
    loader->Initialize();
    loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
    ship = loader->ship;
    Take(*ship, "turret"); // reuses one of the destroyed turrets
    turret = Standing()[0]->Get<AlliedHitbox>();
    // The former turrets had the ship's shields; the reused one must start without them, since the
    // new ship holds only the turret card.
    EXPECT_FALSE(turret->protectShieldManager->object.Active());
    EXPECT_FALSE(turret->energyShieldManager->object.Active());
    EXPECT_FALSE(turret->reflectiveShieldManager->object.Active());
    EXPECT_FALSE(turret->IsInvulnerable());
}

} // namespace
