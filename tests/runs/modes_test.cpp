#include "liveops/user_profile.h"
#include "runs/endless/infinity_mode_data.h"
#include "runs/runs.h"

// Runs of the other modes, whose enemies fall as soon as they are there.
class Modes : public Runs {
protected:
    void Play(GameMode mode) {
        IngameData::currentGameMode = mode;
        Begin();
        ASSERT_TRUE(Until(15, [&] { return Enemies() > 0; }));
    }
    int Enemies() const { return run->gameLoader->EnemyCount(); }
    EnemyType FirstType() const { return static_cast<EnemyBase&>(*run->gameLoader->enemies.at(0)).type; }
    // Until one of this rank comes.
    bool KillUntil(EnemyType type) {
        return Until(200, [&] {
            if (Enemies() > 0 && FirstType() == type)
                return true;
            KillAll();
            return false;
        });
    }
};

TEST_F(Modes, EndlessGrowsWithEachBoss) {
    Play(GameMode::Infinity);
    EXPECT_GE(Enemies(), 9) << "the field is full at once";
    for (int wave = 1; wave <= 3; ++wave) {
        EXPECT_EQ(run->Mode().CurrentWave(), wave);
        EXPECT_EQ(run->DifficultMultiple(), 1 << (wave - 1));
        ASSERT_TRUE(KillUntil(EnemyType::Miniboss));
        ASSERT_TRUE(KillUntil(EnemyType::Boss));
        ASSERT_TRUE(KillUntil(EnemyType::Normal));
    }
    run->Lose();
    EXPECT_GT(InfinityModeData::Instance()->point, 3 * 500 * 100);
    EXPECT_EQ(UserProfile::Instance()->myProfile.userData.score, InfinityModeData::Instance()->point);
    AdvanceSeconds(5);
    EXPECT_EQ(Enemies(), 0) << "nothing comes after the end";
}

TEST_F(Modes, EndlessPointsMayFall) {
    auto record = InfinityModeData::Instance();
    for (auto [score, point] : {std::pair{420, 42000}, {300, 15000}, {150, 15000}, {149, 7450}}) {
        record->SendData(score);
        EXPECT_EQ(record->point, point);
    }
}
