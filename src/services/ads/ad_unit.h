#pragma once
// One ad that is kept ready. The next one is requested as soon as it has been shown; a load that fails is
// tried again, less and less often. A network's reports may come from any thread, so SafeCallback passes each
// to the main thread. Units live as long as the program.
#include "foundation/prelude.h"
#include "services/ads/ad_platforms.h"

class AAdBase {
public:
    virtual ~AAdBase() = default;
    AAdBase(const AAdBase&) = delete;

    void Request(); // does nothing while a request is running
    virtual void Hide() {}
    virtual void Destroy() {}

protected:
    struct Options {
        std::string adSlotId;
        bool autoRequest; // true: tries again after a failed load; false: waits until an ad is needed
        bool enableLog;
    };
    AAdBase(const AdPlatform& platform, std::string_view adSponsor, std::string_view adType, Options options);

    virtual void Load() = 0;
    virtual const char* RequestLine() const { return "Request after {0}s, retry={1}"; }
    void LoadSucceeded();
    void LoadFailed(const std::string& message);
    bool ReadyOrRequest(bool ready);

    void Log(std::string_view message) const;
    void LogError(std::string_view message) const;
    // Runs `callback` on the main thread, by the next frame.
    static void SafeCallback(std::function<void()> callback);

    const std::string adSlotId;
    bool isRequesting = false;

private:
    int RetryDelayTime();
    bool IsInternetAvailable() const { return platform_.Online(); }
    static void DelayCallback(int seconds, std::function<void()> callback);
    void WaitInternet(std::function<void()> callback);

    const AdPlatform& platform_;
    const std::string logTag_;
    const bool autoRequest_, enableLog_;
    int retryCount_ = 0;
};
