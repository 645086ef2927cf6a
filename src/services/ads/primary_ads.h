#pragma once
// The primary ad network: its start, and its banner, interstitial and rewarded video.
#include "services/ads/ad_unit.h"
#include "services/ads/primary_ads_config.h"
#include <optional>

class AAdPrimary : public AAdBase {
protected:
    using Report = PrimarySdk::Event;
    AAdPrimary(std::string_view adType, Options options);

    virtual void OnReport(Report report, const std::string& message) = 0; // on the main thread
    PrimarySdk::Listener Listener();
    static PrimarySdk::Request CreateAdRequest();
};

class BannerPrimary final : public AAdPrimary {
public:
    BannerPrimary(const PrimaryAdsConfig& config, Action<> onHeightChanged);
    float BannerHeight() const { return bannerView && isBannerShowing ? bannerView->HeightInPixels() : 0; }
    void Destroy() override;

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    const char* RequestLine() const override { return "Will Request after {0}s, retry={1}"; }

    std::unique_ptr<PrimarySdk::Banner> bannerView;
    const PrimarySdk::Size bannerSize;
    const bool atBottom, autoShow;
    bool isBannerShowing = false;
    const Action<> onHeightChanged;
};

class InterstitialPrimary final : public AAdPrimary {
public:
    explicit InterstitialPrimary(const PrimaryAdsConfig& config);
    bool HasInterstitial() { return ReadyOrRequest(interstitial && interstitial->IsLoaded()); }
    void Show(Action<> onClosed);
    void Destroy() override { interstitial.reset(); }

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    const char* RequestLine() const override { return "Will Request after {0}s, retry={1}"; }
    void Close();

    std::unique_ptr<PrimarySdk::FullScreenAd> interstitial;
    Action<> onAdClosed;
};

class RewardedVideoPrimary final : public AAdPrimary {
public:
    RewardedVideoPrimary(const PrimaryAdsConfig& config, Action<> onAdLoaded);
    bool HasRewardVideo() { return ReadyOrRequest(rewardVideo && rewardVideo->IsLoaded()); }
    void Show(Action<> onSuccess, Action<> onClosed);

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    void Close();

    std::unique_ptr<PrimarySdk::FullScreenAd> rewardVideo;
    Action<> onRewardSuccess, onAdClosed;
    const Action<> onAdLoaded;
};

// Starts the network at its first use. When the network has answered, it makes the units that the
// configuration switches on.
class AdsPrimaryMediation {
public:
    static AdsPrimaryMediation& Instance();
    static inline Event<> onBannerChanged, onRewardVideoLoaded;

    bool HasInterstitial() { return interstitial && interstitial->HasInterstitial(); }
    bool HasRewardVideo() { return rewardVideo && rewardVideo->HasRewardVideo(); }
    void ShowInterstitial(Action<> onClosed);
    void ShowRewardVideo(Action<> onSuccess, Action<> onClosed);
    float BannerHeight() const { return banner ? banner->BannerHeight() : 0; }

private:
    AdsPrimaryMediation() { Initialize(); }
    void Initialize();
    void CreateUnits(const std::vector<PrimarySdk::Adapter>& adapters);

    std::optional<BannerPrimary> banner;
    std::optional<InterstitialPrimary> interstitial;
    std::optional<RewardedVideoPrimary> rewardVideo;
};
