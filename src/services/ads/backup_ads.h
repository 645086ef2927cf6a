#pragma once
// The backup ad network, which identifies ads by the names of their placements. It has no banner.
#include "services/ads/ad_unit.h"
#include "services/ads/primary_ads_config.h"
#include <optional>

class AAdTarvo : public AAdBase {
protected:
    AAdTarvo(std::string_view adType, std::string placement, const PrimaryAdsConfig& config);
    bool IsReady() { return ReadyOrRequest(TarvoSdk::Get().IsReady(adSlotId)); }

    // Called on the main thread, and only for this ad's own placement.
    virtual void OnLoaded() = 0;
    virtual void OnStart() = 0;
    virtual void OnFinish(TarvoSdk::Result result) = 0;

private:
    void Load() override;
    void Listen();
};

class InterstitialTarvo final : public AAdTarvo {
public:
    explicit InterstitialTarvo(const PrimaryAdsConfig& config) : AAdTarvo("Interstitial", "video", config) {}
    bool HasInterstitial() { return IsReady(); }
    void Show(Action<> onClosed); // `onClosed` may run twice, because the network may report the end twice

private:
    void OnLoaded() override { Log("OnAdLoaded"); }
    void OnStart() override { Log("OnAdOpened"); }
    void OnFinish(TarvoSdk::Result) override { Close(); }
    void CloseAfter(std::string line);
    void Close();

    Action<> onAdClosed_;
};

class RewardedVideoTarvo final : public AAdTarvo {
public:
    RewardedVideoTarvo(const PrimaryAdsConfig& config, Action<> onAdLoaded)
        : AAdTarvo("RewardedVideo", "rewardedVideo", config), onAdLoaded_(std::move(onAdLoaded)) {}
    bool HasRewardVideo() { return IsReady(); }
    void Show(Action<> onSuccess, Action<> onClosed);

private:
    void OnLoaded() override;
    void OnStart() override { Log("OnAdOpening"); }
    void OnFinish(TarvoSdk::Result result) override;

    Action<> onRewardSuccess_, onAdClosed_;
    const Action<> onAdLoaded_;
};

// Starts the network at its first use, and makes the ads that the configuration switches on.
class AdsTarvo {
public:
    static AdsTarvo& Instance();
    static inline Event<> OnRewardVideoAdLoaded;

    bool HasInterstitial() { return interstitial_ && interstitial_->HasInterstitial(); }
    bool HasRewardVideo() { return rewardVideo_ && rewardVideo_->HasRewardVideo(); }
    void ShowInterstitial(Action<> onClosed);
    void ShowRewardVideo(Action<> onSuccess, Action<> onClosed);

private:
    AdsTarvo() { Initialize(); }
    void Initialize();

    std::optional<InterstitialTarvo> interstitial_;
    std::optional<RewardedVideoTarvo> rewardVideo_;
};
