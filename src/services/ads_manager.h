#pragma once
#include "foundation/prelude.h"

// Videos that a player watches for a reward, and those between two runs. This build has none: buttons that offer one
// stay off, and whoever asks all the same goes on at once, without a reward.
struct AdsManager {
    static bool HasRewardVideo() { return false; }
    static void ShowRewardVideo(const Action<>& onSuccess, const Action<>& onClosed = {}) {
        (void)onSuccess;
        onClosed();
    }
    static void ShowInterstitial(const Action<>& onClosed) { onClosed(); }
};
