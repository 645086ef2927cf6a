/*
 * Loads and shows the ads of the backup network, which reports to every listener about every
 * placement. Each ad adds one listener, picks out the reports for its own placement and handles
 * them on the main thread. The end of a show runs the caller's callbacks and requests the next ad.
 * `AdsTarvo` starts the network first and then makes the ads, because their constructors already
 * listen and request.
 */
#include "services/ads/backup_ads.h"

AAdTarvo::AAdTarvo(std::string_view adType, std::string placement, const PrimaryAdsConfig& config)
    : AAdBase(TarvoSdk::Get(), "Tarvo", adType,
              {std::move(placement), config.RequestOnLoadFailed, config.EnableLog}) {
    // Listens before the first request, so that no report of it can be missed.
    Listen();
    Request();
}

void AAdTarvo::Load() {
    Log("Request starting..");
    TarvoSdk::Get().Load(adSlotId);
}

void AAdTarvo::Listen() {
    // The placement is compared on the reporting thread, which is possible because `adSlotId` is
    // const; the handler itself runs later on the main thread.
    auto ifOwn = [this](const std::string& placement, std::function<void()> handle) {
        if (placement == adSlotId)
            SafeCallback(std::move(handle));
    };
    auto loaded = [this] {
        // A placement may be reported ready when this ad isn't waiting for it; such a report must
        // not reset the retry count.
        if (!isRequesting)
            return;
        LoadSucceeded();
        OnLoaded();
    };
    // The network doesn't say which ad has failed, so all ads that are loading count as failed.
    auto failed = [this](const std::string& message) {
        if (isRequesting)
            LoadFailed(message);
    };
    TarvoSdk::Get().AddListener({
        .ready = [=](std::string placement) { ifOwn(placement, loaded); },
        .start = [=, this](std::string placement) { ifOwn(placement, [this] { OnStart(); }); },
        .error = [=](std::string message) { SafeCallback([=] { failed(message); }); },
        .finish = [=, this](std::string placement,
                            TarvoSdk::Result result) { ifOwn(placement, [=, this] { OnFinish(result); }); },
    });
}

// ---- the interstitial -------------------------------------------------------------------------------------

void InterstitialTarvo::Show(Action<> onClosed) {
    if (!IsReady()) {
        Log("Show failed: Ads not ready. Invoke callback");
        // Drops the callback of an earlier show, so that a late report of its end can't run it
        // now.
        onAdClosed_ = {};
        return onClosed();
    }
    onAdClosed_ = std::move(onClosed);
    Log("Show starting...");
    const TarvoSdk::ShowListener listener{
        .failure =
            [this](std::string error, std::string message) {
                CloseAfter(Format("OnTarvoAdsShowFailure: error:{0} message:{1}", error, message));
            },
        .start = [this] { Log("OnTarvoAdsShowStart"); },
        .click = [this] { Log("OnTarvoAdsShowClick"); },
        .complete = [this](std::string state) { CloseAfter("OnTarvoAdsShowFailure: state:" + state); },
    };
    TarvoSdk::Get().Show(adSlotId, &listener);
}

void InterstitialTarvo::CloseAfter(std::string line) {
    Log(line);
    SafeCallback([this] { Close(); });
}

// One show can get here twice: the house network sends both `finish` and `complete` when its film
// ends. The callback is passed on as a copy and stays stored, and the second `Request` does
// nothing while the first is still running.
void InterstitialTarvo::Close() {
    Log("OnAdClosed");
    SafeCallback(onAdClosed_);
    Request();
}

// ---- the rewarded video -----------------------------------------------------------------------------------

void RewardedVideoTarvo::OnLoaded() {
    Log("OnAdLoaded.");
    SafeCallback(onAdLoaded_);
}

void RewardedVideoTarvo::Show(Action<> onSuccess, Action<> onClosed) {
    if (!IsReady()) {
        Log("Show failed: Ads not ready. Invoke onClosed callback.");
        onRewardSuccess_ = onAdClosed_ = {};
        return onClosed();
    }
    onRewardSuccess_ = std::move(onSuccess);
    onAdClosed_ = std::move(onClosed);
    Log("Show starting..");
    // No show listener is passed, so the end comes only through `OnFinish`. A film that can't be
    // shown arrives there as `Failed`, which runs `onClosed` without the reward.
    TarvoSdk::Get().Show(adSlotId);
}

void RewardedVideoTarvo::OnFinish(TarvoSdk::Result result) {
    // Must keep the order of `TarvoSdk::Result`, whose value is the index: `Skipped` is 1 and is
    // logged as "1-Skipped".
    static constexpr const char* kNames[] = {"Failed", "Skipped", "Finished"};
    Log(Format("OnAdFinish: showResult = {0}-{1}", int(result), kNames[int(result)]));
    if (result == TarvoSdk::Result::Finished) {
        Log("OnEarnedReward successfully");
        SafeCallback(onRewardSuccess_);
    }
    Log("OnAdClosed");
    SafeCallback(onAdClosed_);
    Request();
}

// ---- the network ------------------------------------------------------------------------------------------

AdsTarvo& AdsTarvo::Instance() {
    // The object is never deleted, so the `this` pointers that its ads give to the network and to
    // delayed callbacks stay valid.
    static auto& only = *new AdsTarvo;
    return only;
}

void AdsTarvo::Initialize() {
    const PrimaryAdsConfig& config = *PrimaryAdsConfig::Instance();
    const std::string appId = config.AdTarvoAppID();
    // Without an ID no ad is made: the `Has` methods return false, and the `Show` methods return
    // without running a callback.
    if (appId.empty())
        return LogError("[Ads.Tarvo] AppID is empty!");
    LogInfo("[Ads.Tarvo] Initialized SDK version=" + TarvoSdk::Get().Version());
    LogDetail(Format("[Ads.Tarvo] Start initializing appID={0}, test={1}", appId, config.UseTestID));
    TarvoSdk::Get().Initialize(appId, config.UseTestID, true);
    if (config.useInterstitialAd)
        interstitial_.emplace(config);
    if (config.useRewardVideoAd)
        rewardVideo_.emplace(config, [] { OnRewardVideoAdLoaded(); });
}

void AdsTarvo::ShowInterstitial(Action<> onClosed) {
    if (interstitial_)
        interstitial_->Show(std::move(onClosed));
}

void AdsTarvo::ShowRewardVideo(Action<> onSuccess, Action<> onClosed) {
    if (rewardVideo_)
        rewardVideo_->Show(std::move(onSuccess), std::move(onClosed));
}
