// Measures one attack of each regular enemy. Each row sets its enemy's numbers, so the templates can change.
#include "combat/dummy.h"
#include "enemies/arena.h"
#include "enemies/enemy_effect.h"
#include "enemies/families/e01.h"
#include "enemies/families/e03.h"
#include "enemies/families/e04.h"
#include "enemies/families/e05.h"
#include "enemies/families/e06.h"
#include "enemies/families/e07.h"
#include "enemies/families/e09.h"
#include "enemies/families/e10.h"
#include "enemies/families/e11.h"
#include "enemies/families/e12.h"
#include "enemies/families/e14.h"
#include "enemies/families/e15.h"
#include "enemies/families/e16.h"
#include "enemies/families/e17.h"
#include <map>
#include <set>

// The enemies aim at the ship. A dummy at the same place counts the hits, because the ship is invulnerable
// after each hit.
class Attacks : public Arena {
protected:
    static constexpr int kAttack = 101;
    static constexpr float kFrames = 3.5f / 60; // a state, a routine and a contact may each be a frame late

    Attacks() {
        Random::Seed(3);
        ship->Get<Collider>()->SetEnabled(false);
    }

    // Lets the enemy fly to the field's middle, with the ship at `shipPlace`. Time counts from its arrival.
    void Arrive(const std::string& family, Vec2 shipPlace, void (*tune)(EnemyBase&)) {
        ship->transform.SetPosition(shipPlace);
        target = Dummy::Place(shipPlace, "Player", 0.3f);
        enemy = Spawn("enemies/" + family + "-normal");
        enemy->enemyStat->atk.SetBaseValue(kAttack);
        enemy->enemyMove->appearArea = {{0.5f, 0.5f}, {0.5f, 0.5f}};
        enemy->enemyMove->paths.clear();
        tune(*enemy);
        for (int frame = 0; frame < 600 && (frame < 2 || !enemy->enemyMove->isEndMove); ++frame)
            AdvanceFrame();
        arrival = Clock::now;
    }
    float Now() const { return float(Clock::now - arrival); }
    static float Between(Vec2 from, Vec2 to) { return std::remainder(AngleOf(to) - AngleOf(from), 360.0f); }

    Ref<EnemyBase> enemy;
    Ref<Dummy> target;
    double arrival = 0;
};

// ---- bullets ----------------------------------------------------------------------------------------------

struct Shooter {
    std::string family;
    void (*tune)(EnemyBase&);
    std::vector<float> volleys; // when they are fired, in seconds after the enemy's arrival
    std::vector<float> angles;  // degrees between each bullet of a volley and the line to the ship
    int damage;
    float flightOn; // seconds until the enemy flies to another place; 0: never
    friend void PrintTo(const Shooter& row, std::ostream* out) { *out << row.family; }
};

template <class T> static T& Volleys(EnemyBase& enemy) {
    T& attack = *enemy.Get<T>();
    attack.delayAttack = 0.5f, attack.numberShot = 2, attack.deltaShot = 0.25f, attack.speedBullet = 6;
    return attack;
}

static const Shooter kShooters[] = {
    {"e03",
     [](EnemyBase& e) { Volleys<E03Attack>(e).atkSpeed = 2; },
     {1.6f, 1.85f, 3.7f, 3.95f},
     {0},
     101,
     0},
    {"e05",
     [](EnemyBase& e) {
         auto& attack = Volleys<E05Attack>(e);
         attack.numberBullet = 4, attack.spreadAngle = 10;
     },
     {0.5f, 0.75f},
     {-20, -10, 0, 10, 20},
     101,
     2},
    {"e06",
     [](EnemyBase& e) { Volleys<E06Attack>(e).atkSpeed = 1; },
     {0.5f, 0.75f, 2, 2.25f, 4, 4.25f},
     {0},
     101,
     0},
    {"e11", // the first bullet flies straight up: 135 degrees from the line to the ship
     [](EnemyBase& e) {
         auto& attack = Volleys<E11Attack>(e);
         attack.numberBullet = 4, attack.randomAngle = {0, 0};
         e.enemyMove->speedRotateLook = 30;
     },
     {0.5f, 0.75f},
     {-135, -45, 45, 135},
     101,
     1.5f},
    {"e16", // at first, a bullet moves 6 units a second forwards and 2 pi / 6 sideways: 9.9 degrees
     [](EnemyBase& e) {
         auto& attack = Volleys<E16Attack>(e);
         attack.damagePercent = 0.5f, attack.amplitudeRange = 1, attack.cycleRange = 1 / 6.0f;
     },
     {0.5f, 0.75f},
     {-9.9f, 9.9f},
     50,
     1},
};

