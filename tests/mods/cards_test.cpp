/*
 * Applies cards to a real ship and measures what changes: stats, damage, healing and the number of
 * bullets. The Cards fixture supplies the measurements, and the main table compares each gain with
 * the number printed in the card's text. Further tests cover shot patterns and cards that need a
 * longer setup. CardOffers then checks which cards the generator lets a ship have, and how it
 * fills and rerolls an offer. A measurement is valid only for the current ship, so NewShip must
 * come before the first one of each round.
 */
#include "combat/bullets/front_bullet.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "economy/level_progress_data.h"
#include "enemies/arena.h"
#include "hangar/ship_data.h"
#include "mods/hit_mods.h"
#include "mods/mod_generator.h"
#include "mods/pattern_mod_data.h"
#include "mods/shields/wall_shield_manager.h"
#include "mods/take.h"
#include "weapons/satellites/satellite_manager.h"
#include "weapons/shot_attack.h"
#include "weapons/turrets/turret_base.h"

namespace {

// The members are public because the functions in the table below reach them through a Cards&,
// which protected access wouldn't allow from a derived test.
class Cards : public Arena {
public:
    using Arena::ship;
    // Starts over with a ship that has no cards. `ship` must be read from the loader again, since
    // it would otherwise still refer to the previous one.
    void NewShip() {
        loader->Initialize();
        loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {});
        ship = loader->ship;
        Stat().atk.SetBaseValue(10000); // so large that rounding doesn't matter
    }
    ShipStat& Stat() const { return *ship->shipStat; }
    float Hp() const { return float(ship->shipHealth->CurrentHp()); }
    // Needs a turret on the field. The cards that a turret card requires must therefore be applied
    // before the first measurement.
    const CharacterStat& Turret() const {
        return *loader->object.AllInChildren<TurretBase>(false).back()->characterStat;
    }
    // Credits the ship with a kill without a shot, so that just the effects of killing take place.
    // The two frames give them time to show.
    void Kill() {
        Ref<EnemyBase> victim = Spawn("enemies/e03-normal");
        victim->transform.SetPosition({0, 8});
        ship->Killing(*victim);
        loader->DespawnAllEnemy(true);
        AdvanceFrames(2);
    }
    // The number of bullets that fly out of a killed enemy.
    float Shrapnel() {
        // Bullets from earlier would be counted as shrapnel.
        loader->DespawnAllBullet();
        // A kill may scatter nothing, so several are tried and the first that scatters counts.
        // Without the card all 30 give nothing and the result is 0, so the gain is the full number
        // of splinters.
        for (int kills = 0; kills < 30; ++kills) {
            Kill();
            if (auto bullets = loader->content->object.AllInChildren<FrontBullet>(false); !bullets.empty())
                return float(bullets.size());
        }
        return 0;
    }
    // Sends a plain bullet through ChangingBullet, the step in which the ship sets up its shots,
    // and reads the resulting damage. No volley has to be fired.
    float DamageOfAShot() const {
        auto shot = loader->SpawnBullet(LoadTemplate<FrontBullet>("bullets/player/front"), {});
        ship->shipAttack->ChangingBullet(*shot);
        return float(shot->hitInfor.damage.Value());
    }
    // Damages the ship and calls `by`. Returns the hit points that the ship gains, in percent of its maximum.
    template <class F> float Repaired(F by) {
        // At full health there would be no room for the repair. With a maximum of 200, the ship
        // starts at 100, and a rise to 110 gives 5.
        ship->shipHealth->SetCurrentHp(Stat().maxHP.Value() / 2);
        float before = Hp();
        by();
        return 100 * (Hp() - before) / float(Stat().maxHP.Value());
    }
};

