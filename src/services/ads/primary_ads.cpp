#include "services/ads/primary_ads.h"
#include "foundation/excutor.h"

AAdPrimary::AAdPrimary(std::string_view adType, Options options)
    : AAdBase(PrimarySdk::Get(), "Primary", adType, std::move(options)) {}

PrimarySdk::Listener AAdPrimary::Listener() {
    return [this](Report report, std::string message) {
        SafeCallback([=, this] { OnReport(report, message); });
    };
}

PrimarySdk::Request AAdPrimary::CreateAdRequest() {
    return {{"SIMULATOR", PrimaryAdsConfig::Instance()->TestDeviceId}};
}

// ---- the banner -------------------------------------------------------------------------------------------

static PrimarySdk::Size SizeOf(BannerSize size) {
    switch (size) {
    case BannerSize::Banner_320x50:
        return {320, 50};
    case BannerSize::IABBanner_468x60:
        return {468, 60};
    case BannerSize::Leaderboard_728x90:
        return {728, 90};
    default: // the smart banner, which also replaces a rectangle that would cover the game
        return {0, 50};
    }
}

BannerPrimary::BannerPrimary(const PrimaryAdsConfig& config, Action<> onHeightChanged)
    : AAdPrimary("Banner", {config.BannerID(), true, config.EnableLog}),
      bannerSize(SizeOf(config.BannerSize)),
      atBottom(config.showBannerOnBottom),
      autoShow(config.autoShowBanner),
      onHeightChanged(std::move(onHeightChanged)) {
    Request();
}

void BannerPrimary::Destroy() {
    if (!bannerView)
        return;
    bannerView.reset();
    isBannerShowing = isRequesting = false;
    SafeCallback(onHeightChanged);
}

void BannerPrimary::Load() {
    Log("Request starting...");
    Destroy();
    bannerView = PrimarySdk::Get().NewBanner(adSlotId, bannerSize, atBottom, Listener());
    bannerView->Load(CreateAdRequest());
}

void BannerPrimary::OnReport(Report report, const std::string& message) {
    switch (report) {
    case Report::Loaded:
        Log("OnAdLoaded.");
        LoadSucceeded();
        isBannerShowing = true;
        return SafeCallback(onHeightChanged);
    case Report::FailedToLoad:
        return LoadFailed(message + ".");
    case Report::Opening:
        return Log("OnAdOpened...");
    case Report::Closed:
        Log("OnAdClosed.");
        isBannerShowing = false;
        SafeCallback(onHeightChanged);
        if (autoShow)
            Request();
        return;
    case Report::LeavingApplication:
        return Log("OnAdLeftApplication.");
    default:
        return;
    }
}

// ---- the interstitial -------------------------------------------------------------------------------------

InterstitialPrimary::InterstitialPrimary(const PrimaryAdsConfig& config)
    : AAdPrimary("Interstitial", {config.InterstitialID(), config.RequestOnLoadFailed, config.EnableLog}) {
    Request();
}

void InterstitialPrimary::Load() {
    Log("Request starting...");
    Destroy();
    interstitial =
        PrimarySdk::Get().NewInterstitial(PrimaryAdsConfig::Instance()->InterstitialID(), Listener());
    interstitial->Load(CreateAdRequest());
}

void InterstitialPrimary::Show(Action<> onClosed) {
    if (!HasInterstitial()) {
        Log("Show failed: ad not ready. Invoke callback.");
        onAdClosed = {};
        return onClosed();
    }
    Log("Show start..");
    onAdClosed = std::move(onClosed);
    interstitial->Show();
}

void InterstitialPrimary::OnReport(Report report, const std::string& message) {
    switch (report) {
    case Report::Loaded:
        Log("OnAdLoaded.");
        return LoadSucceeded();
    case Report::FailedToLoad:
        return LoadFailed(message + ".");
    case Report::Opening:
        return Log("OnAdOpened...");
    case Report::FailedToShow: // counts as closed; otherwise the result screen would wait for ever
        LogError("OnAdFailedToShow: " + message + ".");
        return Close();
    case Report::Closed:
        Log("OnAdClosed.");
        return Close();
    case Report::LeavingApplication:
        return Log("OnAdLeftApplication.");
    default:
        return;
    }
}

