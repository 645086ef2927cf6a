/*
 * Checks which attacks each shield stops, and when shields break, return, overlap or outlast a
 * death. The helpers in Shields send a shot, a beam or an enemy from straight above the ship and
 * let enough frames pass for it to strike; Lost then tells what got through. BubbleStands and
 * EnergyStands follow two of the shields over time. NewRun replaces the ship, so cards must be
 * taken after it. Expected times also have to count the waits inside the helpers.
 */
#include "combat/bullets/front_bullet.h"
#include "combat/effects/laser.h"
#include "combat/play_field.h"
#include "combat/shield.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "enemies/arena.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/wall_shield_manager.h"
#include "mods/take.h"
#include "weapons/satellites/satellite_manager.h"

namespace {

class Shields : public Arena {
protected:
    // The old run is cleared before the new ship comes, and `ship` is set again because it would
    // still refer to the old one. The last call needs the new ship's attack part, so it can't move
    // up.
    void NewRun() {
        loader->DeSpawnAll();
        loader->Initialize();
        loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
        ship = loader->ship;
        AdvanceSeconds(1.5f);
        ship->shipAttack->ChangeStateShot(false);
    }
    int Lost() const { return ship->shipStat->maxHP.Value() - ship->shipHealth->CurrentHp(); }
    // Reads the collider and not the object's active state: the bubble counts as standing only
    // while it can be touched.
    bool BubbleStands() const { return ship->shipHitbox->protectShieldManager->shieldCollider->Enabled(); }
    bool EnergyStands() const { return ship->shipHitbox->energyShieldHp > 0; }

