#pragma once
// The interfaces of the two analytics back ends. To add a real one, implement one of them in a new file, and
// define its `Get` there instead of in house_analytics.cpp.
#include "services/analytics/parameter_builder.h"
#include <functional>
#include <optional>

class AppAnalyticsSdk {
public:
    static AppAnalyticsSdk& Get();
    virtual ~AppAnalyticsSdk() = default;

    struct Status {
        int code = 0; // 0: available
        std::string name = "Available";
    };
    // Calls `onChecked` on a worker thread.
    virtual void CheckAndFixDependencies(std::function<void(Status)> onChecked) = 0;
    virtual void EnableCollection() = 0;
    virtual void LogEvent(const std::string& name, const ParameterBuilder::Texts& parameters) = 0;
};

class SocialSdk {
public:
    static SocialSdk& Get();
    virtual ~SocialSdk() = default;

    virtual bool IsInitialized() const = 0;
    virtual void Init(std::function<void()> onCompleted) = 0; // calls `onCompleted` on the main thread
    virtual void ActivateApp() = 0;
    virtual void LogAppEvent(const std::string& name, std::optional<float> value,
                             const ParameterBuilder::Map& parameters) = 0;
};
