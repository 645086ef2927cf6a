#pragma once
#include "foundation/singleton.h"
#include "services/ad_slot.h"

// Videos that a player watches for a reward, and ads between two runs. Whoever asks for one when there is none
// goes on at once, without a reward. Where there are several sources, the first that is ready shows it.
class AdsManager : public SingletonFreeAlive<AdsManager> {
public:
    std::vector<Ref<AAdBase>> rewardVideos, interstitials;
    FIELDS(SingletonFreeAlive<AdsManager>, rewardVideos, interstitials)

    Event<> onRewardVideoAvailable;

    static bool HasRewardVideo() { return Instance() && Instance()->Ready(Instance()->rewardVideos); }
    static void ShowRewardVideo(const Action<>& onSuccess, const Action<>& onClosed = {});
    static void ShowInterstitial(const Action<>& onClosed);

    void OnAwake() override;

private:
    using Sources = std::vector<Ref<AAdBase>>;
    static Ref<AAdBase> Ready(const Sources& sources);
    static void Show(const Sources& sources, const Action<>& onSuccess, const Action<>& onClosed);
};
