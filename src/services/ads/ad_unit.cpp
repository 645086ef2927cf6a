/*
 * Runs the request cycle that the ad classes share: `Request` waits out a delay and any loss of
 * the network, then calls the derived class's `Load`. That class answers through `LoadSucceeded`
 * or `LoadFailed`, which end the request, and a failure may start the next try. While
 * `isRequesting` is true, further requests are ignored.
 */
#include "services/ads/ad_unit.h"
#include "foundation/excutor.h"

static constexpr int retryDelayTimes[] = {0, 2, 5, 10, 20, 60, 60, 120, 120, 240, 240, 400, 400, 600};

AAdBase::AAdBase(const AdPlatform& platform, std::string_view adSponsor, std::string_view adType,
                 Options options)
    : adSlotId(std::move(options.adSlotId)),
      platform_(platform),
      logTag_(Format("[Ads.{0}.{1}] ", adSponsor, adType)),
      autoRequest_(options.autoRequest),
      enableLog_(options.enableLog) {
    if (adSlotId.empty())
        LogError("slot id was empty!");
}

// ---- the request cycle ------------------------------------------------------------------------------------

int AAdBase::RetryDelayTime() {
    // The count itself is held at the last index, 13: the 14th failure in a row raises it to 14,
    // and here it goes back to 13, for 600 s.
    retryCount_ = std::min(retryCount_, int(std::size(retryDelayTimes)) - 1);
    return retryDelayTimes[retryCount_];
}

void AAdBase::Request() {
    if (isRequesting)
        return;
    isRequesting = true;
    const int delay = RetryDelayTime();
    Log(Format(RequestLine(), delay, retryCount_));
    DelayCallback(delay, [this] {
        if (IsInternetAvailable())
            return Load();
        LogError("Request: Waiting for internet...");
        // Waiting here doesn't count as a failed try; the load starts in the first frame that
        // finds the network online.
        WaitInternet([this] { Load(); });
    });
}

void AAdBase::LoadSucceeded() {
    retryCount_ = 0;
    isRequesting = false;
}

void AAdBase::LoadFailed(const std::string& message) {
    LogError("OnAdFailedToLoad: " + message);
    isRequesting = false;
    // With `autoRequest_` off, the count stays as it is and the next try needs another call of
    // `Request`, such as the one in `ReadyOrRequest`.
    if (autoRequest_) {
        ++retryCount_;
        Request();
    }
}

bool AAdBase::ReadyOrRequest(bool ready) {
    if (!ready)
        Request();
    return ready;
}

// ---- the main thread --------------------------------------------------------------------------------------

void AAdBase::SafeCallback(std::function<void()> callback) { Excutor::Schedule(std::move(callback)); }

void AAdBase::DelayCallback(int seconds, std::function<void()> callback) {
    Excutor::Schedule(std::move(callback), float(seconds));
}

static Routine WhenOnline(const AdPlatform* platform, std::function<void()> callback) {
    while (!platform->Online())
        co_await NextFrame();
    callback();
}

void AAdBase::WaitInternet(std::function<void()> callback) {
    Excutor::ScheduleRoutine([this, callback] { return WhenOnline(&platform_, callback); });
}

void AAdBase::Log(std::string_view message) const {
    if (enableLog_)
        LogInfo(logTag_ + std::string(message));
}

void AAdBase::LogError(std::string_view message) const { engine::LogError(logTag_ + std::string(message)); }
