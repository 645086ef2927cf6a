/*
 * Fires the ship's guns in a simulated field, frame by frame, and checks how often they shoot and
 * what their bullets hit. Guns flies the ship in with shooting switched on and takes the muzzle's
 * particles as the sign of a volley. Crowd builds on it: it clears the field and adds FireOnce,
 * which leaves shooting off, so that the hits a Dummy records come from the volleys a test asked
 * for. Such a test sets up gun, pattern and dummies, fires, lets time pass and then reads `taken`.
 */
#include "combat/bullets/bullet_base.h"
#include "combat/character_hitbox.h"
#include "combat/dummy.h"
#include "combat/play_field.h"
#include "combat/range.h"
#include "combat/ship/ship_stat.h"
#include "engine/draw/screen.h"
#include "foundation/event_key.h"
#include "hangar/ship_data.h"
#include "mods/take.h"
#include "weapons/bullets/laser_bullet.h"
#include "weapons/shot_attack.h"

namespace {

class Guns : public Range {
protected:
    Guns() {
        FlyIn();
        ship->shipAttack->ChangeStateShot(true);
        ship->characterHitbox->TurnOnInvulnerable(-1, false);
    }
    void Take(const char* gun) {
        ship->shipAttack->AddAttackComponent(LoadTemplate<ShipAttackComponent>(gun));
    }
    ShotShipAttackComponent& Gun() {
        // The cast to a reference throws if the current gun is of another type, so a test stops
        // there instead of measuring the wrong gun.
        return dynamic_cast<ShotShipAttackComponent&>(*ship->shipAttack->currentAttackComponent);
    }
    // Counts the frames until the first muzzle plays its particles. They are cleared first,
    // because particles left from the last volley would end the count at 0. Shooting must be
    // switched on, since only a new volley ends the loop.
    int FramesToNextVolley() {
        const Ref<Particles>& muzzle = Gun().currentPattern->muzzles[0];
        muzzle->StopAndClear();
        int frames = 0;
        for (; !muzzle->Playing(); ++frames)
            AdvanceFrame();
        return frames;
    }
    // The table of the basic pattern: one bullet straight ahead.
    ShotBasicPatternData& Table() {
        return dynamic_cast<ShotBasicPatternData&>(*FindAsset<ShipPatternData>("ShotBasicPatternData"));
    }
};

// On average, the gun fires atkSpeed volleys a second. A single pause can be a frame longer or shorter.
TEST_F(Guns, FireAsOftenAsTheirStatSays) {
    // With 7 volleys a second, a pause is 60 / 7 = 8.57 frames. The first one takes 9, and 50 more
    // must take 428 or 429 frames together. Rounding each pause up would give 450 and fail.
    for (float speed : {3.5f, 4.0f, 5.05f, 7.0f, 8.6f, 10.3f}) {
        Table().patternInfos[0].attackSpeed = speed;
        Take("weapons/front");
        EXPECT_EQ(FramesToNextVolley(), std::ceil(60 / speed)) << "a new gun waits a full pause first";
        int frames = 0;
        for (int volley = 0; volley < 50; ++volley)
            frames += FramesToNextVolley();
        EXPECT_NEAR(float(frames), 50 * 60 / speed, 1) << speed;
    }
}

TEST_F(Guns, UseTheirTableAndKeepTheModifiersOfCards) {
    const char* fan = "weapons/patterns/fan";
    ShotBasicPatternData& single = Table();
    auto& splitter =
        dynamic_cast<ShotSplitterPatternData&>(*FindAsset<ShipPatternData>("ShotSplitterPatternData"));
    // Two rows let BulletUp step from row 0 to row 1. The focus rows aren't resized, so both
    // tables must already have a second one.
    single.patternInfos.resize(2);
    single.patternInfos[0].attackSpeed = 5;
    single.patternInfos[1].attackSpeed = 6;
    single.focusPatternInfos[1].attackSpeed = 10;
    splitter.focusPatternInfos[1].attackSpeed = 15;

    Take("weapons/front");
    ShipStat& stat = *ship->shipStat;
    // Adds 100 percent, so each speed expected below is twice the number in the table: 5 gives 10.
    stat.atkSpeed.AddModifier({1, StatModType::PercentAdd});
    EXPECT_EQ(stat.atkSpeed.Value(), 10);
    ship->shipAttack->BulletUp();
    EXPECT_EQ(stat.atkSpeed.Value(), 12);
    // Focus changes the list of rows but keeps the level: row 1 of the focus rows has 10, doubled
    // to 20.
    ship->shipAttack->Focus();
    EXPECT_EQ(stat.atkSpeed.Value(), 20);
    // The new pattern must take over both the level and the focus. Row 1 of the splitter's focus
    // rows has 15, which the card's modifier doubles to 30.
    ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>(fan));
    EXPECT_EQ(stat.atkSpeed.Value(), 30);
    EXPECT_EQ(stat.dMPercent.Value(), splitter.focusPatternInfos[1].damagePercent);

