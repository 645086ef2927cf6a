/*
 * Loads and shows the banner, interstitial and rewarded video of the primary network. Each ad
 * turns the network's reports into calls of its `OnReport` on the main thread, which ends the
 * request, runs the caller's callbacks and asks for the next ad. `AdsPrimaryMediation` makes the
 * ads only after the network has reported that it is initialized; until then its `Show` methods do
 * nothing.
 */
#include "services/ads/primary_ads.h"
#include "foundation/excutor.h"

AAdPrimary::AAdPrimary(std::string_view adType, Options options)
    : AAdBase(PrimarySdk::Get(), "Primary", adType, std::move(options)) {}

PrimarySdk::Listener AAdPrimary::Listener() {
    // The report and the message are captured by value, because they are used on the main thread
    // after the network's call may have returned. `this` must outlive the network's ad object.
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
    default: // the smart banner; it also replaces the MediumRectangle, which would cover the game
        return {0, 50};
    }
}

BannerPrimary::BannerPrimary(const PrimaryAdsConfig& config, Action<> onHeightChanged)
    : AAdPrimary("Banner", {config.BannerID(), true, config.EnableLog}),
      bannerSize_(SizeOf(config.BannerSize)),
      atBottom_(config.showBannerOnBottom),
      autoShow_(config.autoShowBanner),
      onHeightChanged_(std::move(onHeightChanged)) {
    // Comes last, because the request leads to this class's `Load`, which reads the size, the edge
    // and the other members set above.
    Request();
}

void BannerPrimary::Destroy() {
    // With no banner there is no change of height to announce, as in the first `Load`.
    if (!bannerView_)
        return;
    bannerView_.reset();
    isBannerShowing_ = isRequesting = false;
    SafeCallback(onHeightChanged_);
}

void BannerPrimary::Load() {
    Log("Request starting...");
    // Removes the old banner before the new one is made, so that the two don't lie on top of each
    // other at the same edge.
    Destroy();
    bannerView_ = PrimarySdk::Get().NewBanner(adSlotId, bannerSize_, atBottom_, Listener());
    bannerView_->Load(CreateAdRequest());
}

