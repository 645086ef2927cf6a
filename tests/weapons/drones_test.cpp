/*
 * Runs real drones in an arena and checks their damage, health, return after destruction, cards,
 * shields and satellites. Equip() puts gear into both drone slots and launches it, and the tests
 * then read the drones' stats or let frames pass while an enemy takes the hits. Many expected
 * numbers are computed from gear, rank and card bonuses, so changing the game's data can change
 * them. Timed checks sit shortly before and after the moment they expect, at 60 frames a second.
 */
#include "combat/allied_hitbox.h"
#include "combat/bullets/bullet_base.h"
#include "combat/bullets/explosioner.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/health_bars.h"
#include "enemies/arena.h"
#include "foundation/event_dispatcher.h"
#include "hangar/drone_launch.h"
#include "hangar/gear_inventory.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/take.h"
#include "ui/frames/layers.h"
#include "weapons/drones/drone_base.h"
#include "weapons/satellites/satellite_manager.h"

namespace {

class Drones : public Arena {
protected:
    Drones() { Copy(*LoadTemplate("layers/common")); } // this layer shows the drones' health bars
    // Sets both slots before launching, because the launch takes its drones from the equipped
    // gear. Both drones get the same rank.
    void Equip(int left, int right, int rank = 0) {
        GearInventory& gear = *GearInventory::Instance();
        gear.droneLSlot->EquipItem(std::make_shared<GearSoftData>(left, rank));
        gear.droneRSlot->EquipItem(std::make_shared<GearSoftData>(right, rank));
        LaunchDrones(*ship);
    }
};

TEST_F(Drones, HitWhatIsAheadWhileTheShipFires) {
    Equip(2401, 2402);
    Equip(2403, 2404);
    for (const Ref<DroneBase>& drone : DronesInRun()) {
        Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 10000);
        // Leaves one drone active at a time, so the others can't add to its damage.
        for (const Ref<DroneBase>& other : DronesInRun())
            other->object.SetActive(other == drone);
        int before = enemy->characterHealth->CurrentHp();
        auto fight = [&] {
            for (int frame = 0; frame < 180; ++frame) {
                // Keeps the enemy straight ahead of the drone in each frame, wherever either of
                // them has moved.
                enemy->transform.SetPosition(drone->transform.Position() + kUp * 6);
                AdvanceFrame();
            }
            return std::exchange(before, enemy->characterHealth->CurrentHp()) - before;
        };
        EXPECT_EQ(fight(), 0) << "the ship doesn't fire";
        ship->shipAttack->ChangeStateShot(true);
        ship->transform.SetPosition({0, -15});
        int lost = fight();
        // The fight lasts 180 frames, or three seconds. The loss must lie between 3 and 12 times
        // the damage of one hit, which leaves room for drones with different rates of fire.
        EXPECT_GT(lost, 3 * drone->droneStat->GetFinalDamageWeapon()) << drone->object.name.Text();
        EXPECT_LT(lost, 12 * drone->droneStat->GetFinalDamageWeapon()) << drone->object.name.Text();
        ship->shipAttack->ChangeStateShot(false);
        // Gives shots already in the air time to finish before the enemies are removed for the
        // next drone.
        AdvanceSeconds(1);
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Drones, AreAsStrongAsTheirGearAndComeBack) {
    Equip(2401, 2404, 2);
    std::vector<Ref<DroneBase>> drones = DronesInRun();
    ASSERT_EQ(drones.size(), 2u);
    DroneStat& stat = *drones[0]->droneStat;
    EXPECT_EQ(stat.atk.Value(), 24 + 5) << "its own attack and that of its slot";
    // 29 * (1 + 2 * 0.25) is 43.5, and the fraction is dropped.
    EXPECT_EQ(stat.GetFinalDamageWeapon(), 43) << "the rank's 0.25 counts twice";
    EXPECT_EQ(stat.critChance.Value(), 8);
    // 810 * 1.16 is 939.6; the tolerance of 1 covers the rounding.
    EXPECT_NEAR(drones[0]->characterHealth->CurrentHp(), (750 + 60) * 1.16, 1)
        << "the rank's 0.08 counts twice";

    Take(*ship, "drone-respawn"); // a drone is rebuilt after 9.6 seconds, not 12
    drones[0]->characterHealth->SetCurrentHp(0);
    // Checked at 9.5 and 9.7 seconds, on either side of the 9.6 that the card leaves.
    AdvanceSeconds(9.5f);
    EXPECT_FALSE(drones[0]->object.Active());
    AdvanceSeconds(0.2f);
    EXPECT_TRUE(drones[0]->object.Active());
    EXPECT_EQ(drones[0]->characterHealth->GetPercentHPRemain(), 1);

    drones[1]->characterHealth->SetCurrentHp(0);
    AdvanceSeconds(1);
    // Clearing the run must also cancel the pending return of the destroyed drone, which would
    // otherwise appear during the next 12 seconds.
    loader->DeSpawnAll();
    AdvanceSeconds(12);
    EXPECT_TRUE(DronesInRun().empty());
}

TEST_F(Drones, GainTheStatsThatTheHangarShows) {
    using Event = EventKey::StatEvent;
    for (int id = 2401; id <= 2404; ++id) {
        Equip(id, id, 4);
        const DroneStat& now = *DronesInRun().back()->droneStat;
        // The stats of the drone's template, without gear rank. Subtracting them leaves what the
        // rank adds.
        const DroneStat& bare = *GearSoftData(id).GetDroneData()->drone->Get<DroneStat>();
        const std::map<int, float> gained{
            {Event::DroneAttackPercent, now.damagePercent.Value()},
            {Event::DroneHPPercent, now.hpPercent.Value()},
            {Event::DroneCritChance, float(now.critChance.Value())},
            {Event::DroneCritDamage, now.critDamage.Value() - bare.critDamage.Value()},
            {Event::DroneBulletSize, now.bulletSize.Value()},
            // `fireRate` counts the volleys in half a second, but the hangar shows the volleys in a second.
            {Event::DroneFirerate, 2 * (now.fireRate.Value() - bare.fireRate.Value())},
            {Event::DroneBulletSpeed, 2 * (now.bulletSpeed.Value() - bare.bulletSpeed.Value())}};
        for (const RankStat* stat : GearSoftData(id, 4).GetStats()) {
            const StatHardData& what = *stat->statData;
            const std::string shown = what.GetValueString(stat->statValues[4].Value);
            // Percentages are stored as fractions, so 0.25 is shown as 25 %. The critical chance
            // is the exception: it is already stored in percent.
            const bool percent = shown.ends_with("%") && what.statEvent != Event::DroneCritChance;
            // A stat that is absent from the map makes at() throw, so a new kind of stat has to be
            // added above. stof() reads the number and ignores the sign after it.
            EXPECT_NEAR(std::stof(shown), gained.at(what.statEvent) * (percent ? 100 : 1), 0.01f)
                << id << ": " << what.description;
        }
    }
}

TEST_F(Drones, GrowWithTheirCards) {
    Ref<ModData> cannons = FindAsset<ModData>("cards/drone-damage");
    // Removes the level condition, so the missing drones are what makes the card unusable.
    cannons->levelRequire = 0;
    EXPECT_FALSE(cannons->CanApplyTo(*ship)) << "there are no drones";
    Equip(2401, 2404);
    EXPECT_TRUE(cannons->CanApplyTo(*ship));
    Ref<DroneBase> drone = DronesInRun()[0];
    // An attack of 29 grows by 20, 50 and 90 %; the fourth card adds nothing.
    for (int attack : {35, 44, 56, 56}) {
        Take(*ship, "drone-damage");
        // Each bonus applies to the original 29 and rounds up: 34.8 gives 35, 43.5 gives 44 and
        // 55.1 gives 56.
        EXPECT_EQ(drone->droneStat->atk.Value(), attack);
    }
    int hull = drone->characterHealth->CurrentHp();
    Take(*ship, "drone-hp");
    EXPECT_NEAR(float(drone->characterHealth->CurrentHp()), 1.3f * float(hull), 2);
    Take(*ship, "protect-shiled");
    Take(*ship, "drone-shield");
    EXPECT_TRUE(drone->Get<AlliedHitbox>()->IsInvulnerable());
    AdvanceSeconds(0.3f); // the ship's own shield needs this time to fade
    EXPECT_FALSE(ship->Get<AlliedHitbox>()->IsInvulnerable());
    AdvanceSeconds(3.1f);
    // The drone's protection is temporary as well: it outlasts the ship's, but is over 3.4 seconds
    // after the card was taken.
    EXPECT_FALSE(drone->Get<AlliedHitbox>()->IsInvulnerable());
}

TEST_F(Drones, AllFireFasterWithTheirCard) {
    for (int kind = 2401; kind <= 2404; ++kind) {
        // A new run and ship for each kind, so the fire rate card taken in the last round doesn't
        // carry over.
        loader->DeSpawnAll();
        SpawnShip();
        Equip(kind, kind);
        ship->transform.SetPosition({0, -15});
        ship->shipAttack->ChangeStateShot(true);
        DronesInRun()[1]->object.Destroy();
        Ref<DroneBase> drone = DronesInRun()[0];
        // Random critical hits would distort the ratio between the two measurements.
        drone->droneStat->critChance = 0;
        // The ship's own shots do no damage, so only the drone's hits count.
        ship->shipStat->atk.SetBaseValue(0, true);
        // Enough health to survive more than 40 seconds of fire; a dead enemy would cut the count
        // short.
        Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 100000);
        auto fight = [&](float seconds) {
            int before = enemy->characterHealth->CurrentHp();
            for (int frame = 0; frame < seconds * 60; ++frame) {
                enemy->transform.SetPosition(drone->transform.Position() + kUp * 6);
                AdvanceFrame();
            }
            return float(before - enemy->characterHealth->CurrentHp());
        };
        // Its result is ignored. It lets the delay of the first shot and the flight of the bullets
        // pass before the measurement begins.
        fight(1);
        float before = fight(20);
        Take(*ship, "drone-fire-rate");
        // Lets shots fired at the old rate land, and the new rate settle, before measuring again.
        fight(2);
        // Twenty seconds on each side keep a single volley more or less within the tolerance of
        // 0.06.
        EXPECT_NEAR(fight(20) / before, 1.2f, 0.06f) << kind;
    }
}

