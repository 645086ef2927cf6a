#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "enemies/traps/t01.h"

class Traps : public Arena, public testing::WithParamInterface<const char*> {
protected:
    Traps() { ship->Get<ShipHitbox>()->invulnerableCheat = true; }
    Ref<TrapBase> SpawnTrap(std::string_view path) {
        Ref<TrapBase> trap = loader->SpawnTrap<TrapBase>(LoadTemplate<TrapBase>(path), {100, 100});
        trap->ChangedStatWithMultipler(1);
        trap->Initialize();
        return trap;
    }
};

TEST_P(Traps, LeaveByThemselvesAndWhenTheRunEnds) {
    size_t before = PoolManager::InUse();
    SpawnTrap(GetParam());
    for (int second = 0; second < 60 && !loader->traps.empty(); ++second)
        AdvanceSeconds(1);
    EXPECT_TRUE(loader->traps.empty());
    EXPECT_EQ(PoolManager::InUse(), before);

    for (float moment : {0.0f, 0.5f, 2.0f, 3.5f}) {
        SpawnTrap(GetParam());
        AdvanceSeconds(moment);
        loader->DespawnAllTrap();
        AdvanceSeconds(4);
        EXPECT_EQ(PoolManager::InUse(), before) << moment;
    }
}
INSTANTIATE_TEST_SUITE_P(All, Traps,
                         testing::Values("traps/t01-champion", "traps/t02-champion", "traps/t03-normal",
                                         "traps/t04-elite"));

TEST_F(Traps, AsteroidsHurtMostWithTheirFirstTouch) {
    Ref<TrapBase> cluster = SpawnTrap("traps/t01-normal");
    std::vector<Ref<T01PartBase>> parts = cluster->object.AllInChildren<T01PartBase>();
    ASSERT_EQ(parts.size(), 6u);
    auto attacks = [&] {
        std::vector<int> all;
        for (const auto& part : parts)
            all.push_back(part->atk);
        return all;
    };
    parts[0]->OnEnter(*ship->Get<Collider>());
    EXPECT_EQ(attacks(), (std::vector{100, 50, 50, 50, 50, 50}));
    parts[1]->OnEnter(*ship->Get<Collider>());
    EXPECT_EQ(attacks(), (std::vector{100, 50, 25, 25, 25, 25}));
}