class ShooterAttack : public Attacks, public testing::WithParamInterface<Shooter> {};

TEST_P(ShooterAttack, FiresItsVolleysOnTime) {
    const Shooter& row = GetParam();
    const Vec2 shipPlace{9, -9};
    Arrive(row.family, shipPlace, row.tune);
    std::vector<std::pair<float, std::vector<float>>> volleys;
    std::map<Object*, Vec2> starts; // start places of the bullets that were fired in the last frame
    std::set<Object*> seen;
    float flightOn = 0;
    while (Now() < row.volleys.back() + 1.4f && !flightOn) {
        AdvanceFrame();
        for (auto [bullet, start] : std::exchange(starts, {}))
            volleys.back().second.push_back(Between(shipPlace - start, bullet->transform.Position() - start));
        std::set<Object*> flying;
        for (const Ref<FrontBullet>& bullet : loader->content->object.AllInChildren<FrontBullet>(false)) {
            flying.insert(&bullet->object);
            if (!seen.contains(&bullet->object)) {
                starts[&bullet->object] = bullet->transform.Position();
                EXPECT_EQ(bullet->hitInfor.damage.Value(), row.damage);
            }
        }
        seen = flying;
        if (!starts.empty())
            volleys.push_back({Now(), {}});
        if (enemy->stateController.CurrentState() == "Move")
            flightOn = Now();
    }
    EXPECT_NEAR(flightOn, row.flightOn, kFrames);
    ASSERT_EQ(volleys.size(), row.volleys.size());
    for (size_t i = 0; i < volleys.size(); ++i) {
        auto& [time, angles] = volleys[i];
        EXPECT_NEAR(time, row.volleys[i], kFrames);
        ASSERT_EQ(angles.size(), row.angles.size());
        std::ranges::sort(angles);
        for (size_t j = 0; j < angles.size(); ++j)
            EXPECT_NEAR(angles[j], row.angles[j], 1.5f) << "volley " << i;
    }
}
INSTANTIATE_TEST_SUITE_P(All, ShooterAttack, testing::ValuesIn(kShooters));

// ---- beams, blasts and bodies -----------------------------------------------------------------------------

struct Striker {
    std::string family;
    Vec2 shipPlace;
    void (*tune)(EnemyBase&);
    std::vector<float> hits; // when its attack hits, in seconds after the enemy's arrival
    int damage;
    float watch; // the test ends after this many seconds, before the enemy's next attack
    friend void PrintTo(const Striker& row, std::ostream* out) { *out << row.family; }
};

static BeamAttack& Beams(EnemyBase& enemy) {
    BeamAttack& attack = *enemy.Get<BeamAttack>();
    attack.aimTime = 0.5f, attack.delayTime = 1, attack.shotDuration = 1, attack.deltaShot = 0.4f;
    attack.damagePercent = 1;
    return attack;
}
static void TwoBeams(EnemyBase& enemy) {
    BeamAttack& attack = Beams(enemy);
    attack.lasers.push_back(Copy(attack.lasers[0], &enemy.object));
}