// The effect of each card must match a number in its text.
TEST_F(Cards, DoWhatTheySay) {
    struct {
        const char* card;
        // A plain function pointer, so the lambdas in the table can't capture anything and get the
        // fixture as their argument.
        float (*measure)(Cards& test);
        bool share = false;     // true: the number in the text is a percentage of the old value
        const char* after = ""; // the number is the first one after this word
    } cards[] = {
        {"attack-up", [](Cards& t) { return float(t.Stat().atk.Value()); }, true},
        {"attack-speed-up", [](Cards& t) { return t.Stat().atkSpeed.Value(); }, true},
        {"max-hp-up", [](Cards& t) { return float(t.Stat().maxHP.Value()); }, true},
        {"max-hp-up", [](Cards& t) { return t.Hp(); }, true},
        {"super-shot", [](Cards& t) { return t.DamageOfAShot(); }, true},
        {"more-healing",
         [](Cards& t) { return t.Repaired([&] { t.ship->shipHealth->AddHpWithHealingEffect(100); }); }, true},
        {"critical-strike", [](Cards& t) { return float(t.Stat().critChance.Value()); }},
        {"focus", [](Cards& t) { return float(t.Stat().critChance.Value()); }},
        {"critical-damage", [](Cards& t) { return 100 * t.Stat().critDamage.Value(); }},
        {"life-leech", [](Cards& t) { return t.Repaired([&] { t.Kill(); }); }},
        {"levelup-heal", [](Cards& t) { return t.Repaired([&] { t.ship->shipLevel->LevelUp(); }); }},
        {"sniper",
         [](Cards& t) {
             // The chance can only be seen by trying. At 1 %, about 1000 of the 100000 tries
             // succeed, and the division by 1000 gives percent. Rounding removes the small random
             // error.
             int killed = 0;
             for (int i = 0; i < 100000; ++i)
                 killed += t.Stat().CanSuperCritical();
             return std::round(float(killed) / 1000);
         }},
        {"dead-spread", [](Cards& t) { return t.Shrapnel(); }, false, "scatter"},
        {"burn-longer",
         [](Cards& t) { return t.ship->shipSkill->GetModInfor<BurnShotModInfor>()->duration.Value(); }, true},
        {"satellite-rotation", [](Cards& t) { return t.ship->shipHitbox->satelliteManager->rotateSpeed; },
         true},
        {"satellite-range",
         [](Cards& t) {
             return t.ship->shipHitbox->satelliteManager->satellites[0]->transform.LocalPosition().Length();
         },
         true},
        {"shield-hp", [](Cards& t) { return float(t.ship->shipHitbox->wallShield->maxHP.Value()); }, true},
        {"turret-damage",
         [](Cards& t) { return 100 * float(t.Turret().atk.Value()) / float(t.Stat().atk.Value()); }},
        {"turret-hp",
         [](Cards& t) { return 100 * float(t.Turret().maxHP.Value()) / float(t.Stat().maxHP.Value()); }},
    };
    for (auto& [name, measure, share, after] : cards) {
        Ref<ModData> card = FindAsset<ModData>("cards/" + std::string(name));
        NewShip();
        // Required cards come before the first measurement, so that their own effect isn't counted
        // as a gain of this card.
        for (const Ref<ModData>& need : card->requireMods)
            need->ApplyTo(*ship);
        float before = measure(*this);
        card->ApplyTo(*ship);
        float gain = measure(*this) - before;
        const std::string& says = card->modDescription;
        // With `share`, a rise from 10000 to 11500 gives 100 * 1500 / 10000 = 15. The text is
        // searched for its first digit after the word `after`; an empty word is found at position
        // 0, so the search covers the whole text. stof stops at the first character that isn't
        // part of the number. The tolerance allows for numbers that are rounded in the text.
        EXPECT_NEAR(share ? 100 * gain / before : gain,
                    std::stof(says.substr(says.find_first_of("0123456789", says.find(after)))), 0.6f)
            << name;
    }
}