void BannerPrimary::OnReport(Report report, const std::string& message) {
    switch (report) {
    case Report::Loaded:
        Log("OnAdLoaded.");
        LoadSucceeded();
        // Set before the callback is scheduled, so that code which reacts to the new height finds
        // the banner marked as showing.
        isBannerShowing_ = true;
        return SafeCallback(onHeightChanged_);
    case Report::FailedToLoad:
        return LoadFailed(message + ".");
    case Report::Opening:
        return Log("OnAdOpened...");
    case Report::Closed:
        Log("OnAdClosed.");
        isBannerShowing_ = false;
        SafeCallback(onHeightChanged_);
        // With `autoShow_` a closed banner comes back by itself. The load that showed it has reset
        // the retry count, so the new request starts with a delay of 0 s.
        if (autoShow_)
            Request();
        return;
    case Report::LeavingApplication:
        return Log("OnAdLeftApplication.");
    // `FailedToShow` and `EarnedReward` belong to full-screen ads and mean nothing for a banner.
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
    interstitial_ =
        PrimarySdk::Get().NewInterstitial(PrimaryAdsConfig::Instance()->InterstitialID(), Listener());
    interstitial_->Load(CreateAdRequest());
}

void InterstitialPrimary::Show(Action<> onClosed) {
    if (!HasInterstitial()) {
        Log("Show failed: ad not ready. Invoke callback.");
        onAdClosed_ = {};
        // Runs at once, before `Show` returns, so the caller goes on without an ad.
        return onClosed();
    }
    Log("Show start..");
    // Stored before the ad is shown, because the network may report a failure while its `Show` is
    // still running, and `Close` then needs the callback.
    onAdClosed_ = std::move(onClosed);
    interstitial_->Show();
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
    // Emptied as it is handed over, so a second report of the same end doesn't run the caller's
    // callback again. The second `Request` is ignored as long as the first is running.
    SafeCallback(std::exchange(onAdClosed_, {}));
    Request();
}

// ---- the rewarded video -----------------------------------------------------------------------------------

RewardedVideoPrimary::RewardedVideoPrimary(const PrimaryAdsConfig& config, Action<> onAdLoaded)
    : AAdPrimary("RewardedVideo", {config.RewardID(), config.RequestOnLoadFailed, config.EnableLog}),
      onAdLoaded_(std::move(onAdLoaded)) {
    Request();
}

void RewardedVideoPrimary::Load() {
    Log("Request starting...");
    // The new ad is made before the assignment releases the earlier one.
    rewardVideo_ = PrimarySdk::Get().NewRewarded(adSlotId, Listener());
    rewardVideo_->Load(CreateAdRequest());
}

void RewardedVideoPrimary::Show(Action<> onSuccess, Action<> onClosed) {
    if (!HasRewardVideo()) {
        Log("Show failed: ad not ready. Invoke onClosed callback.");
        onRewardSuccess_ = onAdClosed_ = {};
        return onClosed();
    }
    onRewardSuccess_ = std::move(onSuccess);
    onAdClosed_ = std::move(onClosed);
    Log("Show start...");
    rewardVideo_->Show();
}

void RewardedVideoPrimary::OnReport(Report report, const std::string& message) {
    switch (report) {
    case Report::Loaded:
        Log("OnAdLoaded.");
        // Ends the request before `onAdLoaded_` is scheduled, so that code which reacts to it
        // finds the retry count reset and no request running.
        LoadSucceeded();
        return SafeCallback(onAdLoaded_);
    case Report::FailedToLoad:
        return LoadFailed(message);
    case Report::Opening:
        return Log("OnAdOpening...");
    case Report::FailedToShow:
        LogError("OnAdFailedToShow: " + message + ".");
        // A failed show ends like a closed one: `onClosed` runs without the reward, and the next
        // ad is requested.
        return Close();
    case Report::EarnedReward:
        Log("OnEarnedReward successfully.");
        // Only this report leads to the reward; `Closed` follows separately and runs the other
        // callback.
        return SafeCallback(onRewardSuccess_);
    case Report::Closed:
        Log("OnAdClosed.");
        return Close();
    default:
        return;
    }
}

void RewardedVideoPrimary::Close() {
    SafeCallback(onAdClosed_);
    Request();
}

// ---- the network ------------------------------------------------------------------------------------------

AdsPrimaryMediation& AdsPrimaryMediation::Instance() {
    // Never deleted, because the ads inside it give their `this` pointers to the network and to
    // delayed callbacks.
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
        // The network may report from any thread, so the ads are made in a scheduled call, with a
        // copy of the adapter list.
        Excutor::Schedule([this, adapters] { CreateUnits(adapters); });
    });
    PrimarySdk::Get().SetPauseOnBackground(true);
}

void AdsPrimaryMediation::CreateUnits(const std::vector<PrimarySdk::Adapter>& adapters) {
    // An adapter that isn't ready is only logged; the ads are made all the same.
    for (const auto& [name, ready] : adapters)
        if (ready)
            LogDetail("[Ads.Primary] Adapter: " + name + " initialized.");
        else
            LogError("[Ads.Primary] Adapter: " + name + " not ready.");

    const PrimaryAdsConfig& config = *PrimaryAdsConfig::Instance();
    // `emplace` builds each ad in its final place. They can't be copied or moved, and their
    // listeners keep the address.
    if (config.useBannerAd)
        banner_.emplace(config, [] { onBannerChanged(); });
    if (config.useInterstitialAd)
        interstitial_.emplace(config);
    if (config.useRewardVideoAd)
        rewardVideo_.emplace(config, [] { onRewardVideoLoaded(); });
}

void AdsPrimaryMediation::ShowInterstitial(Action<> onClosed) {
    // If the interstitial is switched off or not made yet, `onClosed` doesn't run either, so a
    // caller must not wait for it.
    if (interstitial_)
        interstitial_->Show(std::move(onClosed));
}

void AdsPrimaryMediation::ShowRewardVideo(Action<> onSuccess, Action<> onClosed) {
    if (rewardVideo_)
        rewardVideo_->Show(std::move(onSuccess), std::move(onClosed));
}
