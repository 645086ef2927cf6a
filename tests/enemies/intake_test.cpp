// Tests what critical hits, bumps and burns do to an enemy.
#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "combat/ship/ship_stat.h"
#include "enemies/arena.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"
#include "enemies/guardians/guardian_move.h"
#include "engine/draw/painter.h"

class Intake : public Arena {};

// In these rows a critical hit takes all hit points only if the ship dealt it and the enemy is no
// guardian. Otherwise it just multiplies the damage: 10 * 1.5 = 15. Without a critical hit the
// loss stays 10. Each later row changes one condition of the first row.
TEST_F(Intake, OnlyTheShipsOwnCriticalHitKillsAtOnceAndNeverAGuardian) {
    ship->shipStat->AddSuperCritical(1);
    const struct {
        EnemyType rank;
        bool byShip;
        int critChance, lost; // `lost`: hit points that the enemy loses; 0: all of them
    } rows[] = {{EnemyType::Champion, true, 100, 0},
                {EnemyType::Champion, true, 0, 10},
                {EnemyType::Champion, false, 100, 15},
                {EnemyType::Miniboss, true, 100, 15},
                {EnemyType::Boss, true, 100, 15}};
    for (const auto& row : rows) {
        Ref<EnemyBase> enemy = Spawn("enemies/e05-normal");
        // All rows use the same template and differ only in the rank, so the hit points or
        // hitboxes of real guardians can't influence the result.
        enemy->type = row.rank;
        const int hp = enemy->characterHealth->CurrentHp();
        HitInfor hit;
        hit.SetInfor(10, nullptr, row.byShip ? Ref<ObjectBase>(ship) : Ref<ObjectBase>(), row.critChance,
                     1.5f);
        enemy->characterHitbox->TakeHit(hit, {}, HitType::Normal);
        EXPECT_EQ(hp - enemy->characterHealth->CurrentHp(), row.lost ? row.lost : hp)
            << "row " << &row - rows;
    }
}

TEST_F(Intake, ABumpPushesAnEnemyBackAndEndsItsFlight) {
    Ref<EnemyBase> enemy = Spawn("enemies/e05-normal");
    EnemyMove& move = *enemy->enemyMove;
    move.knockbackPower = 2, move.knockbackDurantion = 0.5f;
    move.paths.clear();
    AdvanceSeconds(0.1f);
    const Vec2 place{3, 5};
    enemy->transform.SetPosition(place);
    // Only the direction away from the given point counts, not its distance of 0.3. The push goes
    // 2 units to the left, from {3, 5} to {1, 5}. It lasts 0.5 seconds, so it still runs after 0.4
    // seconds and is over after 0.6.
    move.Knockback(place + Vec2{0.3f, 0});
    AdvanceSeconds(0.4f);
    EXPECT_FALSE(move.isEndMove);
    AdvanceSeconds(0.2f);
    EXPECT_TRUE(move.isEndMove);
    EXPECT_LT(Distance(enemy->transform.Position(), place - Vec2{2, 0}), 0.01f);
}

// Pushes each enemy 30 times in the same direction, beginning in the middle of the field.
TEST_F(Intake, NoBumpPushesAnEnemyOutOfView) {
    for (const char* path :
         {"enemies/e01-normal", "enemies/e02-elite", "enemies/e05-champion", "minibosses/mb03",
          "minibosses/mb12", "minibosses/mb14", "bosses/minions/b12-child"})
        for (Vec2 way : {kUp, kDown, kRight, Vec2{-1, 1}}) {
            Ref<EnemyBase> enemy = Spawn(path);
            AdvanceSeconds(0.1f);
            enemy->transform.SetPosition({});
            for (int bump = 0; bump < 30; ++bump) {
                // The bump comes from the side opposite to `way`, so it pushes the enemy towards
                // `way`.
                enemy->enemyMove->Knockback(enemy->transform.Position() - way);
                // Finishes the push at once, without a frame in between. The enemy can't fly back
                // between two bumps, so the pushes add up.
                enemy->enemyMove->curMoveTween.Complete();
                ASSERT_FALSE(BorderHelper::IsOutBound(enemy->transform.Position(), -1))
                    << path << " after " << bump << " to " << way.x << ", " << way.y;
            }
            loader->DespawnAllEnemy(true);
        }
}

TEST_F(Intake, ABumpAtTheTopEdgeDoesntStopAnEnemyThatIsFlyingIn) {
    for (const char* path : {"enemies/e05-normal", "minibosses/mb12"}) {
        Ref<EnemyBase> enemy = Spawn(path);
        EnemyMove& move = *enemy->enemyMove;
        for (int frame = 0; frame < 60 * 5 && !move.isEndMove; ++frame) {
            AdvanceFrame();
            // The bump comes from one unit below, so it would push the enemy up, away from the
            // field. It is repeated in each frame outside the view: if these bumps took effect,
            // the enemy could hardly get in.
            if (!BorderHelper::IsInsideView(enemy->transform.Position()))
                move.Knockback(enemy->transform.Position() + kDown);
        }
        // This also fails if a bump ended the flight early or if the five seconds ran out, because
        // the enemy would then be somewhere else.
        EXPECT_LT(Distance(enemy->transform.Position(), move.targetMovePoint), 0.01f) << path;
        loader->DespawnAllEnemy(true);
    }
}

