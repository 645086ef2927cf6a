#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/background_manager.h"
#include "enemies/arena.h"
#include "mods/hit_mods.h"
#include "mods/mod_generator.h"
#include "weapons/turrets/turret_base.h"

namespace {

// Measures the damage to two enemies in front of the ship: a small enemy, and an enemy as wide as a boss
// behind it.
class Gains : public Arena {
protected:
    struct Attacks { // damage in a second, as a multiple of the ship's attack
        float onOne = 0, onBoss = 0, byHelpers = 0;
    };
    static constexpr int kAttack = 1000;
    static constexpr Vec2 kShip{0, -10}, kTurret{0, -12}, kOne{0, 4}, kBoss{0, 10};

    Gains() {
        // The background uses random numbers: two measurements would differ.
        BackgroundManager::Instance()->object.SetActive(false);
        // Every hit explodes, so that luck doesn't matter.
        FindAsset<BlastModData>("cards/blast-shot")->chance = 100;
    }

    void NewShip(std::string_view gun) {
        for (const Ref<TurretBase>& turret : Turrets())
            Recycle(turret->object);
        loader->DeSpawnAll();
        SpawnShip();
        ship->transform.SetPosition(kShip);
        ship->shipHitbox->invulnerableCheat = true;
        ship->shipStat->atk.SetBaseValue(kAttack, true);
        ship->shipStat->critChance.SetBaseValue(0, true);
        ship->shipStat->timeHoming = 2;
        ship->shipStat->turnHoming = 400;
        ship->shipAttack->AddAttackComponent(LoadTemplate<ShipAttackComponent>(Format("weapons/{0}", gun)));
        ship->shipAttack->ChangeStateShot(true);
        one_ = Target(0.72f);
        boss_ = Target(3.4f);
    }
    void TakeNeeds(const ModData& card) {
        std::vector<Ref<ModData>> needs = card.requireMods;
        if (!card.requireBetweenMods.empty())
            needs.push_back(card.requireBetweenMods[0]);
        for (const Ref<ModData>& need : needs) {
            TakeNeeds(*need);
            need->ApplyTo(*ship);
        }
    }
    // Takes the cards one after the other. No card may lower the damage.
    void Take(const std::vector<Ref<ModData>>& cards) {
        Attacks before = Measure();
        for (const Ref<ModData>& card : cards) {
            card->ApplyTo(*ship);
            const Attacks after = Measure();
            constexpr float kLuck = 0.85f; // a measurement may be 15 % lower by bad luck
            EXPECT_GE(after.onOne, before.onOne * kLuck) << card->nameMod;
            EXPECT_GE(after.onBoss, before.onBoss * kLuck) << card->nameMod;
            EXPECT_GE(after.byHelpers, before.byHelpers * kLuck) << card->nameMod;
            before = after;
        }
    }
    Attacks Measure() {
        constexpr float seconds = 32; // so long that luck hardly matters
        for (const Ref<TurretBase>& turret : Turrets())
            turret->transform.SetPosition(kTurret);
        loader->DespawnAllBullet();
        Random::Seed(1);
        Fight(1); // the first bullets need a second to arrive
        dealt_ = {};
        Fight(seconds);
        const float all = kAttack * seconds;
        return {dealt_.onOne / all, dealt_.onBoss / all, dealt_.byHelpers / all};
    }

private:
    std::vector<Ref<TurretBase>> Turrets() const { return loader->object.AllInChildren<TurretBase>(false); }
    Ref<EnemyBase> Target(float radius) {
        Ref<EnemyBase> enemy = Spawn("enemies/e01-normal", 1e6f);
        enemy->Get<Collider>()->radius = radius;
        enemy->type = EnemyType::Boss; // a boss, because some shots kill smaller enemies at once
        enemy->characterHitbox->onTakeHit.Add(ship.Find(), [this, enemy](int damage) {
            dealt_.onBoss += float(damage);
            if (enemy == one_)
                dealt_.onOne += float(damage);
            if (enemy->characterHitbox->lastCauser != ship)
                dealt_.byHelpers += float(damage);
        });
        return enemy;
    }
    void Fight(float seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            one_->transform.SetPosition(kOne);
            boss_->transform.SetPosition(kBoss);
            AdvanceFrame();
        }
    }
    Ref<EnemyBase> one_, boss_;
    Attacks dealt_;
};

// Tests each card alone, with the cards that it requires.
TEST_F(Gains, NoCardLowersTheDamage) {
    for (const Ref<ModData>& card : ModGenerator::Instance()->allMods) {
        NewShip("front");
        TakeNeeds(*card);
        Take({card});
    }
}

// Each gun has a test of its own, because these tests take long and can run at the same time.
class GunGains : public Gains, public testing::WithParamInterface<std::string> {};

// Tests the cards for the gun together, with each shot pattern.
TEST_P(GunGains, NoCardLowersTheDamage) {
    for (const char* pattern : {"", "double", "tripple", "gatling"}) {
        SCOPED_TRACE(pattern);
        std::vector<Ref<ModData>> cards;
        for (const char* card : {pattern, "turret", "turret-pattern", "bullet-up", "bullet-up", "bullet-up",
                                 "bullet-up", "focus", "super-shot", "attack-speed-up"})
            if (*card)
                cards.push_back(FindAsset<ModData>("cards/" + std::string(card)));
        NewShip(GetParam());
        Take(cards);
    }
}
INSTANTIATE_TEST_SUITE_P(All, GunGains, testing::Values("front", "bounce", "twist", "homing"),
                         [](const auto& gun) { return gun.param; });

} // namespace