TEST_F(Drones, WaitForTheirFirstShotAndHitHarderWhenCritical) {
    Equip(2401, 2402, 4);
    Ref<DroneBase> gunner = DronesInRun()[0], bomber = DronesInRun()[1];
    // 810 * (1 + 2 * 0.3) is 1296.
    EXPECT_EQ(bomber->characterHealth->CurrentHp(), 1296) << "810, and the rank's 0.3 counts twice";
    bomber->object.SetActive(false);
    gunner->droneStat->critChance = 100;
    ship->transform.SetPosition({0, -15});
    ship->shipAttack->ChangeStateShot(true);
    Ref<BulletBase> shot;
    int frames = 0;
    for (; !shot && frames < 60; ++frames) {
        AdvanceFrame();
        // The ship fires too, so a bullet counts only if the gunner caused it.
        for (const Ref<BulletBase>& bullet : loader->content->object.AllInChildren<BulletBase>())
            if (bullet->hitInfor.Causer().Find() == gunner.Find())
                shot = bullet;
    }
    // 60 frames divided by 2.4 shots is 25, so the first shot comes after one full interval and
    // not at once.
    EXPECT_NEAR(frames, 25, 1) << "2.4 shots a second";
    // The two bonuses add up to a factor of 1.7, which makes about 117 of the 69.
    EXPECT_NEAR(CriticalDamage(shot->hitInfor), 69 * 1.7, 1) << "50 % more, and 20 % from its rank";
}

