#pragma once
#include "foundation/prelude.h"

enum class BannerSize {
    SmartBanner,
    Banner_320x50,
    MediumRectangle_300x250,
    IABBanner_468x60,
    Leaderboard_728x90
};

// Which ads the game shows, and the ids that both networks have given it.
class PrimaryAdsConfig : public DataAsset {
public:
    bool EnableLog = false;
    bool UseTestID = true; // uses the primary network's sample ids, and the backup network's test mode
    std::string TestDeviceId;
    // True: tries again after a failed load; false: waits until an ad is needed.
    bool RequestOnLoadFailed = true;
    std::string appID_android, appID_iOS;

    bool useBannerAd = false;
    std::string bannerID_android, bannerID_iOS;
    ::BannerSize BannerSize = ::BannerSize::SmartBanner;
    bool autoShowBanner = false; // shows a new banner after one was closed
    bool showBannerOnBottom = true;

    bool useInterstitialAd = false;
    std::string interstitialID_android, interstitialID_iOS;
    bool useRewardVideoAd = false;
    std::string rewardID_android, rewardID_iOS;
    bool UseAdTarvoBackup = false;
    std::string adTarvoAppID_android, adTarvoAppID_iOS;
    FIELDS(DataAsset, EnableLog, UseTestID, TestDeviceId, RequestOnLoadFailed, appID_android, appID_iOS,
           useBannerAd, bannerID_android, bannerID_iOS, BannerSize, autoShowBanner, showBannerOnBottom,
           useInterstitialAd, interstitialID_android, interstitialID_iOS, useRewardVideoAd, rewardID_android,
           rewardID_iOS, UseAdTarvoBackup, adTarvoAppID_android, adTarvoAppID_iOS)

    static constexpr const char* ResourcePath = "PrimaryAds/PrimaryAdsConfig";
    static Ref<PrimaryAdsConfig> Instance(); // empty, with an error in the log, when the asset is missing

    // The ids for this device. If a kind of ad is switched off, its id is empty.
    std::string AppID() const { return PrimaryID("app", appID_android, appID_iOS); }
    std::string BannerID() const;
    std::string InterstitialID() const;
    std::string RewardID() const;
    std::string AdTarvoAppID() const;

private:
    std::string PrimaryID(std::string_view kind, const std::string& android, const std::string& iOS) const;
};