    ship->shipAttack->currentLevelBulletUp = 50; // the table has fewer rows, so its last row is used
    ship->shipAttack->BulletUp();
    // The counts don't matter here. The gun only has to go on firing with a level beyond the end
    // of its table.
    FramesToNextVolley();
    FramesToNextVolley();
}

TEST_F(Guns, AFightStandsStillInAPause) {
    Screen::SetTarget(nullptr, 540, 960);
    // Guns made the ship invulnerable. Here it can be hit, so its health is refilled before each
    // pause to let it last through all of them.
    ship->characterHitbox->TurnOffInvulnerable();
    ship->shipStat->bounce = 3;
    ship->transform.SetPosition({3, -8}); // below a target that has others nearby
    Take("weapons/lightning");
    for (int pause = 0; pause < 150 && !HasFailure(); ++pause) {
        SCOPED_TRACE("pause " + std::to_string(pause));
        ship->characterHealth->AddFullHP();
        // Steps of 5, 6 and 7 frames make 900 frames over the 150 pauses and keep the pauses from
        // falling into a fixed rhythm.
        AdvanceFrames(5 + pause % 3);
        ExpectStandstill(*loader);
    }
}

// A field without enemies and bullets. Each test adds its own dummies.
struct Crowd : Guns {
    Crowd() {
        loader->DespawnAllBullet();
        for (const Ref<CharacterBase>& enemy : loader->enemies)
            enemy->object.SetActive(false);
    }
    // Shooting stays on just until the muzzle lights up. Switching it off afterwards matters,
    // because the seconds a test then waits would otherwise bring more volleys.
    void FireOnce() {
        ship->shipAttack->ChangeStateShot(true);
        FramesToNextVolley();
        ship->shipAttack->ChangeStateShot(false);
    }
};

TEST_F(Crowd, BulletsLeapAsOftenAsTheShipsStatSays) {
    // The bullet hits one dummy directly and one more with each leap. With 2 leaps, dummies 0 to 2
    // are hit once each, and 3 and 4 not at all.
    for (auto [gun, leaps] : {std::pair{"weapons/bounce", 2u}, {"weapons/lightning", 3u}}) {
        ship->shipStat->bounce = int(leaps);
        std::vector<Ref<Dummy>> enemies{Dummy::Place({0, 0}), Dummy::Place({2, 3}), Dummy::Place({0, 6}),
                                        Dummy::Place({-2, 10}), Dummy::Place({0, 14})};
        Take(gun);
        ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>("weapons/patterns/single"));
        FireOnce();
        AdvanceSeconds(3);
        for (size_t i = 0; i < enemies.size(); ++i) {
            EXPECT_EQ(enemies[i]->taken.size(), i <= leaps ? 1u : 0u) << gun << " " << i;
            // The next gun gets dummies in the same places, so these have to go first.
            enemies[i]->object.Destroy();
        }
    }
}

TEST_F(Crowd, ALeapingBulletKeepsThePatternsSpeedAndTheCardsSize) {
    Ref<Dummy> first = Dummy::Place({0, 0}, "Enemy", 1.5f);
    Dummy::Place({0, 6});
    ship->shipStat->bulletSpeed = 10;
    ::Take(*ship, "super-shot");
    Take("weapons/twisted/bounce");
    ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>("weapons/patterns/single"));
    FireOnce();
    // Stops in the frame of the first hit, when the bullet has just leapt and is still on its way
    // to the second dummy.
    for (int frame = 0; frame < 120 && first->taken.empty(); ++frame)
        AdvanceFrame();
    std::vector<Ref<BulletBase>> flying = loader->content->object.AllInChildren<BulletBase>();
    // The search also returns bullets that are no longer active. Without them, only the copy that
    // leapt may remain.
    std::erase_if(flying, [](const Ref<BulletBase>& bullet) { return !bullet->object.Active(); });
    ASSERT_EQ(flying.size(), 1u);
    const Transform& copy = flying[0]->transform;
    const Vec2 before = copy.Position();
    AdvanceFrame();
    // The way covered in one frame, times 60, is the speed in units a second.
    EXPECT_NEAR(Distance(before, copy.Position()) * 60, Table().patternInfos[0].speedBullet, 0.1f);
    EXPECT_NEAR(copy.LocalScale().x, 1.3f, 0.001f);
}