TEST_F(Drones, GetTheShieldAlsoIfTheyWereDestroyedBefore) {
    Equip(2401, 2404);
    Take(*ship, "energy-shield");
    DronesInRun()[0]->characterHealth->SetCurrentHp(0);
    AdvanceSeconds(1);
    // Taken while the first drone is destroyed and inactive, so the card has to reach that one as
    // well.
    Take(*ship, "drone-shield");
    // 13 seconds after its destruction the drone is back, as that takes 12.
    AdvanceSeconds(12);
    for (const Ref<DroneBase>& drone : DronesInRun())
        EXPECT_TRUE(drone->Get<AlliedHitbox>()->IsInvulnerable());
}

TEST_F(Drones, ShowTheShieldThatCameBackWhileTheyWereDestroyed) {
    Equip(2401, 2404);
    Take(*ship, "energy-shield");
    Take(*ship, "drone-shield");
    Ref<DroneBase> drone = DronesInRun()[0];
    HitInfor hit;
    hit.SetInfor(1000);
    EnergyShieldManager& shield = *drone->Get<AlliedHitbox>()->energyShieldManager;
    shield.TakeHit(hit, {}, HitType::Normal); // the shield breaks, and returns after 45 seconds
    AdvanceSeconds(40);
    drone->characterHealth->SetCurrentHp(0); // the drone returns after 12 seconds
    // The shield returns at 45 seconds, while the drone is away from 40 to 52. At 53 the bar must
    // show a shield whose return it couldn't display when it happened.
    AdvanceSeconds(13);
    auto bars = CommonHUD::Instance()->object.AllInChildren<SupportHealthBar>();
    ASSERT_EQ(bars.size(), 2u);
    for (const Ref<SupportHealthBar>& bar : bars)
        EXPECT_TRUE(bar->energyShieldProgressBG->Active());
}

