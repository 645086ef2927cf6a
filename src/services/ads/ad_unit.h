#pragma once
// Keeps one ad ready. It requests the next ad as soon as one has been shown. After each failed load, it waits
// longer before the next try. The objects of this class exist until the program ends.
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
    // Runs `callback` on the main thread. The networks may report from any thread.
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
