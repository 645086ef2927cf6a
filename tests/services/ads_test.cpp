/*
 * Tests how AdsManager uses two house networks, a primary and a backup, which both play their
 * videos as a HouseVideoPopup. AdCases runs a table of mishaps through Play(), once for rewarded
 * videos and once for interstitials, and compares the callbacks that came with the expected
 * letters. Further tests cover the growing waits between requests, a network that comes online
 * late, the focus, and ads within a run. Settings and networks are shared instances, which the
 * cases arrange before they call AdsManager::Instance().
 */
#include "app/scene_loader.h"
#include "checks.h"
#include "runs/hud/result_popup.h"
#include "runs/runs.h"
#include "services/ads/house_ads.h"
#include "services/ads/house_video.h"
#include "services/ads/primary_ads_config.h"
#include "services/ads_manager.h"
#include "ui/frames/layers.h"

namespace {

class Ads : public testing::Test {
protected:
    Ads() { Copy(LoadTemplate<PopupHUD>("layers/popup")); }
    // Null while no video is showing.
    static Ref<HouseVideoPopup> Film() { return PopupHUD::Instance()->GetActiveFrame<HouseVideoPopup>(); }

    PrimaryAdsConfig& config = *PrimaryAdsConfig::Instance();
    HousePrimary& primary = HousePrimary::Instance();
    HouseTarvo& backup = HouseTarvo::Instance();
};

// What goes wrong with one network; Arrange() turns these into its settings.
struct Mishaps {
    bool empty = false, cantShow = false, late = false, twice = false;
};
struct AdCase {
    const char* name;
    Mishaps primary, backup;
    bool skipped;
    bool plays;
    const char* heard; // the expected calls: r when the reward is paid, c when the ad has closed
};
// The backup steps in only when the primary has nothing loaded: in PrimaryCantShow the primary
// fails after it was chosen, and the ad just closes although the backup is ready.
const AdCase kAdCases[] = {
    {"PrimaryReady", {}, {.cantShow = true}, false, true, "rc"},
    {"BackupPlays", {.empty = true}, {}, false, true, "rc"},
    {"BothEmpty", {.empty = true}, {.empty = true}, false, false, "c"},
    {"PrimaryLateFromAThread", {.late = true}, {.empty = true}, false, true, "rc"},
    {"BackupLateFromAThread", {.empty = true}, {.late = true}, false, true, "rc"},
    {"PrimarySkipped", {}, {}, true, true, "c"},
    {"BackupSkipped", {.empty = true}, {}, true, true, "c"},
    {"PrimaryCantShow", {.cantShow = true}, {}, false, false, "c"},
    {"BackupCantShow", {.empty = true}, {.cantShow = true}, false, false, "c"},
    {"PrimaryEndsTwice", {.twice = true}, {}, false, true, "rc"},
    {"BackupEndsTwice", {.empty = true}, {.twice = true}, false, true, "rc"},
};

class AdCases : public Ads, public testing::WithParamInterface<AdCase> {
protected:
    void Play(bool rewarded) {
        const AdCase& given = GetParam();
        config.useRewardVideoAd = rewarded;
        config.useInterstitialAd = !rewarded;
        config.RequestOnLoadFailed = false;
        Arrange(primary, given.primary);
        Arrange(backup, given.backup);
        AdsManager::Instance();
        AdvanceSeconds(1);
        // With a delay of 3 nothing may be ready after one second; eight more leave time for a
        // late answer, also from the backup.
        if (given.primary.late || given.backup.late) {
            EXPECT_FALSE(rewarded ? AdsManager::HasRewardVideo() : AdsManager::HasInterstitial());
            AdvanceSeconds(8);
        }

        rewarded ? AdsManager::ShowRewardVideo(Hear('r'), Hear('c'))
                 : AdsManager::ShowInterstitial(Hear('c'));
        AdvanceSeconds(1);
        ASSERT_EQ(bool(Film()), given.plays);
        EXPECT_EQ(AdsManager::IsAdShowing(), given.plays);
        if (given.skipped)
            Film()->skipButton->onClick();
        AdvanceSeconds(6);
        // An interstitial has no reward, so only its end is expected even where the table says rc.
        EXPECT_EQ(heard, rewarded ? given.heard : "c");
        EXPECT_FALSE(AdsManager::IsAdShowing());
        // Each failed load logs an error, and so does the primary network when it can't show an ad.
        ExpectErrors(size_t(given.primary.cantShow +
                            (given.primary.empty ? kMany - primary.failingLoads : 0) +
                            (given.backup.empty ? kMany - backup.failingLoads : 0)));
    }

private:
    // More failures than a case uses up, so an empty network stays empty. Each failed load takes
    // one off, so 97 left mean three errors to expect.
    static constexpr int kMany = 100;
    static void Arrange(HouseNetwork& network, const Mishaps& mishaps) {
        network.failingLoads = mishaps.empty ? kMany : 0;
        network.failingShows = mishaps.cantShow;
        network.reportsTwice = mishaps.twice;
        network.otherThread = mishaps.late;
        if (mishaps.late)
            network.delay = 3;
    }
    // Returns a callback that adds its letter to heard, or a question mark if it is called on
    // another thread than the one that made it. So even the end of an ad that loaded on another
    // thread must be reported on the main one.
    Action<> Hear(char what) {
        return [this, what, main = std::this_thread::get_id()] {
            heard += std::this_thread::get_id() == main ? what : '?';
        };
    }
    std::string heard;
};

TEST_P(AdCases, AVideoPaysAtMostOnceAndAlwaysReportsItsEnd) { Play(true); }
TEST_P(AdCases, AnInterstitialReportsItsEndOnce) { Play(false); }
INSTANTIATE_TEST_SUITE_P(, AdCases, testing::ValuesIn(kAdCases),
                         [](const auto& info) { return info.param.name; });
void PrintTo(const AdCase& given, std::ostream* to) { *to << given.name; }

TEST_F(Ads, AreRequestedLessAndLessOftenUntilOneLoads) {
    config.UseAdTarvoBackup = false;
    auto secondsOfFailures = [&](int failures) {
        ExpectErrors(size_t(primary.failingLoads = failures));
        std::vector<int> seconds;
        // Checking for an ad must not add a request.
        for (double last = Clock::real; !AdsManager::HasRewardVideo();) {
            // A failed request is seen by failingLoads going down. exchange() moves last to the
            // present and returns its old value, so each entry is the whole number of seconds
            // since the failure before, or since the start for the first.
            const int before = primary.failingLoads;
            AdvanceFrame();
            if (primary.failingLoads < before)
                seconds.push_back(int(Clock::real - std::exchange(last, Clock::real)));
        }
        return seconds;
    };
    AdsManager::Instance();
    EXPECT_EQ(secondsOfFailures(15),
              (std::vector{0, 2, 5, 10, 20, 60, 60, 120, 120, 240, 240, 400, 400, 600, 600}));
    AdsManager::ShowRewardVideo({});
    Film()->Hide();
    // After an ad has been shown, the waits begin again from the shortest.
    EXPECT_EQ(secondsOfFailures(2), (std::vector{0, 2}));
}

TEST_F(Ads, WaitUntilTheirPlatformIsOnlineAndSurviveABrokenSetup) {
    primary.online = false;
    primary.adapters.push_back({"Broken", false});
    config.adTarvoAppID_iOS = "";
    ExpectErrors(3);
    // Counted over the whole test, so a second report would fail it too.
    int loaded = 0;
    AdsManager::Instance()->onRewardVideoAvailable.Add(&*AdsManager::Instance(), [&loaded] { ++loaded; });
    AdvanceSeconds(30);
    EXPECT_FALSE(AdsManager::HasRewardVideo());
    primary.online = true;
    AdvanceSeconds(0.5f);
    EXPECT_EQ(loaded, 1);
}

TEST_F(Ads, TheGameRunsWithoutTheFocusOnlyBehindAnAd) {
    AdsManager::Instance();
    AdvanceSeconds(1);
    Application::onFocus(false);
    EXPECT_FALSE(Application::runInBackground);
    AdsManager::ShowRewardVideo({});
    Application::onFocus(false);
    EXPECT_TRUE(Application::runInBackground);
    // Once the video has ended, the game may no longer run in the background.
    AdvanceSeconds(6);
    EXPECT_FALSE(Application::runInBackground);
}

using AdsInARun = Runs;

TEST_F(AdsInARun, TheBannerReportsItsHeight) {
    PrimaryAdsConfig::Instance()->useBannerAd = true;
    HousePrimary::Instance().failingLoads = 1;
    ExpectErrors(1);
    Begin();
    std::vector<float> heights;
    Ref<OnBannerHeightChanged> screen = Object::New("screen")->Add<OnBannerHeightChanged>();
    // The height is read inside the event, so it must already be the new one when the event is
    // sent.
    screen->onBannerHeightChanged.Add(&*screen,
                                      [&heights] { heights.push_back(AdsManager::GetBannerHeight()); });
    AdvanceSeconds(3);
    Photograph("banner");
    Pilot::Tap("closeButton");
    AdvanceSeconds(1);
    EXPECT_EQ(heights, (std::vector<float>{0, 150, 0}))
        << "the failed one goes, the next one shows and is closed";
}

TEST_F(AdsInARun, ClosingTheResultShowsAnInterstitialAndThenHome) {
    PrimaryAdsConfig::Instance()->useInterstitialAd = true;
    // The loader has to outlive the scene of the run, which is replaced on the way home.
    Copy(LoadTemplate<SceneLoader>("app/scene-loader"))->object.KeepAcrossScenes();
    AdsManager::Instance();
    Begin();
    ASSERT_TRUE(Until(10, [&] { return run->State() == GameState::Playing; }));
    run->Lose();
    ASSERT_TRUE(Until(20, [] { return ShowsText("Tap to continue"); }));
    PopupHUD::Instance()->GetActiveFrame<ResultPopup>()->OnCloseButtonClicked();
    AdvanceSeconds(4);
    // The run is still there behind the ad and goes only after it, when run becomes null.
    ASSERT_TRUE(run && PopupHUD::Instance()->GetActiveFrame<HouseVideoPopup>());
    AdvanceSeconds(8);
    EXPECT_TRUE(!run && ShowsText("Play"));
}

} // namespace
