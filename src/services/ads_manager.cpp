/*
 * Gives the game one static entry to two ad networks and keeps track of whether an ad is on the
 * screen. OnAwake reads the configuration, adds its listeners and then starts the networks; until
 * that has happened, Started() makes the queries answer false or 0. A show request goes to the
 * first network that is ready, with its callbacks wrapped by EndingTheAd, which clears
 * isAdShowing_. OnFocus reads the same flag to decide whether the game runs in the background.
 */
#include "services/ads_manager.h"
#include "foundation/excutor.h"
#include "services/ads/backup_ads.h"
#include "services/ads/primary_ads.h"

COMPONENT(AdsManager);
COMPONENT(OnBannerHeightChanged);

void AdsManager::OnAwake() {
    Ref<PrimaryAdsConfig> config = PrimaryAdsConfig::Instance();
    if (!config) // the game goes on without ads
        return;
    // This is set only once a configuration is there. Without it, the static methods never touch a
    // network's Instance(), which would start that network.
    started_ = true;
    useAdTarvoBackup_ = config->UseAdTarvoBackup;
    LogInfo(Format("[Ads] Initializing... useTarvo={0}, log={1}, test={2}", useAdTarvoBackup_,
                   config->EnableLog, config->UseTestID));
    Excutor::Instance(); // Excutor passes the networks' reports to the main thread
    Application::onFocus.Add(this, &AdsManager::OnFocus);

    // The listeners are added before the Instance() calls below, because those calls start the
    // networks, and a report that came before its listener would be missed.
    const Action<> videoLoaded(this, [this] { onRewardVideoAvailable(); });
    AdsPrimaryMediation::onBannerChanged.Add(this, [this] { onBannerHeightChanged(); });
    AdsPrimaryMediation::onRewardVideoLoaded.Add(videoLoaded);
    AdsPrimaryMediation::Instance();
    if (useAdTarvoBackup_) {
        AdsTarvo::OnRewardVideoAdLoaded.Add(videoLoaded);
        AdsTarvo::Instance();
    }
}

bool AdsManager::HasRewardVideo() {
    // The order matters: `||` stops at the first true, so the backup network is asked only while
    // the primary one has no video, and only if the configuration switched it on.
    return Started() && (AdsPrimaryMediation::Instance().HasRewardVideo() ||
                         (Instance()->useAdTarvoBackup_ && AdsTarvo::Instance().HasRewardVideo()));
}

bool AdsManager::HasInterstitial() {
    return Started() && (AdsPrimaryMediation::Instance().HasInterstitial() ||
                         (Instance()->useAdTarvoBackup_ && AdsTarvo::Instance().HasInterstitial()));
}

float AdsManager::GetBannerHeight() { return Started() ? AdsPrimaryMediation::Instance().BannerHeight() : 0; }

void AdsManager::ShowRewardVideo(const Action<>& onSuccess, const Action<>& onClosed) {
    // Without a video only `onClosed` runs, so the player gets no reward, but the caller can still
    // go on.
    if (!HasRewardVideo())
        return onClosed();
    // Set before the ad opens, because the ad may take the focus at once, and OnFocus must then
    // already see the flag.
    Instance()->isAdShowing_ = true;
    // The check above only says that one of the networks has a video, so the primary one is asked
    // again to choose between them. Success and closing are wrapped separately, so both can run
    // for the same ad, each at most once.
    if (AdsPrimaryMediation::Instance().HasRewardVideo())
        AdsPrimaryMediation::Instance().ShowRewardVideo(EndingTheAd(onSuccess), EndingTheAd(onClosed));
    else
        AdsTarvo::Instance().ShowRewardVideo(EndingTheAd(onSuccess), EndingTheAd(onClosed));
}

void AdsManager::ShowInterstitial(const Action<>& onClosed) {
    if (!HasInterstitial())
        return onClosed();
    Instance()->isAdShowing_ = true;
    if (AdsPrimaryMediation::Instance().HasInterstitial())
        AdsPrimaryMediation::Instance().ShowInterstitial(EndingTheAd(onClosed));
    else
        AdsTarvo::Instance().ShowInterstitial(EndingTheAd(onClosed));
}

// Returns an action that runs `callback` only once, because a network may report the end of an ad twice.
Action<> AdsManager::EndingTheAd(const Action<>& callback) {
    // The flag starts as false and is shared by all copies of the action, so a run of one copy
    // also silences the others.
    return {Instance().Find(), [callback, called = std::make_shared<bool>()] {
                if (*called)
                    return;
                *called = true;
                // The flag is cleared before the callback runs. If the callback opens another ad,
                // that ad sets the flag again, and clearing it afterwards would wrongly mark the
                // new ad as ended.
                Instance()->isAdShowing_ = false;
                // If the player is in another window, the game pauses now.
                Application::runInBackground = false;
                callback();
            }};
}

// Keeps the game running while an ad has the focus. Otherwise the game wouldn't notice the ad's end.
void AdsManager::OnFocus(bool gained) {
    if (isAdShowing_)
        LogDetail(Format("[Ads] focus={0}, isAdShowing={1}", gained, isAdShowing_));
    // With an ad showing, losing the focus gives true and regaining it gives false. Without an ad
    // the result is false in both cases.
    Application::runInBackground = isAdShowing_ && !gained;
}

// Passes the manager's event on to the component's own event. Neither carries the height, so a
// listener reads it from AdsManager::GetBannerHeight().
void OnBannerHeightChanged::OnStart() {
    AdsManager::Instance()->onBannerHeightChanged.Add(this, [this] {
        LogDetail(Format("OnBannerHeightChanged {0}", AdsManager::GetBannerHeight()));
        onBannerHeightChanged();
    });
}
