#include "services/ads_manager.h"

COMPONENT(AdsManager);

void AdsManager::OnAwake() {
    for (const Ref<AAdBase>& video : rewardVideos)
        video->onAdLoaded.Add(this, [this] { onRewardVideoAvailable(); });
}

// Asks every one, so that each has one on its way.
Ref<AAdBase> AdsManager::Ready(const Sources& sources) {
    Ref<AAdBase> first;
    for (const Ref<AAdBase>& source : sources)
        if (source->IsReady() && !first)
            first = source;
    return first;
}

void AdsManager::Show(const Sources& sources, const Action<>& onSuccess, const Action<>& onClosed) {
    if (Ref<AAdBase> source = Ready(sources))
        source->Show(onSuccess, onClosed);
    else
        onClosed();
}

void AdsManager::ShowRewardVideo(const Action<>& onSuccess, const Action<>& onClosed) {
    Show(Instance()->rewardVideos, onSuccess, onClosed);
}

void AdsManager::ShowInterstitial(const Action<>& onClosed) { Show(Instance()->interstitials, {}, onClosed); }
