/*
 * AdsPrimaryMediation owns up to one unit of each kind and passes every question and show request
 * on to it, with false or 0 as the answer for a unit that doesn't exist. The units share
 * AAdPrimary, which supplies the SDK listener and the ad request, while each unit handles the
 * reported events in its own OnReport. Each unit also holds its SDK object in a unique_ptr, and a
 * null pointer there means that nothing can be ready.
 */
#pragma once
// The primary ad network: its start, and its banner, interstitial and rewarded video.
#include "services/ads/ad_unit.h"
#include "services/ads/primary_ads_config.h"
#include <optional>

class AAdPrimary : public AAdBase {
protected:
    using Report = PrimarySdk::Event;
    AAdPrimary(std::string_view adType, Options options);

    virtual void OnReport(Report report, const std::string& message) = 0; // called on the main thread
    PrimarySdk::Listener Listener();
    static PrimarySdk::Request CreateAdRequest();
};

class BannerPrimary final : public AAdPrimary {
public:
    BannerPrimary(const PrimaryAdsConfig& config, Action<> onHeightChanged);
    // A view can exist while it isn't showing, so both conditions are needed: a hidden banner has
    // height 0 and takes no room on the screen.
    float BannerHeight() const { return bannerView_ && isBannerShowing_ ? bannerView_->HeightInPixels() : 0; }
    void Destroy() override;

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    const char* RequestLine() const override { return "Will Request after {0}s, retry={1}"; }

    std::unique_ptr<PrimarySdk::Banner> bannerView_;
    const PrimarySdk::Size bannerSize_;
    const bool atBottom_, autoShow_;
    bool isBannerShowing_ = false;
    const Action<> onHeightChanged_;
};

class InterstitialPrimary final : public AAdPrimary {
public:
    explicit InterstitialPrimary(const PrimaryAdsConfig& config);
    // The null check comes first, so IsLoaded is never called without an ad. The result goes
    // through ReadyOrRequest, so this is more than a query, and it can't be const.
    bool HasInterstitial() { return ReadyOrRequest(interstitial_ && interstitial_->IsLoaded()); }
    void Show(Action<> onClosed);
    // After this the pointer is null, so HasInterstitial passes false on until Load has made a new
    // ad.
    void Destroy() override { interstitial_.reset(); }

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    const char* RequestLine() const override { return "Will Request after {0}s, retry={1}"; }
    void Close();

    std::unique_ptr<PrimarySdk::FullScreenAd> interstitial_;
    Action<> onAdClosed_;
};

class RewardedVideoPrimary final : public AAdPrimary {
public:
    RewardedVideoPrimary(const PrimaryAdsConfig& config, Action<> onAdLoaded);
    bool HasRewardVideo() { return ReadyOrRequest(rewardVideo_ && rewardVideo_->IsLoaded()); }
    void Show(Action<> onSuccess, Action<> onClosed);

private:
    void Load() override;
    void OnReport(Report report, const std::string& message) override;
    void Close();

    std::unique_ptr<PrimarySdk::FullScreenAd> rewardVideo_;
    Action<> onRewardSuccess_, onAdClosed_;
    const Action<> onAdLoaded_;
};

// Starts the network at its first use. When the network has answered, it makes the ads that the configuration
// switches on.
class AdsPrimaryMediation {
public:
    static AdsPrimaryMediation& Instance();
    // These are static so that a listener can be added before Instance() is called for the first
    // time. That call already starts the network, and AdsManager::OnAwake relies on this order.
    static inline Event<> onBannerChanged, onRewardVideoLoaded;

    bool HasInterstitial() { return interstitial_ && interstitial_->HasInterstitial(); }
    bool HasRewardVideo() { return rewardVideo_ && rewardVideo_->HasRewardVideo(); }
    void ShowInterstitial(Action<> onClosed);
    void ShowRewardVideo(Action<> onSuccess, Action<> onClosed);
    float BannerHeight() const { return banner_ ? banner_->BannerHeight() : 0; }

private:
    // Whoever calls Instance() first therefore also starts the network, even if the call was only
    // meant to ask for an ad.
    AdsPrimaryMediation() { Initialize(); }
    void Initialize();
    void CreateUnits(const std::vector<PrimarySdk::Adapter>& adapters);

    // These stay empty until CreateUnits fills them, and a kind that is switched off stays empty
    // for good. Test each one before use, as the methods above do.
    std::optional<BannerPrimary> banner_;
    std::optional<InterstitialPrimary> interstitial_;
    std::optional<RewardedVideoPrimary> rewardVideo_;
};
