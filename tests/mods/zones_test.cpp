/*
 * Puts zones on the field and checks what they do to the ship inside them. Put spawns an obstacle
 * at {0, 5} with a chosen action; the tests then move the ship between that place and {0, -10},
 * which is outside, and let frames pass so that the zone notices. Some effects last as long as the
 * ship stays inside, while healing and laser damage come once a second. Protection, a held ship
 * and a won run each suspend the damage.
 */
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_move.h"
#include "combat/ship/ship_stat.h"
#include "enemies/arena.h"
#include "enemies/enemy_data.h"
#include "mods/shields/wall_shield_manager.h"
#include "mods/take.h"
#include "runs/zones/obstacle_base.h"
#include "weapons/turrets/turret_base.h"

namespace {

class Zones : public Arena {
public:
    using Arena::ship;
    void Put(std::string_view action, MaterialModeBuffType type, bool once) {
        kind.action = FindAsset<ModesAction>("zones/" + std::string(action));
        kind.buffType = type;
        // The tests pass true for effects that hold while the ship is inside, and false for those
        // that repeat each second.
        kind.isLimit = once;
        Ref<ObjectBase> zone =
            loader->SpawnObstacle<ObjectBase>(EnemyData::Instance()->GetObstaclesRandom(0), {0, 5});
        zone->Get<ObstacleBase>()->SetData(kind);
    }
    MaterialWaveObstacle kind;
};

TEST_F(Zones, ChangeTheShipAsLongAsItIsInside) {
    using Type = MaterialModeBuffType;
    struct {
        const char* action;
        Type type;
        // A plain function pointer, so the lambdas capture nothing and reach the ship through
        // `test`. That works because Zones makes `ship` public; a test may not use a protected
        // member through a Zones reference.
        float (*measure)(Zones& test);
        float inside; // the zone multiplies the value by this number, or adds it if `more` is true
        bool more = false;
    } zones[] = {
        {"attack-up", Type::IncreaseAttack, [](Zones& t) { return float(t.ship->shipStat->atk.Value()); },
         1.3f},
        {"attack-down", Type::DecreaseAttack, [](Zones& t) { return float(t.ship->shipStat->atk.Value()); },
         0.75f},
        {"speed-up", Type::AttackSpeed, [](Zones& t) { return t.ship->shipStat->atkSpeed.Value(); }, 1.3f},
        {"crit-rate", Type::CritRate, [](Zones& t) { return float(t.ship->shipStat->critChance.Value()); },
         25, true},
        {"crit-damage", Type::CritDmg, [](Zones& t) { return t.ship->shipStat->critDamage.Value(); }, 0.6f,
         true},
        {"immortal", Type::Immotal, [](Zones& t) { return float(t.ship->shipHitbox->IsInvulnerable()); }, 1,
         true},
    };
    for (auto& [action, type, measure, inside, more] : zones) {
        ship->transform.SetPosition({0, -10});
        AdvanceSeconds(1);
        Put(action, type, true);
        float outside = measure(*this);
        ship->transform.SetPosition({0, 5});
        AdvanceSeconds(0.5f);
        // The margin grows with the value, to leave room for rounding: 2.01 for an attack of 100,
        // but only 0.01 for the protection, which goes from 0 to 1.
        EXPECT_NEAR(measure(*this), more ? outside + inside : outside * inside, 0.02f * outside + 0.01f)
            << action;
        ship->transform.SetPosition({0, -10});
        AdvanceSeconds(0.1f);
        EXPECT_FLOAT_EQ(measure(*this), outside) << action;
        // Removes the zone, so that the next one acts alone at the same place.
        loader->DespawnAllObstacle();
    }
}

TEST_F(Zones, DontStrengthenTurretsAndWallsBuiltInside) {
    // Read before the zone strengthens the ship. With an attack of 100 the ship has 130 inside,
    // but the turret must get 35 and not 45, and the wall's explosion 1000 and not 1300.
    const int attack = ship->shipStat->atk.Value();
    Put("attack-up", MaterialModeBuffType::IncreaseAttack, true);
    ship->transform.SetPosition({0, 5});
    AdvanceSeconds(0.5f);
    Take(*ship, "turret");
    EXPECT_EQ(loader->object.GetInChildren<TurretBase>()->characterStat->atk.Value(),
              int(0.35f * float(attack)));
    Take(*ship, "wall-shield");
    Take(*ship, "shield-blow");
    EXPECT_EQ(ship->shipHitbox->wallShield->explosionDamage.Value(), 10 * attack);
}

TEST_F(Zones, RepairAndBurnEachSecond) {
    ship->shipStat->maxHP.SetBaseValue(1000, true);
    ship->shipHealth->SetCurrentHp(500);
    Put("heal", MaterialModeBuffType::Healing, false);
    ship->transform.SetPosition({0, 5});
    AdvanceSeconds(2.5f);
    // The zone heals 30 at a time, here three times in 2.5 seconds: on entry and after 1 and 2
    // seconds.
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 590);

