#pragma once
#include "foundation/prelude.h"

// One ad that is kept ready. The next one is loaded as soon as it has been shown; when that fails it is tried
// again, less and less often. Each source of ads derives from this.
class AAdBase : public Component {
public:
    std::string adSponsor, adType; // for the log
    bool enableLog = false;
    bool autoRequest = true; // again after a failure; otherwise only when somebody asks
    FIELDS(Component, adSponsor, adType, enableLog, autoRequest)

    Event<> onAdLoaded;

    bool IsReady(); // otherwise one is on its way from now on
    void Show(const Action<>& onSuccess, const Action<>& onClosed);
    void Request();
    void OnStart() override { Request(); }

protected:
    // A source answers with these, once for each load or show.
    void OnAdLoaded();
    void OnAdFailedToLoad(std::string_view message);
    void OnAdClosed(bool earned);

    virtual void Load() = 0;
    virtual void Play() = 0;

private:
    Routine Requesting();
    Routine Answer(bool earned);
    void Log(std::string_view message) const;

    bool isRequesting = false, isLoaded = false;
    int retryCount = 0;
    Action<> onRewardSuccess, onAdClosed;
};
