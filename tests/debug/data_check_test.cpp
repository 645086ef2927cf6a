#include "debug/data_check.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/conqueror_data.h"
#include <gtest/gtest.h>

TEST(GameData, IsRight) {
    for (const std::string& wrong : CheckGameData())
        ADD_FAILURE() << wrong;
}

TEST(GameData, OfAWaveThatWouldNeverEndIsFound) {
    size_t before = CheckGameData().size();
    Ref<ConquerorWaveData> wave = ConquerorData::Instance()->zoneDatas[0].waveDatas[0];
    static_cast<BasicConquerorWaveData&>(*wave).enemyIds = {1, 99};
    std::vector<std::string> wrong = CheckGameData();
    ASSERT_GT(wrong.size(), before);
    EXPECT_NE(wrong[0].find("wave 1: species 99"), std::string::npos) << wrong[0];
}