TEST_F(Drones, CanCarrySatellites) {
    Equip(2401, 2404);
    SatelliteManager& ring = *DronesInRun()[0]->satelliteManager;
    // The ring stays switched off until a satellite is enabled.
    EXPECT_FALSE(ring.object.Active());
    ring.EnableProtectSatallite(0, 2);
    ring.EnableAssault(1);
    Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 10000);
    // Puts the enemy right on the second satellite, so a short touch is enough to cost it health.
    enemy->transform.SetPosition(ring.satellites[1]->transform.Position());
    AdvanceSeconds(0.05f);
    EXPECT_LT(enemy->characterHealth->GetPercentHPRemain(), 1);
}

TEST_F(Drones, ComeBackOnlyOnceIfCheckRebornIsCalled) {
    Equip(2401, 2404);
    Ref<DroneBase> drone = DronesInRun()[0];
    // One second is 60 frames: the drone must still be gone at frame 55 and back by the end of the
    // loop at 64.
    drone->timeReborn = 1;
    drone->characterHealth->SetCurrentHp(0);
    for (int frame = 1; frame < 65; ++frame) {
        AdvanceFrame();
        // Called in every frame on top of the normal countdown, which must neither shorten it nor
        // start it again.
        drone->CheckReborn();
        if (frame == 55) {
            EXPECT_FALSE(drone->object.Active());
        }
    }
    EXPECT_TRUE(drone->object.Active());
    // A health of 1 works as a marker: a second rebuilding within the next 13 seconds would fill
    // it up again.
    drone->characterHealth->SetCurrentHp(1);
    AdvanceSeconds(13);
    EXPECT_EQ(drone->characterHealth->CurrentHp(), 1) << "the gear's cooldown rebuilt it again";
}

TEST_F(Drones, TheirBlastMovesToThePlaceInItsEvent) {
    Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 10000);
    enemy->transform.SetPosition({4, 8});
    const int before = enemy->characterHealth->CurrentHp();
    // Spawned far from the enemy, so it can hit only after the event has moved it to {4, 8}.
    loader->SpawnExplosion(LoadTemplate<Explosioner>("bullets/player/bomb-blast"), {-4, 0});
    EventDispatcher::Dispatch(EventKey::ExplosionObject{{4, 8}, 2, 7, {}});
    AdvanceSeconds(0.1f);
    // The loss equals the 7 carried by the event.
    EXPECT_EQ(before - enemy->characterHealth->CurrentHp(), 7);
}

} // namespace