// The times are for a hit at a distance of about 1 world unit between the centres of the enemy and the dummy.
static const Striker kStrikers[] = {
    {"e02",
     {0, -11},
     [](EnemyBase& e) { e.Get<E02Attack>()->aimTime = 1, e.Get<E02Move>()->attackMoveSpeed = 20; },
     {1.5f},
     101,
     2.5f},
    {"e04",
     {0, -11},
     [](EnemyBase& e) {
         e.Get<E04Attack>()->aimTime = 1;
         auto& move = *e.Get<E04Move>();
         move.appearMoveSpeed = 10, move.appearRandomPointMovePathValue = {0, 0};
         move.attackCurveMove = Curve({{0, 0, 1, 1}, {1, 1, 1, 1}});
     },
     {2},
     101,
     2.5f},
    {"e07", // only the explosion hits; boomDamagePercent is rounded down to 2
     {0, -11},
     [](EnemyBase& e) {
         auto& attack = *e.Get<E07Attack>();
         attack.aimTime = 1, attack.delayAttackBoomTime = 0.75f, attack.boomDamagePercent = 2.5f;
         e.Get<E07Move>()->attackMoveSpeed = 20;
         e.Get<Collider>()->SetEnabled(false);
     },
     {2.25f},
     202,
     3},
    {"e08", {6, 6}, TwoBeams, {1.9f, 1.9f, 2.3f, 2.3f}, 101, 3},
    {"e09", {6, 6}, TwoBeams, {1.9f, 2.3f}, 101, 3},
    {"e10", // the blade touches the ship from 1.5 s to 2.5 s
     {0, -10.68f},
     [](EnemyBase& e) {
         auto& attack = *e.Get<E10Attack>();
         attack.aimTime = 1, attack.bulletSpeed = 20, attack.deltaAttack = 0.4f, attack.delayAfterShot = 3;
         attack.bullet->delayGoBack = 1;
     },
     {1.8f, 2.2f},
     101,
     4},
    {"e13", {-5, 2}, [](EnemyBase& e) { Beams(e).damagePercent = 0.5f; }, {1.9f, 2.3f}, 50, 3},
    {"e14", // the bomb flies for half a second, and its fuse burns for a second
     {0, -11},
     [](EnemyBase& e) {
         auto& attack = *e.Get<E14Attack>();
         attack.delayAttack = 1, attack.attackSpeed = 19, attack.warningTime = 1;
     },
     {2.5f},
     101,
     2.9f},
    {"e15",
     {3, -14},
     [](EnemyBase& e) {
         Beams(e).damagePercent = 1.5f;
         e.Get<E15Attack>()->attackSpeed = 10, e.Get<E15Attack>()->bulletLength = 20;
     },
     {1.5f},
     151,
     2.9f},
    {"e17",
     {0, -3},
     [](EnemyBase& e) {
         auto& attack = *e.Get<E17Attack>();
         attack.delayAttack = 0.5f, attack.duration = 1, attack.deltaShot = 0.3f,
         attack.damagePercent = 0.55f;
     },
     {0.5f, 0.8f, 1.1f},
     55,
     1.8f},
};

class StrikerAttack : public Attacks, public testing::WithParamInterface<Striker> {};

TEST_P(StrikerAttack, HitsOnTime) {
    const Striker& row = GetParam();
    Arrive(row.family, row.shipPlace, row.tune);
    target->taken.clear();
    std::vector<float> hits;
    while (Now() < row.watch) {
        AdvanceFrame();
        hits.resize(target->taken.size(), Now());
    }
    ASSERT_EQ(target->taken, std::vector(row.hits.size(), row.damage));
    for (size_t i = 0; i < hits.size(); ++i)
        EXPECT_NEAR(hits[i], row.hits[i], kFrames);
}
INSTANTIATE_TEST_SUITE_P(All, StrikerAttack, testing::ValuesIn(kStrikers));

TEST_F(Attacks, EnemyBulletsEndBesideTheFieldUnlessTheyBeginThere) {
    const struct {
        const char* bullet;
        float x, speed; // the bullet's start, and its speed away from the field's middle
        bool flies;     // a quarter of a second later
    } rows[] = {{"bullets/round", 12, -10, true},
                {"bullets/round", 9, 10, false}, // the same copy, from the pool
                {"bullets/player/front", 9, 10, true}};
    for (float side : {-1.0f, 1.0f})
        for (const auto& row : rows) {
            Ref<FrontBullet> shot =
                loader->SpawnBullet(LoadTemplate<FrontBullet>(row.bullet), {side * row.x, 0});
            shot->Shoot(row.speed, kRight * side);
            AdvanceSeconds(0.25f);
            EXPECT_EQ(shot->object.Active(), row.flies) << "row " << &row - rows << ", side " << side;
            shot->Destroy();
        }
}

// The second blade is the first one again, from the pool.
TEST_F(Attacks, ABladeHitsFromTheStartHoweverTheLastThrowEnded) {
    Ref<Dummy> victim = Dummy::Place({0, 2}, "Player");
    for (size_t life = 1; life <= 2; ++life) {
        Ref<BoomerangBullet> blade =
            loader->SpawnBullet(LoadTemplate<BoomerangBullet>("bullets/boomerang"), {});
        blade->SetHitInfor(7, nullptr, {});
        blade->Throw({0, 4}, 10, 0.4f, loader->object, {});
        AdvanceFrames(25);
        EXPECT_EQ(victim->taken.size(), life);
        loader->RemoveBullet(*blade);
    }
}

