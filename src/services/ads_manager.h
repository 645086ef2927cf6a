#pragma once
#include "foundation/singleton.h"

// Shows videos that bring a reward, and ads between two runs. The primary network is asked first, then the
// backup network. If there is no ad, only `onClosed` runs.
class AdsManager : public SingletonFreeAlive<AdsManager> {
public:
    FIELDS(SingletonFreeAlive<AdsManager>)

    Event<> onBannerHeightChanged, onRewardVideoAvailable;

    // True if a video is ready. Otherwise it requests one.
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
