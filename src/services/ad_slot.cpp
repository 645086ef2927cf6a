/*
 * Keeps one ad loaded ahead of use: a coroutine waits out the retry delay and any loss of the
 * network, then calls the source's `Load`. The source's answer ends the request, and a failure
 * starts the next one if `autoRequest` is set. When a show ends, the next load is requested first
 * and the caller's callbacks run a frame later.
 */
#include "services/ad_slot.h"

static constexpr int retryDelayTimes[] = {0, 2, 5, 10, 20, 60, 60, 120, 120, 240, 240, 400, 400, 600};

bool AAdBase::IsReady() {
    if (!isLoaded)
        Request();
    return isLoaded;
}

void AAdBase::Request() {
    if (!isRequesting)
        StartRoutine(Requesting());
}

Routine AAdBase::Requesting() {
    isRequesting = true;
    // The index stops at the last entry: retry 3 waits 10 s, retry 13 and later ones 600 s.
    float delay = float(retryDelayTimes[std::min<size_t>(retryCount, std::size(retryDelayTimes) - 1)]);
    Log(Format("Request after {0}s, retry={1}", delay, retryCount));
    co_await RealSeconds(delay);
    while (!Network::Reachable())
        co_await RealSeconds(1);
    Load();
}

void AAdBase::OnAdLoaded() {
    Log("OnAdLoaded.");
    isRequesting = false;
    isLoaded = true;
    retryCount = 0;
    onAdLoaded();
}

void AAdBase::OnAdFailedToLoad(std::string_view message) {
    Log("OnAdFailedToLoad: " + std::string(message));
    isRequesting = false;
    if (autoRequest) {
        ++retryCount;
        Request();
    }
}

void AAdBase::Show(const Action<>& onSuccess, const Action<>& onClosed) {
    isLoaded = false;
    onRewardSuccess = onSuccess;
    onAdClosed = onClosed;
    Play();
}

void AAdBase::OnAdClosed(bool earned) {
    Log(earned ? "OnEarnedReward successfully." : "OnAdClosed.");
    Request();
    StartRoutine(Answer(earned));
}

// A frame later, when a source that is quick has the next one: whoever asks then finds it.
Routine AAdBase::Answer(bool earned) {
    co_await NextFrame();
    // Both members are emptied before either callback runs, so one that calls `Show` again doesn't
    // lose its new callbacks.
    Action<> success = std::exchange(onRewardSuccess, {}), closed = std::exchange(onAdClosed, {});
    if (earned)
        success();
    closed();
}

void AAdBase::Log(std::string_view message) const {
    if (enableLog)
        LogDetail(Format("[Ads.{0}.{1}] {2}", adSponsor, adType, message));
}