    // ---- attacks from straight above
    void Shoot(int damage = 100) {
        Vec2 from = ship->transform.Position() + kUp * 16;
        auto shot = loader->SpawnBullet<FrontBullet>(LoadTemplate<FrontBullet>("bullets/round"), from);
        shot->SetHitInfor(damage, nullptr, {});
        // At 30 units a second the shot covers 18 units in 0.6 seconds, more than the 16 to the
        // ship.
        shot->Shoot(30, kDown);
        AdvanceSeconds(0.6f);
    }
    void Beam(const char* path, int frames = 30) { // hurts in frame 25, and then in every sixth
        Ref<Laser> beam = Copy(LoadTemplate<Laser>(path));
        beam->transform.Put(ship->transform.Position() + kUp * 16, 180, {1, 1});
        beam->hitInfor.SetInfor(100);
        beam->StartBeam();
        for (int frame = 0; frame < frames; ++frame) {
            AdvanceFrame();
            // 25, 31, 37 and so on leave the remainder 1. The default 30 frames thus hold one
            // strike, 50 frames hold five and 65 hold seven.
            beam->Beaming(frame >= 25 && frame % 6 == 1);
        }
        beam->object.Destroy();
    }
    void Collide() {
        Ref<EnemyBase> enemy = Spawn("enemies/e01-normal");
        // Moves the enemy down through the ship by 0.3 units a frame, about 64 frames in all,
        // unless it dies on the way.
        for (float way = 16; way > -3 && !enemy->IsDie(); way -= 0.3f) {
            enemy->transform.SetPosition(ship->transform.Position() + kUp * way);
            AdvanceFrame();
        }
        loader->DespawnAllEnemy(true);
    }
};

TEST_F(Shields, ProtectFromCertainAttacks) {
    struct {
        const char* card;
        bool bullet, beam, piercing, body; // whether the card protects the ship from this attack
    } rows[] = {
        {nullptr, false, false, false, false},
        {"protect-shiled", true, true, true, true},
        // A piercing beam or an enemy's body hurts the ship in spite of this shield.
        {"energy-shield", true, true, false, false},
        {"protect-satellite", true, true, false, false},
        {"wall-shield", true, true, false, true}, // the wall kills the enemy that collides with it
        {"offense-aura", false, false, false, false},
    };
    for (auto& row : rows) {
        auto spares = [&](auto attack) {
            // A new ship for each attack, so that a loss or a broken shield from the last attack
            // doesn't count here.
            NewRun();
            if (row.card)
                Take(*ship, row.card);
            ShipHitbox& hitbox = *ship->shipHitbox;
            // The ring is stopped before it is turned, or the satellite would drift out of the
            // attack's path.
            hitbox.satelliteManager->rotateSpeed = 0;
            hitbox.satelliteManager->transform.SetLocalRotation(90); // one satellite is above the ship
            if (Ref<WallShieldManager> wall = hitbox.wallShield) {
                // A tween that still runs would move the wall again after it has been placed in
                // the attack's way.
                Tween::KillAll(wall->transform);
                wall->transform.SetPosition({0, 0});
            }
            AdvanceFrame();
            attack();
            // The wall is removed after the attack, so it can't protect the ship of a later row.
            if (hitbox.wallShield)
                hitbox.wallShield->object.Destroy();
            return !Lost();
        };
        const char* name = row.card ? row.card : "nothing";
        EXPECT_EQ(spares([&] { Shoot(); }), row.bullet) << name;
        EXPECT_EQ(spares([&] { Beam("lasers/enemy"); }), row.beam) << name;
        EXPECT_EQ(spares([&] { Beam("lasers/enemy-pierce"); }), row.piercing) << name;
        EXPECT_EQ(spares([&] { Collide(); }), row.body) << name;
    }
}

// ---- the bubble -------------------------------------------------------------------------------------------

TEST_F(Shields, TheBubbleComesAndGoes) {
    using Times = std::vector<float>;
    auto turns = [&](float seconds) {
        Times times;
        // `on` starts as false, so a bubble that already stands is noted at time 0. From there the
        // list alternates between going on and going off.
        for (int frame = 0, on = false; frame < seconds * 60; ++frame) {
            if (BubbleStands() != on) {
                on = !on;
                // Rounds to tenths of a second: frame 181 gives 30.17, then 30, then 3.0.
                times.push_back(std::round(float(frame) / 6) / 10);
            }
            AdvanceFrame();
        }
        return times;
    };
    Take(*ship, "protect-shiled");
    // On for 3 seconds and off for 10. The next turn would start at 26, which leaves 6 seconds of
    // pause after these 20.
    EXPECT_EQ(turns(20), (Times{0, 3, 13, 16}));
    Take(*ship, "shield-duration");
    Take(*ship, "shield-countdown");
    // The new cards don't shorten the current pause, of which 6 seconds are left. After it, the bubble is on
    // for 4.5 seconds and off for 7.5 seconds.
    EXPECT_EQ(turns(25), (Times{6, 10.5f, 18, 22.5f}));
}

TEST_F(Shields, TheEndOfOneProtectionLeavesTheOthers) {
    ShipHitbox& hitbox = *ship->shipHitbox;
    hitbox.TurnOnProtectShield(2); // a bubble for 2 seconds, as after the choice of a card
    AdvanceSeconds(1);
    hitbox.TurnOnProtectShield(-1);
    AdvanceSeconds(2);
    // After three seconds the 2-second bubble has run out, but the one without an end still holds.
    EXPECT_TRUE(BubbleStands());
    Shoot();
    EXPECT_EQ(Lost(), 0);
    hitbox.TurnOnProtectShield(2);
    // Ends only the bubble without an end; the timed one runs for its full 2 seconds.
    hitbox.TurnOffProtectShield();
    EXPECT_TRUE(BubbleStands());
    AdvanceSeconds(2.1f);
    EXPECT_FALSE(BubbleStands());

    hitbox.Revive(); // a bubble for 3 seconds
    hitbox.TurnOnProtectShield(2);
    AdvanceSeconds(2.5f);
    // The 2 seconds are over but the revival's 3 aren't. At 3.1 seconds both have ended.
    EXPECT_TRUE(BubbleStands());
    AdvanceSeconds(0.6f);
    EXPECT_FALSE(BubbleStands());

    Take(*ship, "energy-shield");
    hitbox.TurnOnProtectShield(2);
    AdvanceSeconds(3);
    EXPECT_FALSE(BubbleStands());
    EXPECT_TRUE(hitbox.IsInvulnerable()) << "the energy shield still stands";
}

// ---- the energy shield ------------------------------------------------------------------------------------

TEST_F(Shields, TheEnergyShieldBreaksAndReturns) {
    std::vector<int> shown; // the shield's hit points on the ship's bar
    ship->shipHitbox->onEnergyShield.Add(ship.Find(), [&](int hp) { shown.push_back(hp); });
    Take(*ship, "energy-shield"); // the shield has 50 hit points, and returns after 45 seconds
    EnergyShieldManager& shield = *ship->shipHitbox->energyShieldManager;
    Shoot(50);
    EXPECT_EQ(shield.CurrentHp(), 0);
    // With 0 hit points the shield still stands. One more hit breaks it, and that hit doesn't
    // reach the ship either.
    EXPECT_TRUE(EnergyStands());
    Shoot(1); // the shot hits after 0.4 seconds
    EXPECT_FALSE(EnergyStands());
    EXPECT_EQ(Lost(), 0);
    // This shot lands about 0.6 seconds after the break, past the half second in which a broken
    // shield still protects.
    Shoot(100);
    EXPECT_EQ(Lost(), 100);

    ship->shipHealth->SetCurrentHp(0); // the ship's death must not stop the shield's countdown
    AdvanceSeconds(3);
    ship->StartRevive();
    // Since the break, 0.2 seconds passed in its own Shoot, 0.6 in the next one, then 3 and now
    // 40.2: 44 in all. The next wait reaches 45.2, just past the countdown of 45.
    AdvanceSeconds(40.2f);
    EXPECT_FALSE(EnergyStands());
    AdvanceSeconds(1.2f);
    EXPECT_TRUE(EnergyStands());
    EXPECT_EQ(shield.CurrentHp(), 50);
    // The break itself isn't announced; the 0 came with the shot that used up the hit points.
    EXPECT_EQ(shown, (std::vector<int>{50, 0, 50}));
}

TEST_F(Shields, TheEnergyShieldStopsItsLastBeamForHalfASecond) {
    Take(*ship, "energy-shield");
    Beam("lasers/enemy", 50);
    EXPECT_FALSE(EnergyStands());
    EXPECT_EQ(Lost(), 0);

    NewRun();
    Take(*ship, "energy-shield");
    // Adds strikes in frames 55 and 61 to the five before; just one of them costs the ship 100.
    Beam("lasers/enemy", 65);
    EXPECT_EQ(Lost(), 100);
}

TEST_F(Shields, ABreakingShieldHurtsEnemiesNearby) {
    Take(*ship, "energy-shield");
    Take(*ship, "shield-blow-damage"); // doubles the explosion's damage from 5000 to 10000
    Ref<EnemyBase> near = Spawn("enemies/e03-normal", 100), far = Spawn("enemies/e03-normal", 100),
                   safe = Spawn("enemies/e03-normal", 100);
    // The three enemies are spawned alike, so this number is the starting value for each of them.
    int before = near->characterHealth->CurrentHp();
    safe->characterHitbox->TurnOnInvulnerable(-1, false);
    Vec2 place = ship->transform.Position();
    near->transform.SetPosition(place + kUp * 3);
    safe->transform.SetPosition(place + kRight * 3);
    far->transform.SetPosition(place + kUp * 7);
    HitInfor hit;
    // Far above the shield's 50 hit points, so one hit breaks it. The explosion must reach 3 units
    // but not 7.
    hit.SetInfor(1000);
    ship->shipHitbox->energyShieldManager->TakeHit(hit, place, HitType::Normal);
    AdvanceFrames(5);
    EXPECT_EQ(before - near->characterHealth->CurrentHp(), 10000);
    EXPECT_EQ(far->characterHealth->CurrentHp(), before);
    EXPECT_EQ(safe->characterHealth->CurrentHp(), before);

    // A reference, so it shows the new radius once the card is taken, while `first` keeps the old
    // number.
    const FloatStat& reach = ship->shipHitbox->energyShieldManager->explosionRadius;
    const float first = reach.Value();
    Take(*ship, "shield-blow-aoe");
    EXPECT_FLOAT_EQ(reach.Value(), 1.5f * first);
}

// ---- all shields ------------------------------------------------------------------------------------------

TEST_F(Shields, GoOnAfterARevival) {
    for (const char* card : {"protect-shiled", "offense-aura", "protect-satellite", "reflective-shield"})
        Take(*ship, card);
    AdvanceSeconds(4); // the bubble is off now, for 9 more seconds
    ship->shipHealth->SetCurrentHp(0);
    AdvanceSeconds(2);
    EXPECT_FALSE(ship->object.Active());
    ship->StartRevive();
    AdvanceSeconds(4);
    EXPECT_FALSE(BubbleStands()) << "the bubble of the revival is over";
    ship->shipHitbox->invulnerableCheat = true;
    Ref<EnemyBase> enemy = Spawn("enemies/e03-normal", 10000);
    int before = enemy->characterHealth->CurrentHp();
    for (int frame = 0; frame < 60; ++frame) {
        enemy->transform.SetPosition(ship->transform.Position() + kUp * 4);
        AdvanceFrame();
    }
    EXPECT_LT(enemy->characterHealth->CurrentHp(), before) << "the aura still strikes";
    EXPECT_TRUE(ship->shipHitbox->satelliteManager->object.Active());
    // Without the 2 seconds of death, 4 + 4 + 1 + 5.5 = 14.5 seconds have passed since the card,
    // which lies in the bubble's second turn, from 13 to 16.
    AdvanceSeconds(5.5f);
    EXPECT_TRUE(BubbleStands());
}

TEST_F(Shields, LeaveNothingOnTheNextShip) {
    auto parts = [&] {
        std::vector<Symbol> on;
        ship->object.EachChild([&](const Object& part) {
            if (part.ActiveSelf())
                on.push_back(part.name);
        });
        return on;
    };
    // The first list also comes from a ship made by NewRun, so the two lists can be compared
    // directly.
    NewRun();
    std::vector<Symbol> before = parts();
    for (const char* card :
         {"protect-shiled", "energy-shield", "reflective-shield", "offense-aura", "protect-satellite",
          "satellite-quantity", "automatic-satellite", "fireball-satellite"})
        Take(*ship, card);
    Spawn("enemies/e03-normal", 100);
    AdvanceSeconds(5);
    // Five of the eight cards bring a part of their own. The bubble, on for 3 seconds and then off
    // for 10, is the one missing after 5.
    EXPECT_EQ(parts().size(), before.size() + 4) << "the bubble is off at this moment";
    NewRun();
    EXPECT_TRUE(parts() == before);
    EXPECT_FALSE(ship->shipHitbox->IsInvulnerable());
    AdvanceSeconds(1);
    EXPECT_EQ(PoolManager::InUse(), 0u);
}

} // namespace