TEST_F(Cards, ShrapnelWithTheShotsEffectsIsNotLarger) {
    Take(*ship, "dead-spread");
    Take(*ship, "spread-effect");
    ASSERT_GT(Shrapnel(), 0);
    // Shrapnel() returns while the splinters are still on the field, so one of them can be
    // examined here.
    const Object& splinter = loader->content->object.GetInChildren<FrontBullet>()->object;
    // Original() is the template of the bullet. An equal scale shows that the effects copied from
    // the shots haven't enlarged the splinter.
    EXPECT_EQ(splinter.transform.LocalScale(), splinter.Original()->transform.LocalScale());
}

// The first card of a run changes the shot pattern. Each pattern fires its own number of bullets, and more
// bullets after the card "Bullet Up".
TEST_F(Cards, ChangeTheShotPattern) {
    for (auto [card, bullets] : {std::pair{"double", 2u}, {"tripple", 5u}, {"gatling", 1u}}) {
        NewShip();
        Take(*ship, card);
        // A new ship first has to finish its entrance before the gun is switched on.
        while (ship->stateController.CurrentState() != "Idle")
            AdvanceFrame();
        ship->shipAttack->ChangeStateShot(true);
        auto fired = [&] { return loader->content->object.AllInChildren<FrontBullet>(false).size(); };
        // Clears the field and stops in the first frame that has bullets again, so the count is
        // that of a single volley.
        auto nextVolley = [&] {
            loader->DespawnAllBullet();
            while (!fired())
                AdvanceFrame();
            return fired();
        };
        EXPECT_EQ(nextVolley(), bullets) << card;
        Take(*ship, "bullet-up");
        EXPECT_GT(nextVolley(), bullets) << card;
        ship->shipAttack->ChangeStateShot(false); // this ship stays on the field, beside the next one
    }
}

// On every ship, each "Bullet Up" must add bullets to each shot pattern that the ship can get from a card.
TEST(BulletUp, AddsBulletsEachTime) {
    // Reads the patterns straight from the assets, without spawning a ship. The limit is the
    // number of copies that a ship can have.
    const int cards = FindAsset<ModData>("cards/bullet-up")->maxStack;
    for (const Ref<ShipInfor>& ship : ShipData::Instance()->datas) {
        auto gun = ship->ship->Get<ShipAttack>()->startAttackComponent->Get<ShotShipAttackComponent>();
        for (const ShipPatternCombie& next : gun->basicPattern->combieablePatterns)
            for (bool focus : {false, true}) {
                SCOPED_TRACE(ship->name + " with " + next.modData->nameMod);
                // Starting at 0 also demands that the pattern fires at least one bullet before any
                // card is taken.
                size_t before = 0;
                for (int taken = 0; taken <= cards; ++taken) {
                    // A new volley for each step, because shots left from the previous one could
                    // hide a card that adds nothing.
                    Volley volley;
                    next.shipPattern->patternData->Info(taken, focus).Fill(volley);
                    EXPECT_GT(volley.shots.size(), before) << taken;
                    before = volley.shots.size();
                }
            }
    }
}

TEST_F(Cards, HelpADamagedShip) {
    // Half health is needed twice: "overheat" works on a damaged ship, and the regeneration needs
    // room to heal.
    ship->shipHealth->SetCurrentHp(Stat().maxHP.Value() / 2);
    int before = Stat().GetFinalDamageWeapon();
    Take(*ship, "overheat");
    EXPECT_EQ(Stat().GetFinalDamageWeapon(), before + before / 2);
    Take(*ship, "regeneration");
    Take(*ship, "regeneration");
    float hp = Hp();
    AdvanceSeconds(4.1f);
    // Two copies together restore 2 % of the maximum in this time, rounded up. With a maximum of
    // 130, that is 2.6, so 3 hit points.
    EXPECT_FLOAT_EQ(Hp(), hp + std::ceil(0.02f * float(Stat().maxHP.Value())));
    Take(*ship, "extra-life");
    EXPECT_EQ(ship->shipLives, 1);
}

// ---- what is offered --------------------------------------------------------------------------------------