TEST_F(Crowd, MostBulletsOfAFanHitAnEnemyAtTheFarEnd) {
    // Seen from the ship, a radius of 0.72 at a distance of 22 covers about 1.9 degrees to each
    // side, so a small error in the angles is enough to miss.
    Ref<Dummy> enemy = Dummy::Place(ship->transform.Position() + kUp * 22, "Enemy", 0.72f);
    ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>("weapons/patterns/fan"));
    FireOnce();
    AdvanceSeconds(1);
    EXPECT_EQ(enemy->taken.size(), 3u);
}

TEST_F(Crowd, IsHitAfterAPatternWasReplacedByItself) {
    Ref<Dummy> enemy = Dummy::Place(ship->transform.Position() + kUp * 5);
    ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>("weapons/patterns/fan"));
    // The template is the very pattern that gets replaced, so the new one must still work once the
    // old one is gone.
    ship->shipAttack->ChangePattern(Template<ShipPattern>(Gun().currentPattern));
    FireOnce();
    AdvanceSeconds(1);
    EXPECT_FALSE(enemy->taken.empty());
}

TEST_F(Crowd, IsHitAsOftenAtTheSidesOfTheField) {
    ::Take(*ship, "super-shot");
    // The dummy moves along with the ship and is always 12 units above it. A different count can
    // therefore only come from the place in the field.
    auto hits = [&](float x) {
        ship->transform.SetPosition({x, -9});
        Ref<Dummy> enemy = Dummy::Place({x, 3}, "Enemy", 4);
        FireOnce();
        AdvanceSeconds(1);
        const size_t taken = enemy->taken.size();
        enemy->object.Destroy();
        return taken;
    };
    for (int id = 1; id <= 6; ++id) {
        const Ref<ShipInfor> model = FindAsset<ShipInfor>(Format("ships/ship-{0}", id));
        ship->shipAttack->AddAttackComponent(model->ship->Get<ShipAttack>()->startAttackComponent);
        const size_t inTheMiddle = hits(0);
        // Without this check, a gun that never hits would pass, because 0 equals 0 at the sides
        // too.
        EXPECT_GT(inTheMiddle, 0u) << model->name;
        for (float side : {-0.5f, 0.5f})
            EXPECT_EQ(hits(side * ConfigIngameData::borderW), inTheMiddle) << model->name;
    }
}

// Checks that each ship's bullets do what the ship's text says, before and after each possible first card.
TEST_F(Crowd, IsHitByEachShipsTraitWithEveryFirstCard) {
    // What the probes below must find for a ship. The row for ship `id` is traits[id - 1].
    struct Trait {
        bool pierces, hunts, leaps, weaves;
    };
    const Trait traits[] = {{0, 0, 0, 0}, {1, 0, 0, 0}, {0, 1, 0, 0},
                            {0, 0, 1, 0}, {1, 0, 0, 1}, {0, 0, 1, 0}};
    const Vec2 muzzle = ship->transform.Position() + kUp;
    // Returns whether a few volleys hit the last enemy of the list.
    auto reaches = [&](std::initializer_list<std::pair<Vec2, float>> enemies) {
        std::vector<Ref<Dummy>> placed;
        for (auto [place, radius] : enemies)
            placed.push_back(Dummy::Place(muzzle + place, "Enemy", radius));
        ship->shipAttack->ChangeStateShot(true);
        AdvanceSeconds(1.5f);
        ship->shipAttack->ChangeStateShot(false);
        AdvanceSeconds(1);
        loader->DespawnAllBullet();
        bool reached = !placed.back()->taken.empty();
        for (const Ref<Dummy>& enemy : placed)
            enemy->object.Destroy();
        return reached;
    };
    // Compares where a bullet has gone in 9 frames with where it points. Half a unit aside after 5
    // units ahead is 5.7 degrees and counts as weaving; a straight bullet stays near 0. No dummies
    // stand in the field now, so there is nothing to home in on.
    auto weaves = [&] {
        FireOnce();
        Ref<BulletBase> bullet = loader->content->object.GetInChildren<BulletBase>();
        Vec2 start = bullet->transform.Position();
        AdvanceFrames(9);
        float aside = SignedAngle(bullet->transform.Up(), bullet->transform.Position() - start);
        loader->DespawnAllBullet();
        return std::abs(aside) > 3;
    };

    for (int id = 1; id <= 6; ++id)
        for (const char* card : {"", "double", "tripple", "gatling"}) {
            Ref<ShipInfor> model = FindAsset<ShipInfor>(Format("ships/ship-{0}", id));
            SCOPED_TRACE(model->name + " " + card);
            ShipStat& stat = *ship->shipStat;
            // The same ship serves all 24 rounds, so the values of the previous model must be
            // cleared. The model only lends its gun, which is why its special values are copied by
            // hand.
            stat.pierceStack = stat.bounce = 0;
            for (const ShipSpecialValue& special : model->shipSpecial[0].SpecialValue) {
                if (special.statEvent == EventKey::StatEvent::PierceStack)
                    stat.pierceStack = int(special.Value.Value);
                if (special.statEvent == EventKey::StatEvent::Bounce)
                    stat.bounce = int(special.Value.Value);
            }
            ship->shipAttack->AddAttackComponent(model->ship->Get<ShipAttack>()->startAttackComponent);
            if (*card)
                ::Take(*ship, card);

            const Trait& promised = traits[id - 1];
            EXPECT_EQ(weaves(), promised.weaves);
            // This dummy is about 38 degrees off to the right, where only a bullet that turns can
            // hit it.
            EXPECT_EQ(reaches({{{7, 9}, 0.5f}}), promised.hunts);
            if (promised.hunts)
                continue; // the next checks are for straight bullets: homing bullets would follow the enemies
            // The first dummy fills the way from 1.5 to 6.5 units ahead, so the one at 22 is hit
            // only through it.
            EXPECT_EQ(reaches({{{0, 4}, 2.5f}, {{0, 22}, 3}}), promised.pierces);
            // The second dummy is to the left and a little lower than the first, so a bullet gets
            // there by leaping, not by flying on.
            EXPECT_EQ(reaches({{{0, 3}, 1.5f}, {{-4.8f, 2}, 0.5f}}), promised.leaps);
        }
}

