/*
 * Checks the random draws of species and ranks, and the symmetry of the drift paths in the enemy
 * templates.
 */
#include "enemies/enemy_base.h"
#include "enemies/enemy_data.h"
#include "enemies/enemy_move.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <set>

TEST(EnemyData, DrawsOnlyTheGivenSpecies) {
    const EnemyData& all = *EnemyData::Instance();
    auto drawn = [&](std::vector<int> ids, EnemyType type, int maxLength) {
        std::set<std::string_view> names;
        for (int i = 0; i < 100; ++i)
            names.insert(all.GetEnemyBaseRandom(ids, type, maxLength)->object.name.Text());
        return names;
    };
    using Names = std::set<std::string_view>;
    // A limit above the list's length does no harm; below, a limit of 2 leaves only the first two
    // ids.
    EXPECT_EQ(drawn({3, 5}, EnemyType::Elite, 10), (Names{"e03-elite", "e05-elite"}));
    EXPECT_EQ(drawn({1, 2, 3, 4}, EnemyType::Normal, 2), (Names{"e01-normal", "e02-normal"}));
    EXPECT_FALSE(all.GetEnemyBaseRandom({1}, EnemyType::Boss)) << "no template of that rank";
    EXPECT_EQ(all.GetChest(7), all.GetChest(0));
}

TEST(EnemyData, DrawsRanksByTheirPercents) {
    DifficultSpawnEnemy odds{{{EnemyType::Normal, 70}, {EnemyType::Elite, 25}, {EnemyType::Champion, 5}}};
    Random::Seed(1);
    std::map<EnemyType, int> drawn;
    for (int i = 0; i < 20000; ++i)
        ++drawn[odds.Draw()];
    // The standard deviation is about 65 draws here and 31 for champions, so the tolerances are
    // nearly four of them or more. The fixed seed makes the result repeatable.
    EXPECT_NEAR(drawn[EnemyType::Normal], 14000, 250);
    EXPECT_NEAR(drawn[EnemyType::Elite], 5000, 250);
    EXPECT_NEAR(drawn[EnemyType::Champion], 1000, 150);
}

// Otherwise a ship on one side of the field would be hit more often than on the other side.
TEST(EnemyMove, HasTheMirrorImageOfEachDriftPath) {
    // The path is relative, so the test must run in the directory that holds assets. Each file
    // there must be a template with an EnemyMove.
    for (const auto& file : std::filesystem::directory_iterator("assets/templates/enemies")) {
        const std::string enemy = "enemies/" + file.path().stem().string();
        std::vector<std::vector<Vec2>> paths, mirrored;
        for (const PointPath& path : LoadTemplate(enemy)->Get<EnemyMove>()->paths) {
            paths.push_back(path.points);
            mirrored.push_back(path.points);
            for (Vec2& point : mirrored.back())
                point.x = -point.x;
        }
        // The order of the paths is free, but the order of points within a path counts. A path
        // along x = 0 is its own mirror image.
        EXPECT_TRUE(std::ranges::is_permutation(paths, mirrored)) << enemy;
    }
}