struct CardOffers : Cards {
    // Enough experience that no card is held back by the player's level. The last check of the
    // next test takes it away again.
    CardOffers() { LevelProgressData::Instance()->AddExp(10000000); }
    static bool Offered(std::string_view card, const ModGenerator::Offer& offer) {
        return std::ranges::count(offer, FindAsset<ModData>("cards/" + std::string(card)));
    }
    // Asks for all cards that could be drawn, not for a random offer, so the answer doesn't depend
    // on luck.
    bool MayCome(std::string_view card) { return Offered(card, generator->GetUseableMods(*ship)); }
    Ref<ModGenerator> generator = ModGenerator::Instance();
};

TEST_F(CardOffers, KeepEachCardsConditions) {
    EXPECT_FALSE(MayCome("burn-stack")) << "the ship sets nothing on fire yet";
    Take(*ship, "burn-shot");
    EXPECT_FALSE(MayCome("burn-shot")) << "the ship can have it only once";
    // Two copies are allowed: the card is still available before the second one and gone after it.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(MayCome("burn-stack"));
        Take(*ship, "burn-stack");
    }
    EXPECT_FALSE(MayCome("burn-stack"));

    EXPECT_FALSE(MayCome("large-blast"));
    Take(*ship, "fireball-satellite");
    EXPECT_TRUE(MayCome("large-blast")) << "it also enlarges the fireball's blasts";

    EXPECT_TRUE(MayCome("protect-shiled"));
    Take(*ship, "energy-shield");
    EXPECT_FALSE(MayCome("protect-shiled")) << "the ship can have only one of the two shields";

    EXPECT_TRUE(MayCome("critical-strike"));
    Stat().critChance.SetBaseValue(100);
    EXPECT_FALSE(MayCome("critical-strike")) << "every hit is critical already";

    // Ten copies must not use up this card.
    for (int i = 0; i < 10; ++i)
        Take(*ship, "attack-up");
    EXPECT_TRUE(MayCome("attack-up"));
    // Must stay last, because without the experience other cards could be missing too.
    LevelProgressData::Instance()->Reset();
    EXPECT_FALSE(MayCome("sniper")) << "the player's level is too low";
}

TEST_F(CardOffers, AreThreeCardsThatTheShipCanTake) {
    // `true` asks for the first choice of a run, which has to include this pattern card.
    EXPECT_TRUE(Offered("tripple", generator->GetRandomModDatas(*ship, true)));
    int again = 0;
    for (int draw = 0; draw < 300; ++draw) {
        auto offer = generator->GetRandomModDatas(*ship, false);
        ASSERT_EQ(offer.size(), 3u);
        for (const Ref<ModData>& card : offer) {
            EXPECT_TRUE(card->CanApplyTo(*ship)) << card->nameMod;
            // A card may appear twice in an offer, but not in all three places.
            EXPECT_LT(std::ranges::count(offer, card), 3) << card->nameMod;
        }
        // The reroll is given the old offer so that it can avoid those cards. Over 300 draws,
        // fewer than five of the new cards may have been in the offer that they replace.
        for (const Ref<ModData>& card : generator->GetRerollRandomModDatas(*ship, offer, false))
            again += std::ranges::count(offer, card) > 0;
    }
    EXPECT_LT(again, 5);
    EXPECT_EQ(generator->GetModDatasInTutorialIntroduce(*ship, 4)[1]->nameMod, "Bullet Up")
        << "the tutorial points at the middle card";

    // With only three cards to choose from, an offer must not have the same card three times.
    generator->allMods = {FindAsset<ModData>("cards/attack-up"), FindAsset<ModData>("cards/attack-speed-up"),
                          FindAsset<ModData>("cards/max-hp-up")};
    for (int draw = 0; draw < 100; ++draw) {
        auto offer = generator->GetRandomModDatas(*ship, false);
        // Looking at the first card is enough: if one card filled all three places, it would be
        // the first one too.
        EXPECT_LT(std::ranges::count(offer, offer[0]), 3);
    }

    // If the ship can't take any card, the offer is empty.
    generator->allMods.clear();
    EXPECT_TRUE(generator->GetRandomModDatas(*ship, false).empty());
}

} // namespace