TEST_F(Crowd, IsHitByTwistedBulletsAsOftenAsTheirTemplateSays) {
    for (auto [gun, hits] : {std::pair{"front", 1u}, {"pierce", 4u}, {"bounce", 3u}}) {
        std::vector<Ref<Dummy>> enemies;
        // Five dummies are more than the highest count expected, 4, so the bullet sets the limit
        // and not the length of the row.
        for (int i = 0; i < 5; ++i)
            enemies.push_back(Dummy::Place({0, -4 + 4.5f * float(i)}, "Enemy", 1.8f));
        Take(("weapons/twisted/" + std::string(gun)).c_str());
        ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>("weapons/patterns/single"));
        FireOnce();
        AdvanceSeconds(2);
        size_t taken = 0;
        for (const Ref<Dummy>& enemy : enemies) {
            taken += enemy->taken.size();
            enemy->object.Destroy();
        }
        EXPECT_EQ(taken, hits) << gun;
    }
    ::Take(*ship, "twisted");
    EXPECT_TRUE(dynamic_cast<ShotTwistedAttackComponent*>(&Gun()));
}

// A bullet that weaves begins its wave to one side, so the bullets in the middle must take turns.
TEST_F(Crowd, IsHitByTheKestrelAsOftenOnTheLeftAsOnTheRight) {
    ship->shipAttack->AddAttackComponent(
        FindAsset<ShipInfor>("ships/ship-5")->ship->Get<ShipAttack>()->startAttackComponent);
    // The gun isn't put back between the rounds, so "tripple" is taken on top of "double".
    for (const char* card : {"", "double", "tripple"}) {
        if (*card)
            ::Take(*ship, card);
        const Vec2 muzzle = ship->transform.Position() + kUp;
        // The dummies cover 0.6 to 1.4 units on either side, so a bullet straight up the middle
        // passes between them.
        Ref<Dummy> left = Dummy::Place(muzzle + Vec2{-1, 6}, "Enemy", 0.4f);
        Ref<Dummy> right = Dummy::Place(muzzle + Vec2{1, 6}, "Enemy", 0.4f);
        // The number must be even: bullets that take turns then go 5 times to each side.
        for (int volley = 0; volley < 10; ++volley)
            FireOnce();
        AdvanceSeconds(1);
        EXPECT_GE(left->taken.size(), 5u) << card;
        EXPECT_EQ(left->taken.size(), right->taken.size()) << card;
        left->object.Destroy();
        right->object.Destroy();
    }
}

TEST_F(Crowd, IsHitByALaserBulletAgainAndAgain) {
    Ref<Dummy> enemy = Dummy::Place({0, 5}, "Enemy", 3);
    Ref<LaserBullet> bullet =
        loader->SpawnBullet<LaserBullet>(LoadTemplate<LaserBullet>("bullets/player/laser"), {0, 5});
    // Guns switched shooting on, and the ship's own bullets would add to the list of hits.
    ship->shipAttack->ChangeStateShot(false);
    bullet->SetHitInfor(10, nullptr, {});
    bullet->SetInfo(0.5f, 0.2f);
    bullet->Shoot(0, kUp);
    AdvanceSeconds(2);
    EXPECT_EQ(enemy->taken, (std::vector{15, 15, 15, 15}));
    // Nothing in the test removes the bullet, so it must have ended by itself within the two
    // seconds.
    EXPECT_FALSE(bullet->object.Active());
}

} // namespace