// A target as large as the ship's gem flies through at 10 units a second. It starts just after a hit, so it
// escapes if the next one comes too late.
TEST_F(Attacks, BeamsAndBladesHurtAShipThatFliesThrough) {
    for (const char* family : {"e08", "e09", "e10", "e13"}) {
        const Vec2 place{0, -6};
        Arrive(family, place, [](EnemyBase&) {});
        while (target->taken.empty() && Now() < 10)
            AdvanceFrame();
        target->object.Destroy();
        Ref<Dummy> passer = Dummy::Place(place + kLeft * 1.2f, "Player", 0.35f);
        for (int frame = 0; frame < 14; ++frame) {
            AdvanceFrame();
            passer->transform.Move(kRight / 6);
        }
        EXPECT_FALSE(passer->taken.empty()) << family;
        passer->object.Destroy();
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Attacks, APulseSparesShields) {
    Ref<Dummy> shield = Dummy::Place({0, -2.5f}, "ShieldShip");
    Arrive("e17", {0, -3}, [](EnemyBase&) {});
    AdvanceSeconds(1.5f);
    EXPECT_FALSE(target->taken.empty());
    EXPECT_TRUE(shield->taken.empty());
}

TEST_F(Attacks, BeamsNarrowOverTheEndOfTheirTime) {
    Arrive("e08", {0, -10}, [](EnemyBase& e) { Beams(e).timeOffLaserPercent = 0.25f; });
    const Laser& beam = *enemy->Get<BeamAttack>()->lasers[0];
    AdvanceSeconds(1.7f);
    EXPECT_FLOAT_EQ(beam.laserLine->startWidth, beam.size);
    AdvanceSeconds(0.55f); // the beam's width falls to 0 in its last 0.75 seconds; 0.25 seconds are left
    EXPECT_NEAR(beam.laserLine->startWidth / beam.size, 1 / 3.0f, 0.05f);
}

// ---- facing -----------------------------------------------------------------------------------------------

TEST_F(Attacks, TheBodyFacesWhereItsBeamGoes) {
    for (Vec2 shipPlace : {Vec2{0, 10}, Vec2{-7, -3}, Vec2{7, 1}}) {
        Arrive("e13", shipPlace, [](EnemyBase&) {});
        const Laser& beam = *enemy->Get<BeamAttack>()->lasers[0];
        while (!beam.object.Active() && Now() < 5)
            AdvanceFrame();
        EXPECT_NEAR(Between(beam.transform.Up(), shipPlace), 0, 1);
        EXPECT_NEAR(Between(-enemy->Get<EnemyEffect>()->skin->Up(), shipPlace), 0, 1);
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Attacks, AHarpoonStaysInViewAboveAShipNearTheTop) {
    Arrive("e15", {6, 12}, [](EnemyBase&) {});
    while (target->taken.empty() && Now() < 5) {
        AdvanceFrame();
        ASSERT_TRUE(BorderHelper::IsInsideView(enemy->transform.Position()));
    }
    EXPECT_FALSE(target->taken.empty());
}

TEST_F(Attacks, AWandererTurnsToWhereItWillGo) {
    enemy = Spawn("enemies/e12-normal");
    int moves = 0;
    for (int frame = 0; frame < 20 * 60; ++frame) {
        bool rested = !enemy->enemyMove->curMoveTween.Active();
        Vec2 place = enemy->transform.Position(), front = -enemy->transform.Up();
        AdvanceFrame();
        if (rested && enemy->enemyMove->curMoveTween.Active()) {
            AdvanceFrames(10);
            EXPECT_NEAR(Between(front, enemy->transform.Position() - place), 0, 2);
            ++moves;
        }
    }
    EXPECT_GE(moves, 3);
}

// ---- places -----------------------------------------------------------------------------------------------

// Lets a crowd of each shooting family fight for a minute. Half of the enemies are pushed upwards every
// second, as if the ship rammed them. The ship is near the top edge, because a harpoon dives above the ship.
TEST_F(Attacks, EnemiesKeepShootingAndOnlyWhereThePlayerSeesThem) {
    constexpr double kLongestPause = 8; // seconds between two shots, and from the start to the first one
    const float bars = ConfigIngameData::borderH / 2 - EnemyMove::kHeadBar;
    const float clock = bars - 1.8f; // the lower edge of the material mode's clock
    ship->transform.SetPosition({0, 12});
    target = Dummy::Place({}, "Player", 60); // catches each shot at the muzzle
    for (std::string family :
         {"e03", "e05", "e06", "e08", "e09", "e10", "e11", "e13", "e14", "e15", "e16", "e17"}) {
        SCOPED_TRACE(family);
        const float top = family == "e10" ? bars : clock; // a blade also hits while its thrower flies on
        std::vector<Ref<EnemyBase>> crowd;
        for (int i = 0; i < 12; ++i)
            crowd.push_back(Spawn("enemies/" + family + std::array{"-normal", "-elite", "-champion"}[i % 3]));
        AdvanceFrames(2);
        target->attackers.clear(); // forgets that the enemies touched the target
        std::vector<double> lastShot(crowd.size(), Clock::now);
        for (int frame = 0; frame < 60 * 60; ++frame) {
            AdvanceFrame();
            for (size_t i = 0; i < crowd.size(); ++i) {
                const Vec2 place = crowd[i]->transform.Position();
                if (std::ranges::count(target->attackers, crowd[i])) {
                    ASSERT_TRUE(place.y < top && !BorderHelper::IsOutBound(place, 0))
                        << "it shoots unseen from " << place.x << ' ' << place.y;
                    lastShot[i] = Clock::now;
                }
                ASSERT_LT(Clock::now - lastShot[i], kLongestPause) << "it has stopped shooting";
                if (i % 2 && frame % 60 == 0)
                    crowd[i]->enemyMove->Knockback(place + kDown);
            }
            target->attackers.clear();
        }
        loader->DespawnAllEnemy(true);
        loader->DespawnAllBullet();
    }
}

// ---- optional components ----------------------------------------------------------------------------------

TEST_F(Attacks, AnExtraColliderPassesItsHitsOn) {
    enemy = Spawn("enemies/e05-normal");
    Ref<ExtendHitbox> wing = enemy->Get<EnemyEffect>()->skin->object.Add<ExtendHitbox>();
    wing->characterHitbox = enemy->characterHitbox;
    HitInfor hit;
    hit.SetInfor(10, nullptr, {}, 100, 1.55f);
    int hp = enemy->characterHealth->CurrentHp();
    wing->TakeHit(hit, {}, HitType::Normal);
    EXPECT_EQ(hp - enemy->characterHealth->CurrentHp(), 16); // the damage of 15.5 is rounded up
}

TEST_F(Attacks, AKamikazesRingGrowsAndFades) {
    enemy = Spawn("enemies/e07-normal");
    auto& attack = *enemy->Get<E07Attack>();
    Ref<Sprite> ring = Object::New("ring")->Add<Sprite>();
    attack.circleAttack = &ring->transform, attack.circleSprites = {ring};
    attack.numberAttack = 2, attack.maxRadius = 4, attack.radiateDuration = 0.5f;
    attack.StartRadiateCircle();
    AdvanceSeconds(0.75f);
    EXPECT_NEAR(ring->transform.LocalScale().x, 2, 0.2f);
    EXPECT_NEAR(ring->color.a, 0.5f, 0.05f);
    AdvanceSeconds(0.3f);
    EXPECT_FALSE(ring->object.Active());
}

TEST_F(Attacks, ADriftersSkinShowsItsPictureAndSpins) {
    Ref<Sprite> hull = Object::New("hull")->Add<Sprite>();
    Ref<E01Skin> skin = hull->object.Add<E01Skin>();
    const Picture picture = Spawn("enemies/e01-normal")->object.GetInChildren<Sprite>()->picture;
    skin->mySRs = {hull}, skin->sprites = {picture};
    skin->rotateContainer = &hull->transform, skin->rotateSpeedRange = {60, 60};
    skin->Initalize();
    skin->StartRotateSelf();
    for (int frame = 0; frame < 30; ++frame) {
        AdvanceFrame();
        skin->RotateSelf();
    }
    EXPECT_EQ(skin->GetSkin().Size(), picture.Size());
    EXPECT_NEAR(hull->transform.Rotation(), 30, 0.01f);
}