    loader->DespawnAllObstacle();
    Put("laser", MaterialModeBuffType::HitDmgLaser, false);
    AdvanceSeconds(1.5f);
    // Two strikes of 30 in 1.5 seconds, again with the first at the start.
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 530);
    ship->shipHitbox->TurnOnProtectShield(-1);
    AdvanceSeconds(3);
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 530) << "the bubble protects the ship";
    ship->shipHitbox->TurnOffProtectShield();
    // No frame passes between the end of the bubble and this lock, so the laser can't strike in
    // between.
    ship->shipMove->LockTouch(true);
    AdvanceSeconds(3);
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 530) << "an offer holds the ship in the zone";
    ship->shipMove->LockTouch(false);
    run.won = true;
    AdvanceSeconds(3);
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 530) << "a won run can't be lost any more";
    run.won = false;
    AdvanceSeconds(1);
    // With nothing left to hold it back, the laser strikes once in this second and takes 30.
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 500);
}

TEST_F(Zones, CrossingTheEdgeAgainHealsNoFaster) {
    ship->shipStat->maxHP.SetBaseValue(1000, true);
    ship->shipHealth->SetCurrentHp(100);
    Put("heal", MaterialModeBuffType::Healing, false);
    for (int crossing = 0; crossing < 16; ++crossing) {
        // Even crossings are inside. Eight stays of 6 frames make 48 frames, or 0.8 seconds, which
        // is worth one healing of 30; healing at each entry would give 240.
        ship->transform.SetPosition({0, crossing % 2 ? -10.0f : 5.0f});
        AdvanceFrames(6);
    }
    EXPECT_EQ(ship->shipHealth->CurrentHp(), 130) << "the ship was inside for less than a second";
}

TEST_F(Zones, TheGlowLastsAsLongAsAnyProtection) {
    bool glows = false;
    ship->shipHitbox->onInvulnerableEffect.Add(&*ship, [&] { glows = true; });
    ship->shipHitbox->stopInvulnerableEffect = [&] { glows = false; };
    auto fly = [&](float y) {
        ship->transform.SetPosition({0, y});
        AdvanceSeconds(0.1f);
        // Checked after each flight, so the glow must agree with the actual protection in every
        // combination of zone and bubble tried below.
        EXPECT_EQ(glows, ship->shipHitbox->IsInvulnerable());
        return glows;
    };
    Put("immortal", MaterialModeBuffType::Immotal, true);
    EXPECT_TRUE(fly(5));
    EXPECT_FALSE(fly(-10));
    ship->shipHitbox->TurnOnProtectShield(-1);
    // Now the zone and the bubble protect the ship at once; the next flight ends only the zone's
    // part.
    fly(5);
    EXPECT_TRUE(fly(-10)) << "leaving the zone doesn't end the bubble";
    fly(5);
    ship->shipHitbox->TurnOffProtectShield();
    EXPECT_TRUE(fly(5)) << "the end of the bubble doesn't end the zone's protection";
}

} // namespace