void InterstitialPrimary::Close() {
    SafeCallback(std::exchange(onAdClosed, {}));
    Request();
}

// ---- the rewarded video -----------------------------------------------------------------------------------

RewardedVideoPrimary::RewardedVideoPrimary(const PrimaryAdsConfig& config, Action<> onAdLoaded)
    : AAdPrimary("RewardedVideo", {config.RewardID(), config.RequestOnLoadFailed, config.EnableLog}),
      onAdLoaded(std::move(onAdLoaded)) {
    Request();
}

void RewardedVideoPrimary::Load() {
    Log("Request starting...");
    rewardVideo = PrimarySdk::Get().NewRewarded(adSlotId, Listener());
    rewardVideo->Load(CreateAdRequest());
}

void RewardedVideoPrimary::Show(Action<> onSuccess, Action<> onClosed) {
    if (!HasRewardVideo()) {
        Log("Show failed: ad not ready. Invoke onClosed callback.");
        onRewardSuccess = onAdClosed = {};
        return onClosed();
    }
    onRewardSuccess = std::move(onSuccess);
    onAdClosed = std::move(onClosed);
    Log("Show start...");
    rewardVideo->Show();
}

void RewardedVideoPrimary::OnReport(Report report, const std::string& message) {
    switch (report) {
    case Report::Loaded:
        Log("OnAdLoaded.");
        LoadSucceeded();
        return SafeCallback(onAdLoaded);
    case Report::FailedToLoad:
        return LoadFailed(message);
    case Report::Opening:
        return Log("OnAdOpening...");
    case Report::FailedToShow:
        LogError("OnAdFailedToShow: " + message + ".");
        return Close();
    case Report::EarnedReward:
        Log("OnEarnedReward successfully.");
        return SafeCallback(onRewardSuccess);
    case Report::Closed:
        Log("OnAdClosed.");
        return Close();
    default:
        return;
    }
}

void RewardedVideoPrimary::Close() {
    SafeCallback(onAdClosed);
    Request();
}

// ---- the network ------------------------------------------------------------------------------------------

AdsPrimaryMediation& AdsPrimaryMediation::Instance() {
    static auto& only = *new AdsPrimaryMediation;
    return only;
}

void AdsPrimaryMediation::Initialize() {
    const PrimaryAdsConfig& config = *PrimaryAdsConfig::Instance();
    LogInfo("[Ads.Primary] SDK Initializing");
    LogDetail(Format("[Ads.Primary] Start Initializing: appID = {0}, useBanner={1}, useInterstitial={2}, "
                     "useRewardVideo={3}",
                     config.AppID(), config.useBannerAd, config.useInterstitialAd, config.useRewardVideoAd));
    PrimarySdk::Get().Initialize([this](std::vector<PrimarySdk::Adapter> adapters) {
        Excutor::Schedule([this, adapters] { CreateUnits(adapters); });
    });
    PrimarySdk::Get().SetPauseOnBackground(true);
}

void AdsPrimaryMediation::CreateUnits(const std::vector<PrimarySdk::Adapter>& adapters) {
    for (const auto& [name, ready] : adapters)
        if (ready)
            LogDetail("[Ads.Primary] Adapter: " + name + " initialized.");
        else
            LogError("[Ads.Primary] Adapter: " + name + " not ready.");

    const PrimaryAdsConfig& config = *PrimaryAdsConfig::Instance();
    if (config.useBannerAd)
        banner.emplace(config, [] { onBannerChanged(); });
    if (config.useInterstitialAd)
        interstitial.emplace(config);
    if (config.useRewardVideoAd)
        rewardVideo.emplace(config, [] { onRewardVideoLoaded(); });
}

void AdsPrimaryMediation::ShowInterstitial(Action<> onClosed) {
    if (interstitial)
        interstitial->Show(std::move(onClosed));
}

void AdsPrimaryMediation::ShowRewardVideo(Action<> onSuccess, Action<> onClosed) {
    if (rewardVideo)
        rewardVideo->Show(std::move(onSuccess), std::move(onClosed));
}
