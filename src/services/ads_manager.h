#pragma once
#include "foundation/singleton.h"

// Shows ads: videos that the player watches for a reward, and ads between two runs. The primary network is
// asked first, then the backup. Each callback runs at most once, in a later frame; when there is no ad, or no
// manager, `onClosed` runs at once and there is no reward.
class AdsManager : public SingletonFreeAlive<AdsManager> {
public:
    FIELDS(SingletonFreeAlive<AdsManager>)

    Event<> onBannerHeightChanged, onRewardVideoAvailable;

    // If no ad is ready, this requests one.
    static bool HasRewardVideo();
    static bool HasInterstitial();
    static bool HasBanner() { return true; }
    static float GetBannerHeight(); // in pixels; 0 while there is no banner
    static void ShowRewardVideo(const Action<>& onSuccess, const Action<>& onClosed = {});
    static void ShowInterstitial(const Action<>& onClosed);
    static bool IsAdShowing() { return Initialized() && Instance()->isAdShowing_; }

    void OnAwake() override;

private:
    static bool Started() { return Initialized() && Instance()->started_; }
    static Action<> EndingTheAd(const Action<>& callback);
    void OnFocus(bool gained);

    bool started_ = false, useAdTarvoBackup_ = false, isAdShowing_ = false;
};

// Lets a screen make room for the banner. No screen uses it yet, because the banner is switched off.
class OnBannerHeightChanged : public Component {
public:
    FIELDS(Component)
    Event<> onBannerHeightChanged;

    void OnStart() override;
};
