#include "engine/frame.h"
#include "services/ads_manager.h"
#include <gtest/gtest.h>

// Fails as often as it is told to, and notes when it was asked.
struct Source : AAdBase {
    FIELDS(AAdBase)
    int failures = 0;
    bool skipped = false;
    std::vector<int> asked; // whole seconds
    void Load() override {
        asked.push_back(int(std::lround(Clock::real)));
        if (failures-- > 0)
            OnAdFailedToLoad("none left");
        else
            OnAdLoaded();
    }
    void Play() override { OnAdClosed(!skipped); }
};
COMPONENT(Source);

static void Pass(int seconds) { AdvanceFrames(seconds * 60 + 2); }

TEST(Ads, AreAskedForLessAndLessOften) {
    auto source = Object::New("ad")->Add<Source>();
    source->failures = 5;
    EXPECT_FALSE(source->IsReady());
    EXPECT_FALSE(source->IsReady()); // one request is enough
    Pass(40);
    EXPECT_EQ(source->asked, (std::vector{0, 2, 7, 17, 37}));
    Pass(60);
    EXPECT_TRUE(source->IsReady());
}

TEST(Ads, ComeFromTheFirstSourceThatHasOne) {
    auto ads = AdsManager::Instance();
    int earned = 0, closed = 0;
    auto watch = [&] { AdsManager::ShowRewardVideo([&earned] { ++earned; }, [&closed] { ++closed; }); };
    watch(); // there are none
    EXPECT_EQ(std::pair(earned, closed), std::pair(0, 1));

    auto empty = Object::New("ad")->Add<Source>(), backup = Object::New("ad")->Add<Source>();
    empty->failures = 100;
    ads->rewardVideos = {empty, backup};
    Pass(1);
    ASSERT_TRUE(AdsManager::HasRewardVideo());
    watch();
    Pass(1);
    EXPECT_EQ(std::pair(earned, closed), std::pair(1, 2));

    backup->skipped = true;
    watch();
    Pass(1);
    EXPECT_EQ(std::pair(earned, closed), std::pair(1, 3)) << "whoever leaves early earns nothing";
}
