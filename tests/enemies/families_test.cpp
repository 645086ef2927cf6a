#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"

// What a family does in its first seconds, and that an earlier life leaves no trace on it.
class Family : public Arena, public testing::WithParamInterface<const char*> {
protected:
    struct Moment {
        std::string state;
        Vec2 place;
        size_t things; // in use: itself, its bullets, its blasts
    };
    Family() { ship->Get<ShipHitbox>()->invulnerableCheat = true; }
    std::vector<Moment> Watch() {
        Random::Seed(3);
        enemy = Spawn(GetParam());
        std::vector<Moment> life;
        for (int i = 0; i < 50; ++i) {
            life.push_back({std::string(enemy->stateController.CurrentState()), enemy->transform.Position(),
                            PoolManager::InUse()});
            AdvanceFrames(6);
        }
        return life;
    }
    void Bury() {
        Kill(*enemy);
        AdvanceFrame();
        EXPECT_FALSE(enemy->object.Active());
        EXPECT_TRUE(loader->enemies.empty());
        loader->DespawnAllBullet();
        AdvanceSeconds(3);
    }
    Ref<EnemyBase> enemy;
};

TEST_P(Family, BehavesLikeNewWhateverItDiedOf) {
    std::vector<Moment> first = Watch();
    Bury();
    Object* copy = &enemy->object;
    for (size_t death = 0; death < first.size(); ++death) {
        if (death && first[death].state == first[death - 1].state)
            continue;
        Random::Seed(3);
        enemy = Spawn(GetParam());
        AdvanceFrames(int(death) * 6 + 12);
        Bury();
        std::vector<Moment> again = Watch();
        ASSERT_EQ(&enemy->object, copy);
        for (size_t i = 0; i < first.size(); ++i) {
            SCOPED_TRACE("died in " + first[death].state + ", after " + std::to_string(i) +
                         " tenths of a second");
            ASSERT_EQ(again[i].state, first[i].state);
            ASSERT_LT(Distance(again[i].place, first[i].place), 0.01f);
            ASSERT_EQ(again[i].things, first[i].things);
        }
        Bury();
    }
    loader->DeSpawnAll();
    EXPECT_EQ(PoolManager::InUse(), 0u);
    EXPECT_EQ(ErrorCount(), 0);
}
// Not E06: it begins with the last pause of its earlier life.
INSTANTIATE_TEST_SUITE_P(All, Family,
                         testing::Values("enemies/e01-normal", "enemies/e02-normal", "enemies/e03-normal",
                                         "enemies/e04-normal", "enemies/e05-normal", "enemies/e16-normal",
                                         "enemies/e17-normal"));