// A bump must not keep a drifter in the field for ever, because the wave would never end.
TEST_F(Intake, ABumpedDrifterRestsAndThenLeaves) {
    for (Vec2 place : {Vec2{0, 5}, {-4, -8}, {3, -11}}) {
        Ref<EnemyBase> drifter = Spawn("enemies/e01-normal");
        AdvanceSeconds(0.1f);
        drifter->transform.SetPosition(place);
        drifter->enemyMove->Knockback(place - Vec2{1, 0});
        AdvanceSeconds(0.5f);
        const Vec2 thrown = drifter->transform.Position();
        EXPECT_GT(thrown.x, place.x);
        AdvanceSeconds(1);
        // An exact comparison, because the drifter must not move at all during this second.
        EXPECT_EQ(drifter->transform.Position(), thrown);
        AdvanceSeconds(20);
        // Nothing in the test kills the drifter, so a count of 0 means that it left by itself.
        EXPECT_EQ(loader->EnemyCount(), 0) << place.x << ", " << place.y;
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Intake, ABurningEnemyShowsAFlameForEachStack) {
    // A picture has four corners, so a quarter of the corners is the number of pictures. The loop
    // below advances no frame between its counts, so only the added flames should change the
    // number.
    auto paintedPictures = [] { return Painter::PaintAll().Corners().size() / 4; };
    for (const char* path : {"enemies/e01-normal", "enemies/e07-champion", "minibosses/mb03", "bosses/b01"}) {
        Ref<EnemyBase> enemy = Spawn(path);
        enemy->transform.SetPosition({});
        const size_t withoutFlames = paintedPictures();
        // Checks before it adds: the first round sees no flame and the last one sees three. The
        // fourth stack is only there to burn out below.
        for (size_t stack = 0; stack < 4; ++stack) {
            EXPECT_EQ(paintedPictures(), withoutFlames + stack) << path;
            enemy->characterSkill->AddCountdownEffect({{}, 0.5f, 9, 0, 4});
        }
        AdvanceSeconds(0.6f);
        EXPECT_FALSE(enemy->object.GetInChildren<BurningStackEffect>()->Enabled()) << path;
        loader->DespawnAllEnemy(true);
    }
}

TEST_F(Intake, AFireThatGoesOutLeavesTheKamikazesWarningOn) {
    Ref<EnemyBase> kamikaze = Spawn("enemies/e07-normal");
    const Sprite& hull = *kamikaze->object.Find("hull")->Get<Sprite>();
    kamikaze->characterSkill->AddCountdownEffect({{}, 0.2f, 9, 0, 1});
    // Starts the tint that must outlive the fire. The fire ends after 0.2 seconds, while the tint
    // is still running.
    kamikaze->Get<EnemyEffect>()->StartBurningEffect();
    AdvanceSeconds(0.3f);
    float palest = 1;
    // Takes the lowest green value of 12 frames, so the check also holds if the tint pulses and is
    // weak in some of them.
    for (int frame = 0; frame < 12; ++frame) {
        AdvanceFrame();
        palest = std::min(palest, hull.color.g);
    }
    EXPECT_LT(palest, 0.5f);
}

TEST_F(Intake, AnEnemyThatDiedInARushComesBackInItsNormalShape) {
    Ref<EnemyBase> harpoon = Spawn("enemies/e15-normal");
    harpoon->Get<EnemyEffect>()->Stretch(true);
    AdvanceSeconds(0.3f);
    harpoon->SelfDestruction();
    // The test means something only if the pool returns the same object, because a new copy could
    // not have kept the stretched shape.
    EXPECT_EQ(Spawn("enemies/e15-normal"), harpoon) << "from the pool";
    AdvanceSeconds(0.3f);
    EXPECT_EQ(harpoon->Get<EnemyEffect>()->skin->LocalScale().x, 1);
}

TEST_F(Arena, AnEnemyPlacedInTheTestSceneStartsItself) {
    struct : Run {
        bool IsTest() const override { return true; }
    } testScene;
    // The round without the test scene must come first, because `testScene` stays provided once it
    // is set.
    for (bool isTest : {false, true}) {
        if (isTest)
            Run::Provide(testScene);
        // Copies the template without calling Initialize, so an enemy that is initialized
        // afterwards must have started itself.
        Ref<EnemyBase> placed = Copy(*LoadTemplate("enemies/e05-normal"))->Get<EnemyBase>();
        AdvanceSeconds(0.1f);
        EXPECT_EQ(placed->IsInitialized() && !placed->IsDie(), isTest);
    }
}
