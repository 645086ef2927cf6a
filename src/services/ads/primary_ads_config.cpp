/*
 * Loads the ad settings from the game's assets and picks the id that fits the device and the
 * switches. The ids of the primary network go through PrimaryID, which decides between sample and
 * real ones, while the backup network's id is picked directly.
 */
#include "services/ads/primary_ads_config.h"

ASSET(PrimaryAdsConfig);

Ref<PrimaryAdsConfig> PrimaryAdsConfig::Instance() {
    Ref<PrimaryAdsConfig> config = FindAsset<PrimaryAdsConfig>(ResourcePath);
    // The empty reference is still returned after the error, so each caller has to test it, as
    // AdsManager::OnAwake does.
    if (!config)
        LogError(Format("[Ads] PrimaryAdsConfig file not found at Resources/{0}", ResourcePath));
    return config;
}

std::string PrimaryAdsConfig::PrimaryID(std::string_view kind, const std::string& android,
                                        const std::string& iOS) const {
    // The test switch wins over the ids that were entered: "banner" on Android gives
    // "sample-banner-android". Each platform other than Android counts as iOS, here and below.
    if (UseTestID)
        return Format("sample-{0}-{1}", kind, Application::IsAndroid() ? "android" : "ios");
    return Application::IsAndroid() ? android : iOS;
}

std::string PrimaryAdsConfig::BannerID() const {
    return useBannerAd ? PrimaryID("banner", bannerID_android, bannerID_iOS) : "";
}
std::string PrimaryAdsConfig::InterstitialID() const {
    return useInterstitialAd ? PrimaryID("interstitial", interstitialID_android, interstitialID_iOS) : "";
}
std::string PrimaryAdsConfig::RewardID() const {
    return useRewardVideoAd ? PrimaryID("reward", rewardID_android, rewardID_iOS) : "";
}
// Neither UseTestID nor UseAdTarvoBackup changes this id, so the caller has to look at both
// switches itself.
std::string PrimaryAdsConfig::AdTarvoAppID() const {
    return Application::IsAndroid() ? adTarvoAppID_android : adTarvoAppID_iOS;
}
